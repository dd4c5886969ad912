import { type Day, dayOfMoment, readDay, today, writeMoment } from '../core/forms/dates';

export function shifted(moment: Date, days: number): Date {
  const other = new Date(moment);
  other.setDate(other.getDate() + days);
  return other;
}

/** The moment moved to another day, at the same time. */
export function onDay(moment: Date, day: Day): Date {
  const [year, month, date] = day.split('-').map(Number);
  const other = new Date(moment);
  other.setFullYear(year, month - 1, date);
  return other;
}

/** The day that the server names, whatever clock it means: "2025-12-22T00:00:00Z" is the 22nd everywhere. */
export const dayNamed = (text: string): Day | undefined => readDay(text.split('T')[0], 'YYYY-MM-DD');

/** The day that the server names, as members read it: "Dec 22, 2025". */
export function pauseDay(text: string): string {
  const day = dayNamed(text);
  return day ? writeMoment(`${day}T00:00`, 'MMM D, YYYY') : '';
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
export const startDays = (now = new Date()): { min: Day; max: Day } => ({
  min: dayOfMoment(shifted(now, 1)),
  max: dayOfMoment(new Date(now.getFullYear(), now.getMonth() + 2, shifted(now, -1).getDate())),
});

/** A pause lasts two months at most. One that is on already can be made as long from today. */
export function lastVacationDay(from: Day, now = today()): Day {
  const [year, month, date] = (from > now ? from : now).split('-').map(Number);
  return dayOfMoment(new Date(year, month + 1, date));
}
