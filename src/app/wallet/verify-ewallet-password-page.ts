/*
 * Asks for the e-wallet password and hands it to whoever opened the dialog, without checking it
 * against anything. Button and keyboard both end in the form's submit event, which runs `answer`
 * and closes with an object holding the password. The close button closes with `false`, so the
 * opener can tell giving up from an answer.
 */
import { Component, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import close from 'ionicons/close.svg';
import walletOutline from 'ionicons/wallet-outline.svg';
import { Dialogs } from '../core/dialogs/dialogs';
import { PasswordFieldComponent } from '../core/forms/password-field';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { LabelNamePipe } from '../labels/label-name-pipe';

/** The e-wallet password, at the moment of a payment. Open it with `WalletPasswordService`. */
@Component({
  selector: 'app-verify-ewallet-password-page',
  imports: [IonButton, IonIcon, LabelNamePipe, PasswordFieldComponent],
  host: { role: 'main' },
  template: `
    <form novalidate (submit)="$event.preventDefault(); answer()">
      <div class="top">
        <ion-icon name="wallet-outline" aria-hidden="true" />
        <p>{{ 'admin.customers.customers.list.enterpassword.hint' | labelname }}</p>
        <ion-button fill="clear" [attr.aria-label]="'Close' | labelname" (click)="dialogs.close(false)"><ion-icon slot="icon-only" name="close" aria-hidden="true" /></ion-button>
      </div>
      <app-password-field [placeholder]="'admin.customers.customers.list.enterpassword.hint' | labelname" [(value)]="ewalletPassword" />
      <ion-button expand="block" type="submit" [disabled]="ewalletPassword().length < 4">{{ 'account.register.result.continue' | labelname }}</ion-button>
    </form>
  `,
  styles: `
    :host { display: block; overflow-y: auto; background: var(--surface); }
    form {
      display: grid;
      gap: var(--s4);
      max-width: 500px;
      margin: 0 auto;
      padding: var(--s2) var(--gutter) calc(var(--s4) + var(--ion-safe-area-bottom, 0px));
    }
    .top { display: flex; align-items: center; gap: var(--s3); }
    .top > ion-icon { flex: none; color: var(--action); font-size: 28px; }
    .top > p { flex: 1; min-width: 0; font: var(--t-title); }
    .top ion-button { --color: var(--soft); margin-inline-end: -12px; }
  `,
})
export class VerifyEwalletPasswordPage {
  protected readonly dialogs = inject(Dialogs);
  /**
   * Bound both ways to the password field, so the button's state follows each change. The text is
   * handed over as typed, with no trimming.
   */
  protected readonly ewalletPassword = signal('');

  /** Known to whoever opens the sheet; not shown. */
  readonly EwalletBalance = input<string | number>();

  constructor() {
    // Runs before the template is first drawn, which asks for these two drawings as `close` and
    // `wallet-outline`.
    addIcons({ close, walletOutline });
  }

  /** The keyboard's own key sends the form too. */
  protected answer(): void {
    // The same limit as on the button, written the other way round: "abc" does nothing, "abcd"
    // closes the dialog. It is repeated because a submit event need not come from a press on the
    // button, and the two limits have to change together.
    if (this.ewalletPassword().length > 3) void this.dialogs.close({ password: this.ewalletPassword() });
  }
}
