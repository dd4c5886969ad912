import { inject } from '@angular/core';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { PagedList, type Page, type Place } from '../core/report/paged-list';
import { failure, type Outcome } from '../core/server/reply';

/** A list of messages. Why the server refuses it stays on screen until the member has answered. */
export function messageList<T>(load: (place: Place, run: AbortSignal) => Promise<Outcome<Page<T>>>): PagedList<T> {
  const feedback = inject(CommonUtilityService);
  return new PagedList<T>(async (place, run) => {
    const outcome = await load(place, run);
    if (run.aborted || outcome.ok || !outcome.refused) return outcome;
    feedback.showFailure(outcome);
    return failure('');
  });
}
