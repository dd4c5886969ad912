/** More digits than this are a number with its country, or none at all. */
const mostDigits = 10;

/** A phone number as it goes out: without blanks and hyphens, nor the zero that stands before the field already. */
export const plainPhone = (typed: string): string => typed.replace(/[\s-]/g, '').replace(/^0/, '');

/** Such a number is refused whole: cut to its length it would be somebody else's. */
export const isTooLong = (typed: string): boolean => plainPhone(typed).length > mostDigits;
