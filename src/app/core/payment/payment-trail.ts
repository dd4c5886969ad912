import { computed, inject, type Signal, signal } from '@angular/core';
import { LabelService } from '../../labels/label-service';
import { ownTexts } from '../../labels/own-texts';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { MissingFiles } from '../feedback/missing-files';
import { Navigator } from '../navigation/navigator';
import { onTop } from '../screen/on-top';
import type { Failure } from '../server/reply';
import { StoredSession } from '../state/stored-session';
import { PopupKind } from '../state/enums';
import { ResultPopup } from '../widgets/result-popup';
import { LostPayment } from './lost-payment';
import { Payments } from './payments';

export const notSent = { 'payment.not.sent': 'Nothing has been sent yet. Check your connection and try again.' };

interface Trail {
  /** Label key of what is paid, where the news have no heading of their own. */
  title: string;
  /** From these screens the same could be sent once more, this one included. Without any nobody is led away. */
  steps?: string[];
  /** Shows members what has become of it. */
  outcome?: string;
  /** What that screen is handed. */
  state?: object;
  /** Shows it to members who hear only at the next start or sign-in, where another screen does. */
  record?: string;
  /** Tells how it ended, where a screen does. */
  result?: string;
  /** What the screen shows is paid once: when it is over, or may be, the button stays held, even for members who come back. */
  once?: true;
  /** For what lies in one cart: its steps are led away from even when they were opened since. */
  isOneCart?: true;
}

/** What there is to tell. The heading names what was paid, for members who look at something else by now. */
export interface PaymentNews {
  header?: string;
  message: string;
}

export interface PaymentTrail {
  /** From the tap until the member has been led away, or may pay again; also while any other payment is under way. */
  readonly isBusy: Signal<boolean>;
  /**
   * All that follows the tap, the end included. It starts once everything is there that tells of the end; else nothing is sent. The
   * header names what is paid, where the title does not.
   */
  pay(work: () => Promise<void>, header?: string): Promise<void>;
  /** The member is still where they have paid, or has merely stepped back. Another purchase, opened since, is not theirs to lose. */
  isOpen(): boolean;
  /** Opens the `result`; elsewhere, and where that screen does not open, an alert tells. */
  end(news: PaymentNews, state?: object): Promise<void>;
  /** Why it came to nothing: at once, or in an alert for members who have gone on. The message follows where it may have gone through all the same. */
  fail(failure: Failure, unsure: PaymentNews): Promise<void>;
  /** Leads nobody away. Until it is read, the next start tells, too. */
  alert(news: PaymentNews): Promise<void>;
  /** For what is over, or may be: an alert stays until it is read, then leads away. */
  tell(news: PaymentNews): Promise<void>;
  /** It is over: leads from where the same could be paid again to the `outcome`. */
  leave(): Promise<void>;
}

/** While a screen is built that moves money: what its answer may do, which can come long after the member has gone on. */
export function paymentTrail({ title, steps = [], outcome = '', state, record = outcome, result = '', once, isOneCart }: Trail): PaymentTrail {
  const labels = inject(LabelService);
  const feedback = inject(CommonUtilityService);
  const files = inject(MissingFiles);
  const lost = inject(LostPayment);
  const navigator = inject(Navigator);
  const payments = inject(Payments);
  const popup = inject(ResultPopup);
  const session = inject(StoredSession);
  const text = ownTexts(notSent);
  const isOnTop = onTop();
  const isHeld = signal(false);
  let isOpen = () => false;
  let isOver = false;

  /** A slow file may come long after the member has given up. */
  async function isReady(): Promise<boolean> {
    return navigator.load(outcome, result, '/recharge-home').then(isOnTop, () => false);
  }

  async function leave(): Promise<void> {
    isOver = !!once;
    const isOnStep = steps.length > 0 && (isOpen() || (isOneCart && steps.includes(navigator.nextPath)));
    // A list that is open already may be from before. A screen that is handed something sells, too: what is typed there stays.
    const isOnOldList = () => !state && navigator.nextPath === outcome;
    if ((isOnStep || isOnOldList()) && !(await navigator.root(outcome, state))) await navigator.root('/recharge-home');
  }

  const alert = ({ header = labels.getLanguageResoureString(title), message }: PaymentNews) =>
    session.unlessGone(new Promise<void>((read) => void feedback.populateAlert({ header, message, mustAnswer: true, onClose: read })));

  async function tell(news: PaymentNews): Promise<void> {
    await alert(news);
    await leave();
  }

  return {
    isBusy: computed(() => isHeld() || payments.isUnderWay()),
    pay: async (work, header = labels.getLanguageResoureString(title)) => {
      if (isHeld()) return;
      isHeld.set(true);
      try {
        if (!(await session.unlessGone(isReady()))) {
          const message = text('payment.not.sent');
          return isOnTop() ? await files.explain(message) : void alert({ header, message });
        }
        isOpen = steps.length ? navigator.staysWithin(steps) : isOnTop;
        payments.begun.update((count) => count + 1);
        payments.note = (begins) => (begins ? lost.keep({ header, outcome: record, state }) : lost.drop());
        // Not when the login has ended meanwhile: then the next sign-in tells. Work that goes on for who signs in anew keeps nobody.
        const told = work().then(() => lost.drop());
        await session.unlessGone(told).finally(() => payments.begun.update((count) => count - 1));
      } finally {
        isHeld.set(isOver);
      }
    },
    isOpen: () => isOpen(),
    end: async (news, shown) => {
      isOver = !!once;
      if (!isOpen() || !result || !(await navigator.root(result, shown))) await tell(news);
    },
    fail: async ({ text: reason, refused, unsure }, { header, message }) => {
      if (unsure) return tell({ header, message: `${reason} ${message}` });
      if (!isOpen()) void alert({ header, message: reason });
      else if (refused) void popup.show(PopupKind.Failure, reason, true);
      else void feedback.showErrorToasts(reason);
    },
    alert,
    tell,
    leave,
  };
}
