import { inject } from '@angular/core';
import { ownTexts } from '../../labels/own-texts';
import { DeviceStore } from '../device/device-store';
import { type BrowserWindow, InAppBrowser } from '../device/in-app-browser';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { onTop } from '../screen/on-top';
import { StringDecryption } from '../server/cipher';
import { StoredSession } from '../state/stored-session';
import { Values } from '../state/values';
import { Payments } from './payments';

/** What differs between the things that are paid online. Times are in milliseconds. */
export interface PaymentRules {
  /** Status words of a payment that went well, spelled exactly so. */
  goodWords: readonly string[];
  /** Time between two looks for the status. */
  period: number;
  /** Time between two looks for a timer that starts after the first look. */
  laterPeriod?: number;
  /** A page that loads leaves the running timer alone; else it starts afresh. */
  keepsTimer?: boolean;
  /** Notes on the device each status that it reads, none too, and passes over one that comes twice running. */
  notesStatus?: boolean;
  /** Each page that loads loses the status of an earlier payment; else only one that asks for it. */
  alwaysClears?: boolean;
}

/** What the payment page left behind. There is no word when nobody knows what became of the payment. */
export interface PaymentStatus {
  isGood: boolean;
  word: string;
  /** Number of the order, or why the payment failed. */
  detail: string;
  date: string;
}

const unknown: PaymentStatus = { isGood: false, word: '', detail: '', date: '' };

const warning = `Please DO NOT press 'BACK' button or close this window until the process is completed.`;

/** Where the payment page keeps its last status: a key without the app's identifier. */
const lastStatus = 'previousreqstatus';

// These run in the payment page

const clear = ({ localStorage }: Window) => ['reqstatus', 'prereqstatus'].forEach((key) => localStorage.removeItem(key));
const clearWhenAsked = ({ localStorage }: Window) => {
  if (localStorage.getItem('prereqstatus') === null) return;
  localStorage.removeItem('reqstatus');
  localStorage.removeItem('prereqstatus');
};
const readStatus = ({ localStorage, sessionStorage }: Window) => localStorage.getItem('reqstatus') ?? sessionStorage.getItem('ownstatus');
/** The page's own. The next payment shall not end with it. */
const takeStatus = ({ localStorage, sessionStorage }: Window) => {
  const status = localStorage.getItem('reqstatus');
  if (!status || status === sessionStorage.getItem('otherstatus')) return sessionStorage.getItem('ownstatus');
  localStorage.removeItem('reqstatus');
  return status;
};

/**
 * Another payment page may be open, for another tab or from before the app was loaded anew. How that payment has ended it writes over
 * what this one has written.
 */
const noteOthers = (page: Window) =>
  page.addEventListener('storage', ({ key, oldValue, newValue }) => {
    if (key !== 'reqstatus') return;
    const { sessionStorage } = page;
    if (oldValue && oldValue !== sessionStorage.getItem('otherstatus')) sessionStorage.setItem('ownstatus', oldValue);
    sessionStorage.setItem('otherstatus', newValue ?? '');
  });
/** The time this takes at most, in milliseconds. A status that has not been noted then is the page's own. */
const notedAfter = 500;

/**
 * While a screen is built: `payOnline = onlinePayment({ ... })`. Call it with the text that the server has answered a purchase
 * with. It opens the payment page and waits for its status; undefined when the member did not open the page, or went no further. Who has
 * left the screen by then is not asked to pay. Later it waits as long as the page is open, even when the screen beneath has gone.
 */
export function onlinePayment(rules: PaymentRules): (confirmation: string) => Promise<PaymentStatus | undefined> {
  const browser = inject(InAppBrowser);
  const feedback = inject(CommonUtilityService);
  const isOnTop = onTop();
  const payments = inject(Payments);
  const store = inject(DeviceStore);
  const session = inject(StoredSession);
  const values = inject(Values);
  const text = ownTexts({ 'payment.window.blocked': 'Your browser has blocked the payment page. Allow this site to open windows, then pay again.' });

  function watch(address: string, payer: number, end: (status?: PaymentStatus) => void): BrowserWindow {
    let timer: ReturnType<typeof setInterval> | undefined;
    let hasLooked = false;
    const stop = () => clearInterval(timer);
    // An earlier payment may have ended with the very same one
    if (rules.notesStatus) store.removeItem(lastStatus);
    // In a browser the payment site may keep its status where the app keeps its own
    clear(window);

    const page = browser.open(address, {
      onLoad: () => {
        void page.run(rules.alwaysClears ? clear : clearWhenAsked);
        void page.run(noteOthers);
        if (timer && rules.keepsTimer) return;
        stop();
        timer = setInterval(() => void look(), (hasLooked && rules.laterPeriod) || rules.period);
      },
      onExit: (wasLeft) => {
        stop();
        payments.pages.update((pages) => (pages[payer] === page ? { ...pages, [payer]: undefined } : pages));
        // Whoever has gone on from the first page may have paid, and closed the last one before its status was seen.
        end(wasLeft ? unknown : undefined);
      },
    });
    payments.pages.update((pages) => ({ ...pages, [payer]: page }));
    const { note } = payments;
    note?.(true);
    if (page.isBlocked) feedback.showErrorToast(text('payment.window.blocked'));

    function isNews(status: string): boolean {
      if (!rules.notesStatus) return true;
      const before = store.getItem(lastStatus);
      store.setItem(lastStatus, status);
      return status !== before;
    }

    async function look(): Promise<void> {
      hasLooked = true;
      let status = await page.run(readStatus);
      if (status) {
        await new Promise((pass) => setTimeout(pass, notedAfter));
        status = await page.run(takeStatus);
      }
      if (!isNews(`${status}`) || !status) return;
      stop();
      const outcome = readPaymentStatus(status, rules.goodWords);
      // What has been paid stays noted until the member has heard of it, and so does another payment that has begun since.
      if (!outcome.isGood && note === payments.note) note?.(false);
      end(outcome);
      page.close();
    }
    return page;
  }

  return (confirmation) => {
    const payer = values.customerId;
    let page: BrowserWindow | undefined;
    const paid = new Promise<PaymentStatus | undefined>((end, fail) => {
      if (!isOnTop()) return end(undefined);
      const address = encodeURI(`${values.BaseURL}/MobileAppPG/InitializeOnlinePayment?pgString=${confirmation}`);
      const open = () => {
        if (isOnTop()) page = watch(address, payer, end);
      };
      feedback.populateAlert({ message: warning, mustAnswer: true, onOk: open, onClose: () => page || end(undefined) }).catch(fail);
    });
    return session.unlessGone(paid).catch(async (reason: unknown) => {
      // The login has ended. Whoever went on paying may have begun the same payment anew: the page closes, and the sign-in tells of it.
      const isOurs = await page?.run(({ document }) => !!document);
      if (isOurs) page?.close();
      // A strange site's stays open, such as a bank's, or one that asks before it closes. Who signs in anew finds it, and hears how it ends.
      const status = await paid;
      if (!status || (isOurs && !status.word) || values.customerId !== payer) throw reason;
      return status;
    });
  };
}

function readPaymentStatus(status: string, goodWords: readonly string[]): PaymentStatus {
  const [word = '', , detail = '', , date = ''] = decipher(status).split('|');
  return { isGood: goodWords.includes(word), word, detail, date };
}

function decipher(text: string): string {
  try {
    return StringDecryption(text);
  } catch {
    return '';
  }
}
