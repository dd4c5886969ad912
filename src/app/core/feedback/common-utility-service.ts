import { inject, Service } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import type { ActionSheetOptions, AlertButton, ToastController } from '@ionic/angular';
import { filter, fromEvent, merge, skipUntil, Subject, timer } from 'rxjs';
import { ownTexts } from '../../labels/own-texts';
import { lasting, Layers } from '../dialogs/layers';
import { busy } from './busy';
import { arrival, injectLater } from './inject-later';

export interface AlertQuestion {
  header?: string;
  message: string;
  onOk?: () => void;
  /** Offers a second button; true when nothing needs to happen on it. */
  cancel?: true | (() => void);
  /** Offers "No" and "Yes", as where the question is whether to cancel something. */
  yesOrNo?: true;
  /** After the answer, and also when there was none, as with the phone's back key. */
  onClose?: () => void;
  /** Only the buttons close it, or Back. News, as of a payment, outlive their screen then. */
  mustAnswer?: boolean;
  okText?: string;
  cancelText?: string;
  cssClass?: string;
}

/** So long a toast stays whatever happens: it may say why the screen changes, or come between the taps of a double one. */
const unread = 500;
const outdated = 'outdated';

/** What the app says to the member: toasts, alerts and the one overlay around long work. */
@Service()
export class CommonUtilityService {
  private readonly moves = inject(Router).events.pipe(filter((event) => event instanceof NavigationStart));
  /** What the member does next: a tap, unless it is to mend what was typed, and another screen. */
  private readonly steps = merge(
    fromEvent(document, 'click', { capture: true }).pipe(filter(({ target }) => !(target as Element).closest('ion-input, ion-textarea'))),
    this.moves,
  );
  private readonly layers = inject(Layers);
  private readonly messages = new Subject<string>();
  /** `Navigator.loadAhead` brings these files once the first screen stands, so that they are there when the connection is not. */
  private readonly toasts = injectLater(() => import('@ionic/angular/toast-controller').then((file) => file.ToastController));
  private readonly alerts = injectLater(() => import('@ionic/angular/alert-controller').then((file) => file.AlertController));
  private readonly sheets = injectLater(() => import('@ionic/angular/action-sheet-controller').then((file) => file.ActionSheetController));
  private readonly overlays = injectLater(() => import('@ionic/angular/loading-controller').then((file) => file.LoadingController));
  private readonly text = ownTexts({
    'Common.OK': 'OK',
    'Common.Cancel': 'Cancel',
    'Common.Yes': 'Yes',
    'Admin.Common.No': 'No',
    'Common.Error': 'Error',
    'app.alert.sure': 'Are you sure?',
  });
  /** The open questions, or those on their way, by their texts. */
  private readonly questions = new Map<string, { question: AlertQuestion; alert: Promise<HTMLIonAlertElement> }>();
  private readonly asking = busy();
  private loading: Promise<HTMLIonLoadingElement | undefined> | undefined;

  showSuccessToast(message: string): void {
    void this.showToast(message, 'success');
  }

  showErrorToast(message: string): void {
    void this.showToast(message, 'danger');
  }

  /** A toast for each line, one after the other. */
  showErrorToasts(lines: string): Promise<void> {
    return this.showInTurn(...lines.split('\n').map((line): [string, string] => [line, 'danger']));
  }

  /** The server's own no stays until it is answered; a request that failed shows a toast. */
  showFailure({ text, refused }: { text: string; refused?: true }): void {
    if (refused) void this.populateAlert({ header: this.text('Common.Error'), message: text });
    else void this.showErrorToasts(text);
  }

  /** Two toasts at once would hide each other. With the one that is showing, those behind it are out of date. */
  async showInTurn(...toasts: [message: string, color?: string][]): Promise<void> {
    for (const [message, color] of toasts) {
      if ((await this.showToast(message, color)) === outdated) return;
    }
  }

  /** Unused so far: the shop's one warning comes in turn with other news. */
  showWarningToast(message: string): void {
    void this.showToast(message, 'warning');
  }

  showInformativeToast(message: string): void {
    void this.showToast(message);
  }

  /**
   * Completes when the alert is on screen, not when it is answered. Two quick taps open one, which answers the second: that may be
   * for something else. The first only hears when it closes.
   */
  async populateAlert(question: AlertQuestion): Promise<void> {
    const text = `${question.header}\n${question.message}`;
    const open = this.questions.get(text) ?? this.open(text, { ...question });
    Object.assign(open.question, question);
    const alert = await open.alert;
    if (question.onClose) void alert.onDidDismiss().then(question.onClose);
    await alert.present();
  }

