import { getDataValue } from './member-details';

const member = {
  MemName: 'Ada', SponsorName: 'Bo', SponsorMemNo: 'VM2', PackageName: 'Leader', MemJoiningAmount: '20.00', AwardName: '',
  LeftCount: 0, RightCount: 7, OwnPV: 3, ConfirmOwnPV: 2,
};

it.each([
  [1, member, ['Ada'], ['Ada']],
  [4, member, ['Bo (VM2)'], ['Bo (VM2)']],
  [4, { ...member, SponsorName: 'null' }, ['Company'], ['Company']],
  [4, { ...member, SponsorMemNo: '' }, ['Company'], ['Company']],
  [5, member, ['Leader (₹\u00a020.00)'], ['Leader (₹\u00a020.00)']],
  [7, member, ['0', '7'], ['0']],
  [13, member, ['-'], ['-']],
  [16, member, ['3', '2'], ['3', '2']],
  [20, member, [''], ['']],
])('row %i of %j', (code, node, binary, generations) => {
  expect([getDataValue(code, node, false, '₹'), getDataValue(code, node, true, '₹')]).toEqual([binary, generations]);
});
