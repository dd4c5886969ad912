import { inject } from '@angular/core';
import { PagedList } from '../core/report/paged-list';
import { type Outcome, success } from '../core/server/reply';
import { Values } from '../core/state/values';
import type { Beside } from './recharge-provider-service';
import type { RechargeHistoryRecord } from './recharge-types';

/** The earlier purchases of one kind. The server counts the pages of some kinds from 0, of others from 1. */
export function purchaseHistory(
  ask: (page: number, length: number) => Promise<Outcome<Beside<RechargeHistoryRecord[]>>>,
  firstPage: 0 | 1,
): PagedList<RechargeHistoryRecord> {
  const { recordPerPageCount } = inject(Values);
  return new PagedList(async ({ page }) => {
    const outcome = await ask(firstPage + page, recordPerPageCount);
    return outcome.ok ? success({ rows: outcome.data.result, total: Number(outcome.data.beside) || 0 }) : outcome;
  });
}
