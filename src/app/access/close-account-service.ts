import { Service } from '@angular/core';
import { Action, Controller } from '../core/server/app-constants';
import type { TopicText } from '../core/server/records/access-records';
import { accountClosure, clearMessage, topic } from '../core/server/reply';
import { ServerCalls, text } from '../core/server/server-calls';

/** What the server does to close an account. */
@Service()
export class CloseAccountService extends ServerCalls {
  readonly GetAllTopicReport = this.get(Controller.Enquiry, Action.GetTopicReport, topic<TopicText>,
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
