/** A moment of the company's clock, such as 2025-03-14T09:41:00; its first ten signs are the day. */
export type Moment = string;

const minute = 60_000;
export const day = 24 * 60;

/** What the clock of this machine says. */
export const clock = (): Moment => {
  const date = new Date();
  return new Date(date.getTime() - date.getTimezoneOffset() * minute).toISOString().slice(0, 19);
};

export const compare = (one: Moment, other: Moment): number => (one < other ? -1 : Number(one > other));

/** Moves a moment by minutes. */
export const later = (moment: Moment, minutes: number): Moment =>
  new Date(Date.parse(moment + 'Z') + Math.round(minutes) * minute).toISOString().slice(0, 19);

const months = 'Jan,Feb,Mar,Apr,May,Jun,Jul,Aug,Sep,Oct,Nov,Dec'.split(',');

/** The day as members read it: 02 Nov 2025. */
export const dateText = (moment: Moment = ''): string =>
  moment && `${moment.slice(8, 10)} ${months[Number(moment.slice(5, 7)) - 1]} ${moment.slice(0, 4)}`;

const twoDigits = (number: number) => String(number).padStart(2, '0');

/** A moment as members read it: 22/12/2025 3:45 PM. */
export function momentText(moment: Moment): string {
  const [year, month, day, hour, minute] = moment.split(/\D/).map(Number);
  const clockTime = `${hour % 12 || 12}:${twoDigits(minute)} ${hour < 12 ? 'AM' : 'PM'}`;
  return `${twoDigits(day)}/${twoDigits(month)}/${year} ${clockTime}`;
}
