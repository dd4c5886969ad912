import { signal } from '@angular/core';

/** A calendar day as "YYYY-MM-DD". Such texts compare like the days that they name. */
export type Day = string;

/** How the server and the screens write a day. */
export type DateForm = 'DD/MM/YYYY' | 'YYYY-MM-DD' | 'DD MMM YYYY' | 'DD/MMM/YYYY' | 'DD-MM-YYYY' | 'MM-DD-YYYY' | 'MM/DD/YYYY';

const months = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'];
const patterns: Record<string, string> = { YYYY: '(?<year>\\d{4})', MMM: '(?<name>[a-z]{3})', MM: '(?<month>\\d{1,2})', DD: '(?<day>\\d{1,2})' };
const part = /YYYY|MMM|MM|DD/g;

/** The day that a text names in the given form; undefined when there is no such day. */
export function readDay(text: string, form: DateForm): Day | undefined {
  const match = new RegExp(`^${form.replace(part, (name) => patterns[name])}$`, 'i').exec(text.trim());
  if (!match?.groups) return undefined;
  const { year, name, month, day } = match.groups;
  const monthNumber = name ? months.findIndex((known) => known.toLowerCase() === name.toLowerCase()) + 1 : Number(month);
  return dayOf(Number(year), monthNumber, Number(day));
}

export const writeDay = (day: Day, form: DateForm): string => form.replace(part, (name) => textsOf(day)[name]);

/**
 * A moment as the server keeps it, such as 2025-12-22T15:45:10, written like `DD/MM/YYYY - h:mm:ss A`. One in world time, with a "Z",
 * is told by the member's clock. Any other text stays as it is.
 */
export function writeMoment(moment: string | null | undefined, form: string): string {
  const text = moment ?? '';
  const [, day, hour, mm, ss = '00'] = /^(\d{4}-\d\d-\d\d)T(\d\d):(\d\d)(?::(\d\d))?/.exec(byOwnClock(text)) ?? [];
  if (!day) return text;
  const h = String(Number(hour) % 12 || 12);
  const texts: Record<string, string> = { ...textsOf(day), h, hh: h.padStart(2, '0'), mm, ss, A: Number(hour) < 12 ? 'AM' : 'PM' };
  return form.replace(/YYYY|YY|MMM|MM|M|DD|D|hh|h|mm|ss|A/g, (name) => texts[name]);
}

function byOwnClock(text: string): string {
  const moment = /T.*Z$/.test(text) ? new Date(text) : undefined;
  return moment && !Number.isNaN(moment.getTime()) ? new Date(moment.getTime() - moment.getTimezoneOffset() * 60_000).toISOString() : text;
}

/** The day on the member's own calendar. */
export const dayOfMoment = (moment: Date): Day => isoText(moment.getFullYear(), moment.getMonth() + 1, moment.getDate());

const present = signal('');
for (const event of ['visibilitychange', 'ionViewWillEnter', 'click'])
  document.addEventListener(event, () => present.set(dayOfMoment(new Date())), true);

/** Screens stay open over midnight: what is worked out from today follows when the member comes back, and with each tap. */
export function today(): Day {
  present();
  return dayOfMoment(new Date());
}

export const latest = (...days: [Day, ...Day[]]): Day => days.reduce((one, other) => (one > other ? one : other));

/** Full years since a day, such as somebody's age: it grows as the birthday begins. */
export const yearsSince = (day: Day, now = today()): number =>
  Number(now.slice(0, 4)) - Number(day.slice(0, 4)) - (now.slice(4) < day.slice(4) ? 1 : 0);

function dayOf(year: number, month: number, day: number): Day | undefined {
  const lastOfMonth = new Date(Date.UTC(year, month, 0)).getUTCDate();
  return month >= 1 && month <= 12 && day >= 1 && day <= lastOfMonth ? isoText(year, month, day) : undefined;
}

function textsOf(day: Day): Record<string, string> {
  const [YYYY, MM, DD] = day.split('-');
  return { YYYY, YY: YYYY.slice(2), MM, DD, MMM: months[Number(MM) - 1], M: String(Number(MM)), D: String(Number(DD)) };
}

const isoText = (year: number, month: number, day: number): Day =>
  [String(year).padStart(4, '0'), String(month).padStart(2, '0'), String(day).padStart(2, '0')].join('-');
