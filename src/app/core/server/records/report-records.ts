import type { Choice } from './address-records';

export interface MemberSearchMatch {
  Name: string;
  MJD_MemID: number | string;
  MJD_MemNo: string;
}

/** Three lists side by side: a payout has its dates at its own position. */
export interface PayoutCycleLists {
  PayoutNoList: Choice[];
  PayoutStartDateList: Choice[];
  PayoutEndDateList: Choice[];
}
