import { leg, type Member } from './members.ts';
import type { Moment } from './time.ts';

/** Funds for members who have brought so many paying members to each leg. */
const funds = [
  { name: 'travel fund', each: 25 },
  { name: 'car fund', each: 100 },
  { name: 'house fund', each: 250 },
];

export interface Award {
  name: string;
  /** Paying members that each leg must have, and those it has. */
  each: number;
  left: number;
  right: number;
  reached?: Moment;
}

/** Nobody below means no awards to look forward to yet. */
export function awardsOf(member: Member): Award[] {
  const joined = [member.left, member.right].map((top) => leg(top).flatMap(({ confirmed }) => confirmed ?? []).sort());
  if (!joined.flat().length) return [];
  return funds.map(({ name, each }) => {
    const [left, right] = joined.map((moments) => moments[each - 1]);
    return { name, each, left: joined[0].length, right: joined[1].length, reached: left && right && (left > right ? left : right) };
  });
}
