import { firstText } from '../server/reply';

/** Somebody by name and number, "Amara Okafor (VM10293847)", or by what the server tells of them. */
export const withNumber = (name: unknown, number: unknown): string =>
  [firstText(name), firstText(number) && `(${firstText(number)})`].filter(Boolean).join(' ');
