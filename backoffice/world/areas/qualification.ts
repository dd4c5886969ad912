import { part } from '../ground.ts';
import type { Member } from '../members.ts';
import type { Moment } from '../time.ts';

/** What a member decided about an award, by its name. */
export interface AwardClaim {
  member: Member;
  award: string;
  isClaimed: boolean;
  at: Moment;
}

export const qualification = part(() => ({ awardClaims: [] as AwardClaim[] }));
