import { Component, input, model, signal } from '@angular/core';
import type { FormValueControl, ValidationError } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonInput } from '@ionic/angular/ion-input';
import eye from 'ionicons/eye.svg';
import eyeOff from 'ionicons/eye-off.svg';
import lockClosedOutline from 'ionicons/lock-closed-outline.svg';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { FieldComponent } from '../widgets/field';
import { addIcons, IonIcon } from '../widgets/icons';
import { errorTexts } from './error-texts';

/** A password, hidden until the member asks to see it. */
@Component({
  selector: 'app-password-field',
  imports: [FieldComponent, IonButton, IonIcon, IonInput, LabelNamePipe],
  template: `
    <app-field [label]="label()" [required]="required()" [error]="error() || found()">
      <ion-input
        fill="outline"
        [type]="isShown() ? 'text' : 'password'"
        [autocomplete]="autocomplete()"
        [attr.aria-label]="label() || placeholder()"
        [placeholder]="placeholder()"
        [value]="value()"
        (ionInput)="value.set($event.detail.value ?? '')"
      >
        @if (!label()) {
          <ion-icon slot="start" name="lock-closed-outline" aria-hidden="true" />
        }
        <ion-button fill="clear" slot="end" [attr.aria-label]="'Show password' | labelname" [attr.aria-pressed]="isShown()" (click)="isShown.set(!isShown())">
          <ion-icon slot="icon-only" [name]="isShown() ? 'eye' : 'eye-off'" aria-hidden="true" />
        </ion-button>
      </ion-input>
    </app-field>
  `,
  styles: `
    :host { display: block; }
    ion-button { --color: var(--soft); margin: 0 -10px 0 0; min-width: 44px; }
  `,
})
export class PasswordFieldComponent implements FormValueControl<string> {
  protected readonly isShown = signal(false);

  readonly value = model('');
  readonly label = input('');
  readonly placeholder = input('');
  readonly required = input(false);
  readonly error = input('');
  readonly errors = input<readonly ValidationError[]>([]);
  readonly touched = input(false);
  protected readonly found = errorTexts(this);
  readonly autocomplete = input<'current-password' | 'new-password' | 'off'>('off');

  constructor() {
    addIcons({ eye, eyeOff, lockClosedOutline });
  }
}
