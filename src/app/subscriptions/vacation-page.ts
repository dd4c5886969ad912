/*
 * Lets a customer pause deliveries from one day to another, lengthen a pause that is on, or cancel
 * it. Loading puts the stored days, or today, into `chosen`. The screen and the request do not
 * read that signal directly but `from` and `to`, which move days that have gone by up to a
 * permitted day. Saving and cancelling share `send`, which lets one request run at a time and goes
 * to the home page after success.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { DateFieldComponent } from '../core/forms/date-field';
import type { DatePickerOptions } from '../core/forms/date-picker-options';
import { type Day, latest, readDay, today, writeDay } from '../core/forms/dates';
import { Navigator } from '../core/navigation/navigator';
import { onTop } from '../core/screen/on-top';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import type { Outcome } from '../core/server/reply';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { SectionTitleComponent } from '../core/widgets/section-title';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { ownTexts } from '../labels/own-texts';
import { dayCount, dayNamed, lastVacationDay, vacationText } from './subscription-days';
import { SubscriptionService } from './subscription-service';
import type { VacationRecord } from './subscription-types';

/**
 * Days are written for the screen and read back from the date fields in this one form. Both
 * directions have to agree, or a chosen day could not be read.
 */
const form = 'DD MMM YYYY';

/** Pauses all deliveries for some days. */
@Component({
  selector: 'app-vacation-page',
  imports: [ActionsComponent, AppHeaderComponent, ButtonSpinnerComponent, DateFieldComponent, IonButton, IonContent, LabelNamePipe, SectionTitleComponent, WaitingComponent],
  templateUrl: './vacation-page.html',
  styles: `
    h2 { font: var(--t-title); }
    h3 { font: var(--t-head); }
  `,
})
export class VacationPagePage {
  private readonly feedback = inject(CommonUtilityService);
  private readonly isOnTop = onTop();
  private readonly navigator = inject(Navigator);
  private readonly service = inject(SubscriptionService);
  private readonly text = ownTexts({
    'vacation.confirmTitle': 'Cancel your vacation?',
    'vacation.confirmSubTitle': 'Your deliveries will start again.',
    'vacation.confirmCancelbutton': 'Yes, cancel vacation',
  });

  protected readonly entry = screenEntry([LabelGroup.vacation], { load: (run) => this.load(run) });
  /**
   * Becomes true only after a load that was neither aborted nor refused; each new load sets it
   * back first.
   */
  protected readonly isLoaded = signal(false);
  /** The pause that is on, if there is one. */
  protected readonly current = signal<VacationRecord | undefined>(undefined);
  /**
   * Id of the stored record, sent back on saving. It is kept even if that record is not active,
   * and is 0 where there is none.
   */
  private readonly id = signal(0);
  /**
   * The days as chosen or loaded, which may have gone by in the meantime. Read `from` and `to` for
   * the days that count.
   */
  private readonly chosen = signal({ from: today(), to: today() });
  /** What has gone by since it was chosen cannot be paused; a pause that is on keeps its first day. */
  private readonly from = computed(() => {
    const { from } = this.chosen();
    // With a pause on since the 3rd and today the 5th, the 3rd stays as it is, while a chosen 4th
    // becomes the 5th.
    return from === dayNamed(this.current()?.StartDate) ? from : latest(from, today());
  });
  /**
   * Today is compared separately because `from` may lie in the past. With a first day of the 3rd,
   * today the 5th and a chosen end on the 4th, the result is the 5th.
   */
  private readonly to = computed(() => latest(this.chosen().to, this.from(), today()));
  /** A pause that is on can be made longer, not shorter; a new start lifts that. */
  private readonly firstEnd = signal(today());
  protected readonly startText = computed(() => writeDay(this.from(), form));
  protected readonly endText = computed(() => writeDay(this.to(), form));
  protected readonly days = computed(() => dayCount(this.from(), this.to()));
  protected readonly startOptions: DatePickerOptions = { min: today, form };
  /**
   * For a pause until the 10th, the earliest end on the 8th is still the 10th. Choosing the 12th
   * as a new start makes the 12th the earliest end. The limit at the other side moves with the
   * first day.
   */
  protected readonly endOptions = computed((): DatePickerOptions => ({ min: latest(this.firstEnd(), today()), max: lastVacationDay(this.from()), form }));
  /**
   * Names the request that is running. `send` also uses it as a lock.
   */
  protected readonly busy = signal<'saving' | 'cancelling' | undefined>(undefined);

