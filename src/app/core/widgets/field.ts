import { type AfterContentInit, Component, effect, ElementRef, inject, input, signal } from '@angular/core';
import alertCircle from 'ionicons/alert-circle.svg';
import { addIcons, IonIcon } from './icons';

/** Ionic passes on what it finds when it first draws a control; an input may have been drawn by then. */
type Control = HTMLElement & { getInputElement?: () => Promise<HTMLElement> };

let fields = 0;

/** One of Ionic's controls with its label above, its error and its hint below. The label also names the control. */
@Component({
  selector: 'app-field',
  imports: [IonIcon],
  host: {
    '[class.field-bad]': '!!error()',
    // A refused form leads here: its error is read, and the next Tab is in its control.
    '[attr.role]': "error() ? 'group' : null",
    '[attr.tabindex]': 'error() ? -1 : null',
    '[attr.aria-describedby]': 'error() ? textId : null',
  },
  template: `
    @if (label()) {
      <p class="label">
        {{ label() }}@if (required()) {<b aria-hidden="true">&nbsp;*</b>}
      </p>
    }
    <ng-content />
    <div class="foot">
      <div [id]="textId">
        @if (error()) {
          <p class="error" role="alert"><ion-icon name="alert-circle" aria-hidden="true" />{{ error() }}</p>
        }
        @if (hint() && !error().includes(hint())) {
          <p class="hint">{{ hint() }}</p>
        }
      </div>
      @if (count()) {
        <p class="count">{{ count() }}</p>
      }
    </div>
  `,
  styles: `
    :host { display: block; }
    .label { margin-bottom: 6px; font: var(--t-small); font-weight: 600; }
    b { color: var(--bad); }
    .foot { display: flex; gap: var(--s3); font: var(--t-small); color: var(--soft); }
    .foot p { margin-top: 6px; }
    .error { display: flex; gap: 6px; color: var(--bad); white-space: pre-line; }
    .count { flex: none; margin-inline-start: auto; }
    ion-icon { flex: none; margin-top: 1px; font-size: 18px; }
  `,
})
export class FieldComponent implements AfterContentInit {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly native = signal<HTMLElement | undefined>(undefined);
  protected readonly textId = `field-text-${++fields}`;

  readonly label = input('');
  readonly required = input(false);
  /** Several errors stand on a line each. */
  readonly error = input('');
  /** Says how to fill the field in, so it stays beside an error, unless that says the same. */
  readonly hint = input('');
  /** How much is typed, at the end of the same line. */
  readonly count = input('');

  constructor() {
    addIcons({ alertCircle });
    effect(() => this.native()?.setAttribute('aria-required', String(this.required())));
    effect(() => this.native()?.setAttribute('aria-invalid', String(!!this.error())));
  }

  ngAfterContentInit(): void {
    const control = this.element.querySelector<Control>('ion-input, ion-textarea');
    if (!control) return;
    this.describe(control);
    void control.getInputElement?.().then((native) => {
      this.describe(native);
      this.native.set(native);
    });
  }

  private describe(control: HTMLElement): void {
    if (this.label() && !control.hasAttribute('aria-label')) control.setAttribute('aria-label', this.label());
    control.setAttribute('aria-describedby', this.textId);
  }
}
