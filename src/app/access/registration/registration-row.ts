/*
 * Turns the description held in a row into the values its template shows, by calling the row's
 * functions with the form's current view. Label, star, error, options and the rest are computed,
 * so they follow the view and need no refresh call. Entries travel the other way through `enter`,
 * which stores them in the form and then starts the row's own follow-up. The only state kept here
 * is the text as it was typed, for fields that are stored in capitals.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonInput } from '@ionic/angular/ion-input';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { FileService } from '../../core/device/file-service';
import { ChoiceFieldComponent } from '../../core/forms/choice-field';
import { DateFieldComponent } from '../../core/forms/date-field';
import { PasswordFieldComponent } from '../../core/forms/password-field';
import { pasteWhole } from '../../core/forms/paste-whole';
import { PaymentProofComponent } from '../../core/payment/payment-proof';
import { firstText } from '../../core/server/reply';
import { FieldComponent } from '../../core/widgets/field';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { LabelService } from '../../labels/label-service';
import { NewcomerCodeComponent } from './newcomer-code';
import type { RegistrationForm } from './registration-form';
import type { Entry } from './registration-model';
import { labelOf, type Row } from './registration-rows';

/** Draws any row of the registration form. */
@Component({
  selector: 'app-registration-row',
  imports: [
    ChoiceFieldComponent, DateFieldComponent, FieldComponent, IonCheckbox, IonInput, IonRadio, IonRadioGroup, LabelNamePipe, NewcomerCodeComponent,
    PasswordFieldComponent, PaymentProofComponent,
  ],
  templateUrl: './registration-row.html',
  styles: `
    :host { display: block; }
    ion-input.given[fill] { --background: var(--sunk); opacity: 1; }
    .capitals { text-transform: uppercase; }
    b { color: var(--bad); }
    ion-checkbox { width: 100%; margin-block: -14px; }
    ion-radio { display: block; }
    app-newcomer-code { margin-top: var(--s3); }
  `,
})
export class RegistrationRowComponent {
  private readonly labels = inject(LabelService);
  protected readonly files = inject(FileService);

  readonly form = input.required<RegistrationForm>();
  readonly row = input.required<Row>();

  protected readonly label = computed(() => labelOf(this.row(), this.form().view()));
  /**
   * Undefined for rows without a field, such as notes and the payment proof.
   */
  protected readonly value = computed(() => {
    const { field } = this.row();
    return field && this.form().entry(field);
  });
  /** Capitals are only shown as such while they are typed: the cursor would jump to the end if the field changed its text. */
  private readonly typed = signal('');
  /** The server writes "null" for nothing. */
  protected readonly text = computed(() => {
    const text = this.value() === 'null' ? '' : firstText(this.value());
    // With "ab12" typed the form holds "AB12", and "ab12" stays on show. Once the form holds
    // anything else, the two no longer match and the form's own text wins.
    return this.row().capitals && this.typed().toUpperCase() === text ? this.typed() : text;
  });
  protected readonly isRequired = computed(() => !!this.row().star?.(this.form().view()));
  protected readonly isDisabled = computed(() => !!this.row().disabled?.(this.form().view()));
  /**
   * Lists from the server can be null; the template gets an empty list instead.
   */
  protected readonly options = computed(() => this.row().options?.(this.form().view()) ?? []);
  protected readonly pasteWhole = pasteWhole;
  protected readonly error = computed(() => this.row().error?.(this.form().view(), (key) => this.labels.getLanguageResoureString(key)) ?? '');
  protected readonly dates = computed(() => this.row().dates?.() ?? { form: 'DD/MM/YYYY' as const });

  protected enter(value: Entry): void {
    const { field, capitals, changed } = this.row();
    if (!field) return;
    this.typed.set(firstText(value));
    this.form().enter(field, capitals ? firstText(value).toUpperCase() : value);
    // Has to come last: follow-ups read the new entry back from the form, as the one that joins
    // first and last name does.
    changed?.(this.form());
  }
}
