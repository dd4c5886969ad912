import { type AfterContentInit, Component, ElementRef, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { alertCircle } from 'ionicons/icons';

let fields = 0;

/** One of Ionic's controls with its label above and its error or hint below. The label also names the control. */
@Component({
  selector: 'app-field',
  imports: [IonIcon],
  host: { '[class.field-bad]': '!!error()' },
  template: `
    @if (label()) {
      <p class="label">
        {{ label() }}
        @if (required()) {
          <b aria-hidden="true">*</b>
        }
      </p>
    }
    <ng-content />
    @if (error()) {
      <p class="error" role="alert" [id]="textId"><ion-icon name="alert-circle" aria-hidden="true" />{{ error() }}</p>
    } @else if (hint()) {
      <p class="hint" [id]="textId">{{ hint() }}</p>
    }
  `,
  styles: `
    :host { display: block; }
    .label { margin-bottom: 6px; font: var(--t-small); font-weight: 600; }
    b { color: var(--bad); }
    .error, .hint { margin-top: 6px; font: var(--t-small); color: var(--soft); }
    .error { display: flex; gap: 6px; color: var(--bad); }
    ion-icon { flex: none; margin-top: 1px; font-size: 18px; }
  `,
})
export class FieldComponent implements AfterContentInit {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly textId = `field-text-${++fields}`;

  readonly label = input('');
  readonly required = input(false);
  readonly error = input('');
  readonly hint = input('');

  constructor() {
    addIcons({ alertCircle });
  }

  /** Ionic hands these on to the native control when it draws itself, a moment later. */
  ngAfterContentInit(): void {
    const control = this.element.querySelector('ion-input, ion-textarea, ion-select');
    if (this.label() && !control?.hasAttribute('aria-label')) control?.setAttribute('aria-label', this.label());
    control?.setAttribute('aria-describedby', this.textId);
  }
}
