const empties: unknown[] = [undefined, null, '', 0, false];

/** A text of blanks and the text "0" are not empty. */
export const isEmptyOrNull = (value: unknown): boolean => empties.includes(value) || (Array.isArray(value) && value.length === 0);

/** A number, or a text that is one from end to end. */
export function isNumeric(value: unknown): boolean {
  if (typeof value === 'number') return !Number.isNaN(value);
  return typeof value === 'string' && value.trim() !== '' && readsAsNumber(value);
}

/** Letters and digits only, and not a mere number. */
export const validateIsAlphabetical = (value: string): boolean => !readsAsNumber(value) && !hasSigns(value);

/** A number, or anything with a sign or a blank in it: "12-34" is one. */
export const validateIsNumeric = (value: string): boolean => readsAsNumber(value) || hasSigns(value);

/** Blanks read as a number, too. */
const readsAsNumber = (text: string) => !Number.isNaN(Number(text));

const hasSigns = (text: string) => /[^A-Za-z0-9]/.test(text);
