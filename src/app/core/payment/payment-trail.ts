import { inject } from '@angular/core';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { Navigator } from '../navigation/navigator';
import { type Failure, serverError } from '../server/reply';
import { PopupKind } from '../state/enums';
import { ResultPopup } from '../widgets/result-popup';

interface Trail {
  /** From these screens the same could be sent once more, this one included. */
  steps: string[];
  /** Shows members what has become of it. */
  outcome: string;
  /** What that screen is handed. */
  state?: object;
  /** For what lies in one cart: its steps are led away from even when they were opened since. */
  isOneCart?: true;
}

/** What there is to tell. The heading names what was paid, for members who look at something else by now. */
export interface PaymentNews {
  header?: string;
  message: string;
}

export interface PaymentTrail {
  /** Call it at the tap that sends the money. */
  begin(): void;
  /** The member is still where they have paid, or has merely stepped back. Another purchase, opened since, is not theirs to lose. */
  isOpen(): boolean;
  /** Opens the screen that shows how it ended; elsewhere, and where that screen does not load, an alert tells. */
  end(news: PaymentNews, path: string, state?: object): Promise<void>;
  /** Why it came to nothing. The news are for when it may have gone through all the same. */
  fail(failure: Failure, unsure: PaymentNews): Promise<void>;
  /** For what is over, or may be: an alert stays until it is read, then leads from where the same could be paid again. */
  tell(news: PaymentNews): Promise<void>;
}

/** While a screen is built that moves money: what its answer may do, which can come long after the member has gone on. Without steps it leads nowhere. */
export function paymentTrail({ steps, outcome, state, isOneCart }: Trail = { steps: [], outcome: '' }): PaymentTrail {
  const feedback = inject(CommonUtilityService);
  const navigator = inject(Navigator);
  const popup = inject(ResultPopup);
  let isOpen = () => false;

  const isOnStep = () => isOpen() || (isOneCart && steps.some((step) => navigator.isAt(step)));
  /** A list that is open already may be from before. A screen that is handed something sells, too: what is typed there stays. */
  const isOnOldList = () => !state && navigator.isAt(outcome);
  const lead = async () => (isOnStep() || isOnOldList()) && ((await navigator.root(outcome, state)) || navigator.root('/recharge-home'));
  const tell = (news: PaymentNews) => feedback.populateAlert({ ...news, mustAnswer: true, onClose: () => void lead() });
  return {
    begin: () => void (isOpen = navigator.staysWithin(steps)),
    isOpen: () => isOpen(),
    end: async (news, path, result) => {
      if (!isOpen() || !(await navigator.root(path, result))) await tell(news);
    },
    fail: async ({ text, refused, unsure }, { header, message }) => {
      if (unsure) await tell({ header, message: text === serverError ? message : `${text} ${message}` });
      else if (refused) await popup.show(PopupKind.Failure, text, true);
      else await feedback.showErrorToasts(text);
    },
    tell,
  };
}