  protected onStartDateChange(text: string): void {
    // Without an end day `pause` puts the end on the new first day, so the customer has to choose
    // the end after the start. Text that gives no day leads to today.
    this.pause(readDay(text, form));
  }

  protected onEndDateChange(text: string): void {
    // Text that gives no day leaves the last day as it was.
    this.chosen.update(({ from, to }) => ({ from, to: readDay(text, form) ?? to }));
  }

  protected async onVacationSubmitClick(): Promise<void> {
    // Taken from the computed days, not from `chosen`. The same two texts go into the request and
    // into the success message, so the customer reads what was sent.
    const [StartDate, EndDate] = [vacationText(this.from()), vacationText(this.to())];
    // `Update` tells the server whether a running pause is changed or a new one is made.
    const person = { CustomerId: this.service.getCustomerId(), Active: true, Update: !!this.current(), Cancel: false, Id: this.id() };
    await this.send('saving', () => this.service.setVacation({ StartDate, EndDate, ...person }), `Delivery successfully paused from ${StartDate} to ${EndDate}`);
  }

  protected async opencancelVacation(): Promise<void> {
    await this.feedback.askInSheet({
      header: this.text('vacation.confirmTitle'),
      subHeader: this.text('vacation.confirmSubTitle'),
      cssClass: 'cancel-vacation-css',
      buttons: [{ text: this.text('vacation.confirmCancelbutton'), handler: () => void this.onVacationCancelClick() }],
    });
  }

  private async onVacationCancelClick(): Promise<void> {
    await this.send('cancelling', () => this.service.cancelVacation(), 'Vacation cancelled successfully');
  }

  private async send(what: 'saving' | 'cancelling', request: () => Promise<Outcome<unknown>>, message: string): Promise<void> {
    // A second tap while a request is running does nothing.
    if (this.busy()) return;
    this.busy.set(what);
    const reply = await request();
    // Released before the result is looked at, so the buttons can be used again after a failure.
    this.busy.set(undefined);
    if (!reply.ok) return this.feedback.showErrorToast(reply.text);
    this.feedback.showSuccessToast(message);
    // The customer may have gone to another page while waiting and must not be pulled away from
    // it.
    if (this.isOnTop()) await this.navigator.root('/home');
  }

  /** Asks a moment after the texts. Each entry starts over from today. */
  private async load(run: AbortSignal): Promise<Outcome<unknown>> {
    this.isLoaded.set(false);
    await new Promise((ready) => setTimeout(ready, 1000));
    const reply = await this.service.getVacation();
    // An aborted run leaves the signals alone, so that it cannot overwrite what a newer run has
    // loaded.
    if (run.aborted || !reply.ok) return reply;
    // No record at all counts as one that is not active.
    const { Active = false, StartDate = '', EndDate = '', Id = 0 } = reply.data ?? {};
    this.id.set(Id);
    this.current.set(Active ? reply.data : undefined);
    // Without an active pause the end is left undefined, and `pause` then sets both days to today.
    this.pause(Active ? dayNamed(StartDate) : today(), Active ? dayNamed(EndDate) : undefined);
    this.isLoaded.set(true);
    return reply;
  }

  /**
   * Parameters get their defaults from left to right, so a missing end takes the first day, even
   * where that was itself filled in with today. The end is also remembered as the earliest one
   * that may be chosen.
   */
  private pause(from: Day = today(), to = from): void {
    this.chosen.set({ from, to });
    this.firstEnd.set(to);
  }
}
