import { Component, inject, input, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonDatetime } from '@ionic/angular/ion-datetime';
import { ownTexts } from '../../labels/own-texts';
import { Dialogs } from '../dialogs/dialogs';
import { type Day, today } from './dates';

/** Two decades ahead where there is no latest day: the calendar itself would end with this year. */
const farAhead = () => `${new Date().getFullYear() + 20}-12-31`;

/** The month in a dialog; a tap on a day chooses it and closes. */
@Component({
  selector: 'app-calendar',
  imports: [IonButton, IonDatetime],
  template: `
    <ion-datetime
      presentation="date"
      [locale]="locale"
      [firstDayOfWeek]="1"
      [value]="day() || today"
      [min]="min()"
      [max]="max() || farAhead"
      (click)="choose($event)"
    />
    <ion-button fill="clear" (click)="dialogs.close()">{{ text('app.common.close') }}</ion-button>
  `,
  styles: `:host { display: flex; flex-direction: column; align-items: end; background: var(--surface); }`,
})
export class Calendar {
  protected readonly dialogs = inject(Dialogs);
  protected readonly text = ownTexts({ 'app.common.close': 'Close' });
  protected readonly locale = document.documentElement.lang;
  protected readonly today = today();
  protected readonly farAhead = farAhead();
  private readonly datetime = viewChild.required(IonDatetime);

  readonly day = input<Day>();
  readonly min = input<Day>();
  readonly max = input<Day>();

  /** Only days count: the wheels for month and year change the value too, but merely turn the calendar. */
  protected choose(tap: Event): void {
    const onDay = tap.composedPath().some((node) => node instanceof Element && node.part.contains('calendar-day'));
    if (onDay) void this.dialogs.close(String(this.datetime().value).slice(0, 10));
  }
}
