/*
 * Shows one section of the registration form as a folding block, with those of its rows whose
 * condition holds. Whether it is open is read from the form; the card only emits toggled and
 * leaves the change to its parent. The rows exist only while the section is open, so whatever must
 * outlast closing has to live in the form.
 */
import { Component, computed, input, output } from '@angular/core';
import { FoldingSectionComponent } from '../../core/widgets/folding-section';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import type { RegistrationForm } from './registration-form';
import { RegistrationRowComponent } from './registration-row';
import type { Card } from './registration-rows';

/** A section of the registration form under its heading, which opens and closes it. */
@Component({
  selector: 'app-registration-card',
  imports: [FoldingSectionComponent, LabelNamePipe, RegistrationRowComponent],
  template: `
    <app-folding-section [heading]="card().header | labelname" [open]="isOpen()" (toggled)="toggled.emit()">
      @if (isOpen()) {
        <div class="form" [class.pairs]="card().inPairs">
          @for (row of rows(); track row) {
            <app-registration-row [form]="form()" [row]="row" />
          }
        </div>
      }
    </app-folding-section>
  `,
  styles: `
    :host { display: block; margin-bottom: var(--s2); }
    .pairs { display: grid; grid-template-columns: var(--two); gap: var(--s4) var(--s3); }
    .pairs > * { margin: 0; }
  `,
})
export class RegistrationCardComponent {
  readonly form = input.required<RegistrationForm>();
  readonly card = input.required<Card>();
  readonly toggled = output();

  protected readonly isOpen = computed(() => this.form().isOpen(this.card().section));
  /**
   * A row without a condition gives undefined, which becomes true; a condition that gives false
   * still hides its row.
   */
  protected readonly rows = computed(() => this.card().rows.filter(({ when }) => when?.(this.form().view()) ?? true));
}
