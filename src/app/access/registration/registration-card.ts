import { Component, computed, input, output } from '@angular/core';
import chevronDownCircle from 'ionicons/chevron-down-circle.svg';
import chevronUpCircle from 'ionicons/chevron-up-circle.svg';
import { addIcons, IonIcon } from '../../core/widgets/icons';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import type { RegistrationForm } from './registration-form';
import { RegistrationRowComponent } from './registration-row';
import type { Card } from './registration-rows';

/** A section of the registration form under its heading, which opens and closes it. */
@Component({
  selector: 'app-registration-card',
  imports: [IonIcon, LabelNamePipe, RegistrationRowComponent],
  template: `
    <h2>
      <button type="button" [attr.aria-expanded]="isOpen()" (click)="toggled.emit()">
        <span>{{ card().header | labelname }}</span>
        <ion-icon [name]="isOpen() ? 'chevron-up-circle' : 'chevron-down-circle'" aria-hidden="true" />
      </button>
    </h2>
    @if (isOpen()) {
      <div class="form" [class.pairs]="card().inPairs">
        @for (row of rows(); track row) {
          <app-registration-row [form]="form()" [row]="row" />
        }
      </div>
    }
  `,
  styles: `
    :host { display: block; margin-bottom: var(--s2); background: var(--surface); border-block: 1px solid var(--line); }
    button { display: flex; align-items: center; gap: var(--s3); width: 100%; min-height: 56px; padding: var(--s3) var(--gutter); border: 0; background: none; color: inherit; font: var(--t-head); text-align: start; }
    button:focus-visible { outline-offset: -3px; }
    span { flex: 1; min-width: 0; overflow-wrap: anywhere; }
    ion-icon { flex: none; font-size: 24px; color: var(--action); }
    .form { padding: var(--s1) var(--gutter) var(--s6); }
    .pairs { display: grid; grid-template-columns: minmax(0, 1fr) minmax(0, 1fr); gap: var(--s4) var(--s3); }
    .pairs > * { margin: 0; }
  `,
})
export class RegistrationCardComponent {
  readonly form = input.required<RegistrationForm>();
  readonly card = input.required<Card>();
  readonly toggled = output();

  protected readonly isOpen = computed(() => this.form().isOpen(this.card().section));
  protected readonly rows = computed(() => this.card().rows.filter(({ when }) => when?.(this.form().view()) ?? true));

  constructor() {
    addIcons({ chevronDownCircle, chevronUpCircle });
  }
}
