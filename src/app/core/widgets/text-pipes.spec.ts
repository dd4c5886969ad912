import { stepsIn } from './steps';
import { TruncatePipe } from './truncate-pipe';
import { ValueArrayPipe } from './value-array-pipe';

it.each([
  ['a'.repeat(25), undefined, 'a'.repeat(20) + '...'],
  ['a'.repeat(20), undefined, 'a'.repeat(20)],
  ['abc', 0, '...'],
  [undefined, 5, ''],
])('shortens %s to %s: %s', (text, limit, shown) => expect(new TruncatePipe().transform(text, limit)).toBe(shown));

it.each([
  ["['red','light blue', 'x']", ['red', 'light blue', ' x']],
  [['a', 'b,c'], ['a', 'b', 'c']],
  ['one', ['one']],
  [undefined, ['']],
  [null, ['']],
])('splits %j', (list, items) => expect(new ValueArrayPipe().transform(list)).toEqual(items));

it.each([
  [{ PinStatusList: "['Issued','Used']", PinStatusDateList: "['1 May']", MemberNameList: "['Ann','Bo']", MemberNoList: "['7','8']" }, ['Issued: 1 May Ann (7)', 'Used: Bo (8)']],
  [{ PinStatusList: '', PinStatusDateList: '', MemberNameList: '', MemberNoList: '' }, []],
])('reads the steps in %j', (lists, steps) => expect(stepsIn(lists).map(({ name, detail }) => `${name}: ${detail}`)).toEqual(steps));
