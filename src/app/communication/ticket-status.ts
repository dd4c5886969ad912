import type { Tone } from '../core/widgets/status-chip';

/** By the server's texts. */
const tones: Partial<Record<string, Tone>> = { Pending: 'wait', Processing: 'busy', Response: 'wait' };

export const toneOf = (status: string): Tone => tones[status] ?? 'off';

/** Only these tickets take answers. */
export const takesAnswers = (status: string) => status === 'Processing' || status === 'Response';
