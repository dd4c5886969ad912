import { Component, computed, inject, input, model } from '@angular/core';
import type { FormValueControl, ValidationError } from '@angular/forms/signals';
import type { AlertOptions } from '@ionic/angular';
import { AppLanguageValues } from '../../labels/app-language-values';
import { Layers } from '../dialogs/layers';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { injectLater } from '../feedback/inject-later';
import { firstText } from '../server/reply';
import { errorTexts } from './error-texts';
import { PickerFieldComponent } from './picker-field';

/** The server's names show as they are; what the app itself offers has a label key. */
export interface Option {
  Value: string | number;
  Text?: string;
  label?: string;
}

/** One of a few things, chosen in an alert or a sheet. `7` and `'7'` are the same choice; the form gets it as the option has it. */
@Component({
  selector: 'app-choice-field',
  imports: [PickerFieldComponent],
  template: `
    <app-picker-field [label]="label()" [required]="required()" [error]="error() || found()" [placeholder]="placeholder()" [value]="text()" [pick]="pick" />
  `,
  styles: `:host { display: block; }`,
})
export class ChoiceFieldComponent implements FormValueControl<string | number> {
  private readonly alerts = injectLater(() => import('@ionic/angular/alert-controller').then((file) => file.AlertController));
  private readonly feedback = inject(CommonUtilityService);
  private readonly labels = inject(AppLanguageValues);
  private readonly layers = inject(Layers);

  readonly value = model<string | number>('');
  /** Servers write an empty list as null, too. */
  readonly options = input.required({ transform: (list: readonly Option[] | null | undefined) => list ?? [] });
  readonly label = input('');
  readonly placeholder = input('');
  /** Shows for a value that is not on offer. */
  readonly unlisted = input('');
  readonly required = input(false);
  /** Offers the options at the foot of the screen, where one tap chooses. */
  readonly inSheet = input(false);
  readonly error = input('');
  readonly errors = input<readonly ValidationError[]>([]);
  readonly touched = input(false);
  protected readonly found = errorTexts(this);
  protected readonly text = computed(() => this.textOf(this.options().find((option) => this.isChosen(option)) ?? { Text: this.unlisted() }));

  protected readonly pick = async () => {
    if (!this.options().length) return this.tellEmpty();
    const chosen = await (this.inSheet() ? this.askInSheet() : this.askInAlert());
    if (chosen !== undefined) this.value.set(chosen);
  };

  private askInSheet(): Promise<string | number | undefined> {
    const buttons = [
      ...this.options().map((option) => ({ text: this.textOf(option), data: option.Value, role: this.isChosen(option) ? 'selected' : undefined })),
      { text: this.textOf({ label: 'Common.Cancel' }), role: 'cancel' },
    ];
    return this.feedback.askInSheet({ header: this.label(), buttons });
  }

  private async askInAlert(): Promise<string | number | undefined> {
    const alert = await this.openAlert({
      inputs: this.options().map((option) => ({ type: 'radio', label: this.textOf(option), value: option.Value, checked: this.isChosen(option) })),
      buttons: [
        { text: this.textOf({ label: 'Common.Cancel' }), role: 'cancel' },
        { text: this.textOf({ label: 'Common.OK' }), role: 'ok' },
      ],
    });
    const { data, role } = await alert.onDidDismiss<{ values?: string | number }>();
    return role === 'ok' ? data?.values : undefined;
  }

  private async tellEmpty(): Promise<void> {
    const message = this.labels.find('app.choice.empty') ?? 'There is nothing to choose from yet.';
    await (await this.openAlert({ message, buttons: [this.textOf({ label: 'Common.OK' })] })).onDidDismiss();
  }

  private async openAlert(options: AlertOptions): Promise<HTMLIonAlertElement> {
    const alert = await this.layers.make(async () => (await this.alerts()).create({ header: this.label(), ...options }));
    await alert.present();
    return alert;
  }

  private textOf({ label, Text }: Partial<Option>): string {
    return label ? (this.labels.find(label) ?? label) : firstText(Text);
  }

  private isChosen({ Value }: { Value: string | number }): boolean {
    return String(Value) === String(this.value());
  }
}
