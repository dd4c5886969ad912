import { firstText as text } from '../core/server/reply';
import type { TreeNode } from './tree-records';

/** What a row of the details says: one text, or two figures side by side. */
export type Detail = [string] | [string, string];

type Field = keyof TreeNode;
const one = (field: Field) => (node: TreeNode): Detail => [text(node[field])];
const two = (...fields: [Field, Field]) => (node: TreeNode): Detail => [text(node[fields[0]]), text(node[fields[1]])];

/** Both legs in the binary tree. A generation tree has one figure, which stands with the left. */
const legs = (left: Field, right: Field) => (node: TreeNode, ofGenerations: boolean) => (ofGenerations ? one(left) : two(left, right))(node);

/** What each row shows, by the server's code of the row. */
const details: Record<number, (node: TreeNode, ofGenerations: boolean, currency: string) => Detail> = {
  1: one('MemName'),
  2: one('MemNo'),
  3: one('DOJ_DDMMYYYY'),
  4: ({ SponsorName, SponsorMemNo }) => [[SponsorName, SponsorMemNo].every((part) => part && part !== 'null') ? `${SponsorName} (${SponsorMemNo})` : 'Company'],
  5: ({ PackageName, MemJoiningAmount }, _, currency) => [`${text(PackageName)} (${[currency, text(MemJoiningAmount)].join('\u00a0').trim()})`],
  6: one('DOB_DDMMYYYY'),
  7: legs('LeftCount', 'RightCount'),
  8: legs('ConfirmLeftCount', 'ConfirmRightCount'),
  9: legs('LeftPV', 'RightPV'),
  10: legs('ConfirmLeftPV', 'ConfirmRightPV'),
  11: legs('LeftSale', 'RightSale'),
  12: legs('ConfirmLeftSale', 'ConfirmRightSale'),
  13: ({ AwardName }) => [AwardName || '-'],
  14: legs('LeftBV', 'RightBV'),
  15: legs('ConfirmLeftBV', 'ConfirmRightBV'),
  16: two('OwnPV', 'ConfirmOwnPV'),
  17: two('OwnBV', 'ConfirmOwnBV'),
  18: two('OwnSale', 'ConfirmOwnSale'),
  19: ({ UpgradePackageName }) => [UpgradePackageName || '-'],
};

export const getDataValue = (code: number, node: TreeNode, ofGenerations: boolean, currency = ''): Detail =>
  details[code]?.(node, ofGenerations, currency) ?? [''];
