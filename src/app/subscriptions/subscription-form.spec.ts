/*
 * Pins down the calendar rules of subscriptions and the price that the form starts with. Days are
 * passed in as text, "today" included, so the results do not depend on when the tests run.
 */
import type { ProductRecord } from '../shop/catalogue/product-types';
import { dayCount, dayNamed, dayText, lastVacationDay, startDays, vacationText } from './subscription-days';
import { openedForm } from './subscription-form';
import { checkType, daysSelected, storedType, weekDays } from './week-days';

describe('the days of subscriptions', () => {
  // Sunday is 0 and stands last. The form and the history write the weekday choice differently:
  // 'Week Days' and 'Week days'.
  it.each([
    ['1,2,3,4,5,6,0', 'Daily', 'Daily'],
    ['1,2,3,4,5', 'Week Days', 'Week days'],
    ['6,0', 'Week end', 'Week end'],
    ['6', 'Custom', 'Custom'],
    ['', 'Custom', 'Custom'],
  ])('"%s" are called %s in the form, %s in the history', (days, type, stored) => {
    const week = weekDays(days);
    expect([daysSelected(week), checkType(week), storedType(days)]).toEqual([days, type, stored]);
  });

  it('a subscription may come without days', () => expect([daysSelected(weekDays(null)), storedType(null)]).toEqual(['', 'Custom']));

  it('a weekend stored the other way round is another choice', () => expect(storedType('0,6')).toBe('Custom'));

  // The last day is two months on, less one day: from 15 March to 14 May. On 1 March the day
  // before is 28 February, or the 29th in 2028, which gives 28 or 29 May. From 31 December it
  // would be 30 February, which runs on to 2 March.
  it.each([
    ['2026-03-15', '2026-03-16', '2026-05-14'],
    ['2026-03-01', '2026-03-02', '2026-05-28'],
    ['2028-03-01', '2028-03-02', '2028-05-29'],
    ['2026-12-31', '2027-01-01', '2027-03-02'],
    ['2026-01-01', '2026-01-02', '2026-03-31'],
  ])('on %s the first delivery can come from %s to %s', (now, min, max) => expect(startDays(now)).toEqual({ min, max }));

  it('pauses are named, counted and bounded by calendar days', () => {
    expect(['2025-12-05T00:00:00Z', '2025-12-05T00:00:00', '2025-12-5'].map(dayNamed)).toEqual(Array(3).fill('2025-12-05'));
    expect(vacationText('2022-09-05')).toBe('5 Sept 2022');
    expect(['2022-09-05T00:00:00Z', '', null].map((text) => dayText(text, 'MMM D, YYYY'))).toEqual(['Sep 5, 2022', '', '']);
    // Clocks change on 29 March and 25 October in Europe.
    expect([dayCount('2026-03-28', '2026-03-30'), dayCount('2026-10-24', '2026-10-26'), dayCount('2026-01-05', '2026-01-05')]).toEqual([3, 3, 1]);
    // The first pause is already on, so it counts from today: 31 February runs on to 3 March. The
    // one from 5 April lies ahead and counts from its own start.
    const now = '2026-12-31';
    expect(['2026-12-01', now, '2027-04-05'].map((from) => lastVacationDay(from, now))).toEqual(['2027-03-03', '2027-03-03', '2027-06-05']);
  });
});

// One attribute, even an empty one, makes the form write the price from `sale_price`.
it.each([
  ['as the shop writes it', [], '₹ 49'],
  ['without chosen attributes, which a subscription does not have', [{}], '₹49.00'],
])('the form shows the price %s', (_, attributes, price) => {
  const productDetails = { id: 1, name: 'Tea', images: [], price: '₹ 49', sale_price: 49, regular_price: null, attributes } as unknown as ProductRecord;
  expect(openedForm({ productDetails }, '₹')?.product.PriceString).toBe(price);
});
