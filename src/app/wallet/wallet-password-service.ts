import { inject, Service } from '@angular/core';
import { Dialogs } from '../core/dialogs/dialogs';
import { LabelService } from '../labels/label-service';

/** Asks for the e-wallet password when something is paid. Whether it is right, the server says to the payment. */
@Service()
export class WalletPasswordService {
  private readonly dialogs = inject(Dialogs);
  private readonly labels = inject(LabelService);

  /** What was typed; false when the member closed the sheet without it, undefined when the sheet went for another reason. */
  async ask(EwalletBalance: string | number | undefined): Promise<{ password: string } | false | undefined> {
    const sheet = import('./verify-ewallet-password-page').then((file) => file.VerifyEwalletPasswordPage);
    return this.dialogs.open(sheet, { EwalletBalance }, {
      cssClass: 'verify-ewallet-password',
      breakpoints: [0, 1],
      initialBreakpoint: 1,
      handle: false,
      backdropDismiss: false,
      // What it is for: the field within has the name that shows.
      htmlAttributes: { 'aria-label': this.labels.getLanguageResoureString('admin.common.processpayment') },
    });
  }
}
