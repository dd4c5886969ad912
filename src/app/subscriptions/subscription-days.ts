import { type Day, dayOfMoment, latest, readDay, today, writeMoment } from '../core/forms/dates';
import type { SubscriptionPageData } from './subscription-types';

export function shifted(day: Day, days: number): Day {
  const [year, month, date] = day.split('-').map(Number);
  return dayOfMoment(new Date(year, month - 1, date + days));
}

/** The day that the server names, whatever clock it means: "2025-12-22T00:00:00Z" is the 22nd everywhere. */
export const dayNamed = (text: string | null | undefined): Day | undefined => readDay((text ?? '').split('T')[0], 'YYYY-MM-DD');

/** The server wants a moment. Noon of world time falls on the same day by its clock, wherever that stands. */
export const noonOf = (day: Day): string => `${day}T12:00:00.000Z`;

/** What was agreed on before midnight may have no first day any more. A stored subscription keeps its own. */
export const startOf = ({ isNewSubscription, StartDate }: Pick<SubscriptionPageData, 'isNewSubscription' | 'StartDate'>): string =>
  isNewSubscription ? noonOf(latest(startDays().min, dayNamed(StartDate) ?? '')) : StartDate;

/** The day that the server names, as members read it; `MMM D, YYYY` writes "Dec 22, 2025". */
export function dayText(text: string | null | undefined, form: string): string {
  const day = dayNamed(text);
  return day ? writeMoment(`${day}T00:00`, form) : '';
}

const months = ['Jan', 'Feb', 'March', 'April', 'May', 'June', 'July', 'Aug', 'Sept', 'Oct', 'Nov', 'Dec'];

/** As pauses are sent: "5 Sept 2022". */
export function vacationText(day: Day): string {
  const [year, month, date] = day.split('-').map(Number);
  return `${date} ${months[month - 1]} ${year}`;
}

/** With the first and the last one. Clocks that change make no day longer. */
export const dayCount = (from: Day, to: Day): number => Math.abs(Date.parse(to) - Date.parse(from)) / 86_400_000 + 1;

/** The first deliveries come tomorrow at the earliest, and within two months. A day that the month lacks runs on into the next one. */
export function startDays(now = today()): { min: Day; max: Day } {
  const [year, month] = now.split('-').map(Number);
  const [, , dayBefore] = shifted(now, -1).split('-').map(Number);
  return { min: shifted(now, 1), max: dayOfMoment(new Date(year, month + 1, dayBefore)) };
}

/** A pause lasts two months at most. One that is on already can be made as long from today. */
export function lastVacationDay(from: Day, now = today()): Day {
  const [year, month, date] = (from > now ? from : now).split('-').map(Number);
  return dayOfMoment(new Date(year, month + 1, date));
}
