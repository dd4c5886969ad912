import { Component, computed, input, model } from '@angular/core';
import type { FormValueControl, ValidationError } from '@angular/forms/signals';
import type { AutocompleteTypes } from '@ionic/core';
import { IonInput } from '@ionic/angular/ion-input';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { FieldComponent } from '../widgets/field';
import { errorTexts } from './error-texts';
import { pasteWhole } from './paste-whole';

/**
 * A line of text, or several with `rows`. Star, length and errors come from the form's rules. A field with a rule `readonly`, or one
 * that has only a `[value]` and `[readonly]`, shows what cannot be changed here.
 */
@Component({
  selector: 'app-text-field',
  imports: [FieldComponent, IonInput, IonTextarea],
  template: `
    <app-field [label]="label()" [required]="required()" [error]="error() || found()" [hint]="hint()" [count]="count()">
      @if (rows(); as rows) {
        <ion-textarea
          fill="outline"
          autocapitalize="sentences"
          [rows]="rows"
          [maxlength]="maxLength()"
          [class.given]="readonly()"
          [readonly]="readonly()"
          [attr.aria-label]="label() || placeholder()"
          [placeholder]="placeholder() || label()"
          [value]="value()"
          (ionInput)="value.set($event.detail.value ?? '')"
        />
      } @else {
        <ion-input
          fill="outline"
          [type]="type()"
          [inputmode]="type() === 'number' ? 'decimal' : undefined"
          [autocomplete]="autocomplete()"
          [maxlength]="maxLength()"
          [class.given]="readonly()"
          [readonly]="readonly()"
          [attr.aria-label]="label() || placeholder()"
          [placeholder]="placeholder() || label()"
          [value]="value()"
          (ionInput)="value.set($event.detail.value ?? '')"
          (focusin)="selectZero($event)"
          (click)="selectZero($event)"
          (paste)="pasteWhole($event)"
        >
          <ng-content />
        </ion-input>
      }
    </app-field>
  `,
  styles: `
    :host { display: block; }
    .given[fill] { --background: var(--sunk); }
  `,
})
export class TextFieldComponent implements FormValueControl<string> {
  readonly value = model('');
  readonly label = input('');
  readonly placeholder = input('');
  /** Decides which keyboard a phone shows. Numbers are texts too. */
  readonly type = input<'text' | 'email' | 'tel' | 'number'>('text');
  readonly rows = input<number>();
  /** Tells how many signs are left, in place of those typed. */
  readonly countsDown = input(false);
  readonly autocomplete = input<AutocompleteTypes>('off');
  readonly required = input(false);
  readonly readonly = input(false);
  readonly maxLength = input<number>();
  readonly hint = input('');
  readonly error = input('');
  readonly errors = input<readonly ValidationError[]>([]);
  readonly touched = input(false);
  protected readonly found = errorTexts(this);
  protected readonly pasteWhole = pasteWhole;

  protected readonly count = computed(() => {
    const longest = this.maxLength();
    if (!this.rows() || !longest) return '';
    const typed = this.value().length;
    return `${this.countsDown() ? longest - typed : typed} / ${longest}`;
  });

  /** A zero that stands there is typed over. A tap sets the cursor after the focus has come, so that it selects once more. */
  protected selectZero({ target }: Event): void {
    if (this.type() === 'number' && target instanceof HTMLInputElement && target.value === '0') target.select();
  }
}
