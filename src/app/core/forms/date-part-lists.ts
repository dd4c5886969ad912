/** A choice: the text that shows, and the one that is sent. */
export interface DatePart {
  name: string;
  value: string;
}

const numbers = (first: number, last: number): DatePart[] =>
  Array.from({ length: last - first + 1 }, (_, at) => String(first + at)).map((value) => ({ name: value.padStart(2, '0'), value }));

const months = 'January,Febuary,March,April,May,June,July,August,September,October,November,December'.split(',');

/** For a date and time entered part by part. Hours count to 12; AM or PM is a choice of its own. */
export const DatePartLists: Readonly<Record<'day' | 'month' | 'year' | 'hour' | 'minute', readonly DatePart[]>> = {
  day: numbers(1, 31),
  month: months.map((name, at) => ({ name, value: String(at + 1) })),
  year: numbers(2010, Math.max(2030, new Date().getFullYear())),
  hour: numbers(0, 12),
  minute: numbers(0, 59),
};