  private open(text: string, question: AlertQuestion) {
    const open = { question, alert: this.createAlert(question) };
    this.questions.set(text, open);
    const forget = () => this.questions.delete(text);
    void open.alert.then((shown) => shown.onWillDismiss()).then(forget, forget);
    return open;
  }

  private async createAlert(asked: AlertQuestion): Promise<HTMLIonAlertElement> {
    const { header = '', message, onOk, cancel, yesOrNo, mustAnswer, okText, cancelText, cssClass } = asked;
    const ok: AlertButton = {
      text: okText || this.text(yesOrNo ? 'Common.Yes' : 'Common.OK'),
      handler: () => asked.onOk?.(),
    };
    const no: AlertButton = {
      text: cancelText || this.text(yesOrNo ? 'Admin.Common.No' : 'Common.Cancel'),
      role: 'cancel',
      handler: () => (asked.cancel === true ? undefined : asked.cancel?.()),
    };
    // A question without words would be answered blindly.
    const question = message || header ? message : this.text('app.alert.sure');
    // A question can be asked again with the next tap.
    const load = onOk ? this.alerts : () => arrival(this.alerts);
    const htmlAttributes = mustAnswer && !onOk ? lasting : {};
    const options = { header, message: question, cssClass, backdropDismiss: !mustAnswer, buttons: cancel || yesOrNo ? [no, ok] : [ok], htmlAttributes };
    return this.layers.make(async () => (await load()).create(options));
  }

  /** Offers a few things at the foot of the screen, and answers the `data` of the chosen one when that has closed. Two quick taps open one. */
  askInSheet<T>(options: ActionSheetOptions): Promise<T | undefined> {
    return this.asking.during(async () => {
      const sheet = await this.layers.make(async () => (await this.sheets()).create(options));
      const closed = sheet.onDidDismiss<T>();
      await sheet.present();
      return (await closed).data;
    });
  }

  /** While the work goes on an overlay covers the screen, if its file is there. */
  async during<T>(message: string, work: () => Promise<T>): Promise<T> {
    await this.showLoading(message);
    try {
      return await work();
    } finally {
      await this.hideLoading();
    }
  }

  /** There is one overlay at most; a new one takes the place of the last. */
  async showLoading(message = ''): Promise<void> {
    void this.hideLoading();
    this.loading = this.presentLoading(message).catch(() => undefined);
    await this.loading;
  }

  /** Waits for an overlay that is only just coming up, so that none stays behind. */
  async hideLoading(): Promise<void> {
    const loading = this.loading;
    this.loading = undefined;
    await (await loading)?.dismiss();
  }

  private async presentLoading(message: string): Promise<HTMLIonLoadingElement> {
    const overlay = await this.layers.make(async () => (await this.overlays()).create({ message, spinner: null, translucent: true }));
    await overlay.present();
    return overlay;
  }

  /** Answers why the toast has gone. Nothing to say shows nothing. A sheet or the phone's keyboard at the foot of the screen stays free. */
  private async showToast(message: string, color?: string): Promise<string | undefined> {
    if (!message) return undefined;
    this.messages.next(message);
    const toasts = await this.toaster();
    if (!toasts) return outdated;
    const isFootTaken = hasKeyboard() || document.querySelector('ion-modal.modal-sheet, ion-action-sheet');
    const toast = await toasts.create({ message, color, position: isFootTaken ? 'top' : 'bottom', duration: 3000 });
    const next = this.steps.pipe(skipUntil(timer(unread))).subscribe(() => void toast.dismiss(undefined, outdated));
    const end = toast.onDidDismiss();
    void end.then(() => next.unsubscribe());
    await toast.present();
    return (await end).role;
  }

  /** Until the file of the toasts is there, a message is out of date once there is a newer one, as after another try, or another screen. */
  private async toaster(): Promise<ToastController | undefined> {
    let isOutdated = false;
    const next = merge(this.messages, this.moves).pipe(skipUntil(timer(unread))).subscribe(() => (isOutdated = true));
    const toasts = await arrival(this.toasts);
    next.unsubscribe();
    return isOutdated ? undefined : toasts;
  }
}

/** The phone's keyboard covers the foot of the page. */
function hasKeyboard(): boolean {
  const seen = window.visualViewport;
  return !!seen && seen.height * seen.scale < innerHeight - 100;
}
