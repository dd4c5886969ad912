import { Service } from '@angular/core';
import { Action, Controller } from '../core/server/app-constants';
import type { Answer } from '../core/server/base-api-provider';
import { clearMessage, firstText, isYes, type Outcome, optional, readReply, refusal, success } from '../core/server/reply';
import { ServerCalls, text } from '../core/server/server-calls';
import type { ClosureReason, ClosureRequest, TopicText } from './access-records';

/** The member's open request to close the account, or the reasons to choose from. */
export interface AccountClosure {
  request?: ClosureRequest;
  reasons?: ClosureReason[];
  /** How long the account lives on after a request. */
  days: string;
}

export const accountClosure = (answer: Answer): Outcome<AccountClosure> =>
  readReply(answer, ({ e, r, g, h }) =>
    e ? refusal(firstText(e)) : success({ request: optional<ClosureRequest>(r), reasons: optional<ClosureReason[]>(h), days: firstText(g) }),
  );

/** What closing means; empty where the company has not written it. */
export const topic = (answer: Answer): Outcome<string> =>
  readReply(answer, ({ Status, r }) => success((isYes(Status) && optional<TopicText>(r)?.Body) || ''));

/** What the server does to close an account. */
@Service()
export class CloseAccountService extends ServerCalls {
  readonly GetAllTopicReport = this.get(Controller.Enquiry, Action.GetTopicReport, topic,
    (systemName: string) => ({ systemName, l: this.languageId }));
  readonly GetDeleteAccountRequest = this.get(Controller.Enquiry, Action.GetDeleteAccountRequest, accountClosure,
    () => ({ id: this.getCustomerId(), lid: this.languageId }));
  readonly DeleteAccount = this.post(Controller.Enquiry, Action.DeleteAccountRequest, clearMessage,
    (reasonKey: string) => ({ ...this.whoCloses(), a: text(reasonKey) }));
  readonly CancelDeleteAccount = this.post(Controller.Enquiry, Action.CancelDeleteAccountRequest, clearMessage,
    (requestId: number) => ({ ...this.whoCloses(), e: text(requestId) }));

  private whoCloses() {
    return { c: text(this.getCustomerId()), l: text(this.languageId), r: text(this.values.RoleId) };
  }
}
