import { firstText } from '../core/server/reply';
import type { Values } from '../core/state/values';
import type { TreeNode } from './tree-records';

type Place = Pick<
  Values,
  'registrationSponserId' | 'registrationAdjustedToMemId' | 'registrationAdjustedToMemNo' | 'registrationAdjustedToMemName' | 'registrationMemPosition'
>;

const text = (value: unknown) => (value === 'null' ? '' : firstText(value));

/**
 * What registration has to know of a free place: under whom the newcomer hangs, or else who sponsors. All of it is written,
 * so that nothing is left of another place. Undefined when the server names neither.
 */
export function newcomerAt(node: TreeNode): Place | undefined {
  const above = text(node.AdjustedToId);
  const sponsor = above ? '' : text(node.SponsorId);
  if (!above && !sponsor) return undefined;
  return {
    registrationSponserId: sponsor,
    registrationAdjustedToMemId: above,
    registrationAdjustedToMemNo: above && text(node.AdjustedToMemNo),
    registrationAdjustedToMemName: above && text(node.AdjustedToName),
    registrationMemPosition: text(node.MemPosition),
  };
}
