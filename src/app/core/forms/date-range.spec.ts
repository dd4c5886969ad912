import { dateRangeFaults, type DateRangeRules } from './date-range';
import { today, writeDay } from './dates';

describe('range of days', () => {
  const messages = { noFrom: 'no first', noTo: 'no last', reversed: 'reversed', future: 'future' };
  const both: DateRangeRules = { form: 'DD/MM/YYYY', required: true, messages };
  const noneOrBoth: DateRangeRules = { form: 'DD/MM/YYYY', messages };
  const loose: DateRangeRules = { form: 'DD/MM/YYYY', messages: { noTo: 'no last' } };
  const now = writeDay(today(), 'DD/MM/YYYY');
  const nextYear = `01/01/${Number(now.slice(-4)) + 1}`;

  it.each([
    [both, '', '', ['no first'], ['no last']],
    [both, '15/01/2024', '', [], ['no last']],
    [both, '15/01/2024', '02/03/2024', [], []],
    [both, '02/03/2024', '15/01/2024', [], ['reversed']],
    [both, now, now, [], []],
    [both, '', nextYear, ['no first'], ['future']],
    [noneOrBoth, '', '', [], []],
    [noneOrBoth, '15/01/2024', '', [], ['no last']],
    [noneOrBoth, '', '15/01/2024', ['no first'], []],
    [loose, '', '15/01/2024', [], []],
    [loose, '02/03/2024', '15/01/2024', [], []],
  ])('%j: from "%s" to "%s"', (rules, first, last, from, to) => expect(dateRangeFaults(first, last, rules)).toEqual({ from, to }));
});
