import { Component, computed, inject, input, model } from '@angular/core';
import type { FormValueControl, ValidationError } from '@angular/forms/signals';
import { AlertController } from '@ionic/angular/alert-controller';
import { AppLanguageValues } from '../../labels/app-language-values';
import type { Choice } from '../server/records/address-records';
import { errorTexts } from './error-texts';
import { PickerFieldComponent } from './picker-field';

/** One of a few things, chosen in an alert. `7` and `'7'` are the same choice; the form gets it as the option has it. */
@Component({
  selector: 'app-choice-field',
  imports: [PickerFieldComponent],
  template: `
    <app-picker-field [label]="label()" [required]="required()" [error]="found()" [placeholder]="placeholder()" [value]="text()" [pick]="pick" />
  `,
  styles: `:host { display: block; }`,
})
export class ChoiceFieldComponent implements FormValueControl<string | number> {
  private readonly alerts = inject(AlertController);
  private readonly labels = inject(AppLanguageValues);

  readonly value = model<string | number>('');
  /** Their texts are label keys, or texts for which there are no labels. */
  readonly options = input.required<readonly Choice[]>();
  readonly label = input('');
  readonly placeholder = input('');
  readonly required = input(false);
  readonly errors = input<readonly ValidationError[]>([]);
  readonly touched = input(false);
  protected readonly found = errorTexts(this);
  protected readonly text = computed(() => this.textOf(this.options().find((option) => this.isChosen(option))?.Text ?? ''));

  protected readonly pick = async () => {
    const alert = await this.alerts.create({
      header: this.label(),
      inputs: this.options().map((option) => ({ type: 'radio', label: this.textOf(option.Text), value: option.Value, checked: this.isChosen(option) })),
      buttons: [
        { text: this.textOf('Common.Cancel'), role: 'cancel' },
        { text: this.textOf('Common.OK'), role: 'ok' },
      ],
    });
    await alert.present();
    const { data, role } = await alert.onDidDismiss<{ values?: string | number }>();
    if (role === 'ok' && data?.values !== undefined) this.value.set(data.values);
  };

  private textOf(key: string): string {
    return this.labels.find(key) ?? key;
  }

  private isChosen({ Value }: Choice): boolean {
    return String(Value) === String(this.value());
  }
}
