/** Only these tickets take answers. */
export const takesAnswers = (status: string) => status === 'Processing' || status === 'Response';
