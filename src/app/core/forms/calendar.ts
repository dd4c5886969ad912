import { afterNextRender, Component, DestroyRef, ElementRef, inject, input, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonDatetime } from '@ionic/angular/ion-datetime';
import { LabelService } from '../../labels/label-service';
import { ownTexts } from '../../labels/own-texts';
import { Dialogs } from '../dialogs/dialogs';
import { type Day, today } from './dates';

/** Two decades ahead where there is no latest day: the calendar itself would end with this year. */
const farAhead = () => `${new Date().getFullYear() + 20}-12-31`;

/** What Ionic calls the parts of its calendar in any language. */
const englishNames = {
  '[part~="previous-button"]': 'Previous month',
  '[part~="next-button"]': 'Next month',
  '.month-column': 'Select a month',
  '.year-column': 'Select a year',
};

/** Styles from outside reach the parts of the calendar, and know nothing of the focus within one. */
function markFocus(event: Event): void {
  const [focused] = event.composedPath() as Element[];
  (event.target as Element).part.toggle('focused', event.type === 'focusin' && focused?.matches(':focus-visible'));
}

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
    <div>
      @if (clears()) {
        <ion-button fill="clear" (click)="dialogs.close('')">{{ text('app.filter.clear') }}</ion-button>
      }
      <ion-button fill="clear" (click)="dialogs.close()">{{ text('app.common.close') }}</ion-button>
    </div>
  `,
  styles: `:host { display: flex; flex-direction: column; align-items: end; background: var(--surface); }`,
})
export class Calendar {
  private readonly labels = inject(LabelService);
  protected readonly dialogs = inject(Dialogs);
  protected readonly text = ownTexts({ 'app.common.close': 'Close', 'app.filter.clear': 'Clear' });
  protected readonly locale = document.documentElement.lang;
  protected readonly today = today();
  protected readonly farAhead = farAhead();
  private readonly todayName = new Intl.RelativeTimeFormat(this.locale, { numeric: 'auto' }).format(0, 'day');
  private readonly datetime = viewChild.required(IonDatetime);
  private readonly element = viewChild.required<IonDatetime, ElementRef<HTMLElement>>(IonDatetime, { read: ElementRef });

  readonly day = input<Day>();
  readonly min = input<Day>();
  readonly max = input<Day>();
  /** Offers to have no day; it closes with an empty text then. */
  readonly clears = input(false);

  constructor() {
    const observer = new MutationObserver(() => this.mark());
    inject(DestroyRef).onDestroy(() => observer.disconnect());
    afterNextRender(() => {
      this.mark();
      const { shadowRoot } = this.element().nativeElement;
      for (const change of ['focusin', 'focusout']) shadowRoot?.addEventListener(change, markFocus);
      if (shadowRoot) observer.observe(shadowRoot, { subtree: true, childList: true, attributeFilter: ['aria-label', 'aria-selected'] });
    });
  }

  /** Its days are buttons, which are pressed, not selected; the month's name is its button's. */
  private mark(): void {
    const { shadowRoot, classList } = this.element().nativeElement;
    for (const day of shadowRoot?.querySelectorAll('.calendar-day') ?? []) {
      day.removeAttribute('aria-selected');
      day.ariaPressed = `${day.matches('.calendar-day-active')}`;
      if (day.ariaLabel?.startsWith('Today')) day.ariaLabel = day.ariaLabel.replace('Today', this.todayName);
    }
    const month = shadowRoot?.querySelector('.calendar-month-year-toggle');
    month?.removeAttribute('aria-label');
    if (month) month.ariaExpanded = `${classList.contains('show-month-and-year')}`;
    for (const [part, name] of Object.entries(englishNames)) {
      const button = shadowRoot?.querySelector(part);
      const text = this.labels.getLanguageResoureString(name);
      if (text && button?.getAttribute('aria-label') !== text) button?.setAttribute('aria-label', text);
    }
  }

  /** Only days count: the wheels for month and year change the value too, but merely turn the calendar. */
  protected choose(tap: Event): void {
    const onDay = tap.composedPath().some((node) => node instanceof Element && node.part.contains('calendar-day'));
    if (onDay) void this.dialogs.close(String(this.datetime().value).slice(0, 10));
  }
}
