import { computed } from '@angular/core';
import { limitDay, loadDateOfBirthPickerOptions } from './date-picker-options';
import { type DateForm, readDay, today, writeDay, writeMoment, yearsSince } from './dates';

describe('days', () => {
  it.each<[string, DateForm, string]>([
    ['05/09/2024', 'DD/MM/YYYY', '2024-09-05'],
    ['2024-09-05', 'YYYY-MM-DD', '2024-09-05'],
    ['05 Sep 2024', 'DD MMM YYYY', '2024-09-05'],
    ['05/Sep/2024', 'DD/MMM/YYYY', '2024-09-05'],
    ['05-09-2024', 'DD-MM-YYYY', '2024-09-05'],
    ['09-05-2024', 'MM-DD-YYYY', '2024-09-05'],
    ['29/02/2024', 'DD/MM/YYYY', '2024-02-29'],
  ])('%s as %s', (text, form, day) => {
    expect(readDay(text, form)).toBe(day);
    expect(writeDay(day, form)).toBe(text);
  });

  it.each<[string, DateForm]>([
    ['', 'DD/MM/YYYY'],
    ['29/02/2023', 'DD/MM/YYYY'],
    ['31-04-2024', 'DD-MM-YYYY'],
    ['13/13/2024', 'DD/MM/YYYY'],
    ['00/01/2024', 'DD/MM/YYYY'],
    ['05 Foo 2024', 'DD MMM YYYY'],
    ['2024-09-05T00:00', 'YYYY-MM-DD'],
  ])('"%s" is no day as %s', (text, form) => expect(readDay(text, form)).toBeUndefined());

  it.each([
    ['2025-04-02T15:05:09', 'DD/MM/YYYY - h:mm:ss A', '02/04/2025 - 3:05:09 PM'],
    ['2025-04-02T00:30:00.123+05:30', 'DD MMM YYYY, hh:mm A', '02 Apr 2025, 12:30 AM'],
    ['2025-04-02T14:05:00', 'D/M/YYYY h:mm A', '2/4/2025 2:05 PM'],
    ['yesterday', 'DD/MM/YYYY', 'yesterday'],
  ])('writes the moment %s as %s', (moment, form, text) => expect(writeMoment(moment, form)).toBe(text));

  it('tells world time by the member’s own clock', () => {
    const afternoon = new Date(2025, 3, 2, 15, 5, 9);
    expect(writeMoment(afternoon.toISOString(), 'DD/MM/YYYY h:mm:ss A')).toBe('02/04/2025 3:05:09 PM');
  });

  it.each([
    ['2006-09-05', '2024-09-04', 17],
    ['2006-09-05', '2024-09-05', 18],
    ['2008-02-29', '2026-02-28', 17],
    ['2008-02-29', '2026-03-01', 18],
  ])('who was born on %s is on %s %i', (birth, now, age) => expect(yearsSince(birth, now)).toBe(age));

  it('offers birthdays from 110 years ago to today, also when the form was left open over midnight', () => {
    vi.useFakeTimers({ now: new Date(2025, 11, 31, 23, 59) });
    const { min, max } = loadDateOfBirthPickerOptions();
    const shown = computed(today);
    const days = () => [limitDay(min), limitDay(max), shown()];
    expect(days()).toEqual(['1915-01-01', '2025-12-31', '2025-12-31']);
    vi.setSystemTime(new Date(2026, 0, 1));
    document.dispatchEvent(new Event('visibilitychange'));
    expect(days()).toEqual(['1915-01-01', '2026-01-01', '2026-01-01']);
    vi.useRealTimers();
  });
});
