import { Component, ElementRef, inject, input } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';
import calendarOutline from 'ionicons/calendar-outline.svg';
import caretDownSharp from 'ionicons/caret-down-sharp.svg';
import { busy } from '../feedback/busy';
import { FieldComponent } from '../widgets/field';
import { addIcons, IonIcon } from '../widgets/icons';

/** A field that is filled by choosing in a dialog: a tap anywhere on it calls `pick`. */
@Component({
  selector: 'app-picker-field',
  imports: [FieldComponent, IonIcon, IonInput],
  template: `
    <app-field [label]="label()" [required]="required()" [error]="error()" [hint]="hint()">
      <ion-input
        fill="outline"
        readonly
        aria-haspopup="dialog"
        [attr.aria-label]="label() || placeholder()"
        [placeholder]="placeholder() || label()"
        [value]="value()"
        (click)="open()"
        (keydown.enter)="$event.preventDefault(); open()"
      >
        <ion-icon slot="end" [name]="icon()" aria-hidden="true" />
      </ion-input>
    </app-field>
  `,
  styles: `
    :host { display: block; }
    ion-icon { font-size: 22px; color: var(--soft); }
    ion-icon[name='caret-down-sharp'] { font-size: 14px; }
  `,
})
export class PickerFieldComponent {
  private readonly picking = busy();

  readonly pick = input.required<() => Promise<void>>();
  /** The text of what was chosen. */
  readonly value = input('');
  readonly icon = input<'caret-down-sharp' | 'calendar-outline'>('caret-down-sharp');
  readonly label = input('');
  readonly placeholder = input('');
  readonly required = input(false);
  readonly error = input('');
  readonly hint = input('');

  constructor() {
    addIcons({ calendarOutline, caretDownSharp });
    // On iPhones Ionic moves a focused field out of the keyboard's way, and so from under the finger. No keyboard comes here.
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    element.addEventListener('focusin', (event) => event.stopPropagation(), { capture: true });
  }

  /** One tap can arrive twice, from the icon and from the input that it belongs to. */
  protected async open(): Promise<void> {
    await this.picking.during(this.pick());
  }
}
