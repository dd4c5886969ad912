/** A day on which deliveries may come. */
export interface WeekDayEntry {
  /** Sunday is 0. */
  id: number;
  day: string;
  isChecked: boolean;
  dayName: string;
  isDisabled: boolean;
}

const days: [id: number, dayName: string][] = [[1, 'Mon'], [2, 'Tue'], [3, 'Wed'], [4, 'Thus'], [5, 'Fri'], [6, 'Sat'], [0, 'Sun']];

/** The week with those days ticked that the text names: "6,0". */
export function weekDays(selected: string | null = '1,2,3,4,5,6,0'): WeekDayEntry[] {
  const ids = (selected ?? '').split(',');
  return days.map(([id, dayName]) => ({ id, day: dayName[0], isChecked: ids.includes(String(id)), dayName, isDisabled: false }));
}

export const daysSelected = (week: readonly WeekDayEntry[]): string => week.filter(({ isChecked }) => isChecked).map(({ id }) => id).join();

/** The form and the history write the working days apart. */
const types: Record<string, string | undefined> = { '1,2,3,4,5': 'Week Days', '6,0': 'Week end' };

export const checkType = (week: readonly WeekDayEntry[]): string => (week.every(({ isChecked }) => isChecked) ? 'Daily' : (types[daysSelected(week)] ?? 'Custom'));

/** How often a stored subscription delivers. Its days may stand in any order. */
export function storedType(selected: string | null): string {
  if (selected?.split(',').length === 7) return 'Daily';
  return selected === '1,2,3,4,5' ? 'Week days' : (types[selected ?? ''] ?? 'Custom');
}
