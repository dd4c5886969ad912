/*
 * Reports a placed order in a popup and, if there is a receipt, uploads it under the number the
 * server gave that order. The upload ends in a popup of its own, for success as for failure. A
 * failed receipt does not undo the order, which is why the standard failure text says that the
 * order stands.
 */
import { inject, Service } from '@angular/core';
import type { ChosenFile } from '../core/device/chosen-file';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { PopupKind } from '../core/state/enums';
import { ResultPopup } from '../core/widgets/result-popup';
import { LabelService } from '../labels/label-service';
import { ownTexts } from '../labels/own-texts';
import type { EpinRequestModel } from './epin-records';
import type { Placement } from './epin-replies';
import { EpinService } from './epin-service';

/** Tells members that their order is placed, wherever they are by then, and sends its receipt. */
@Service()
export class OrderOutcome {
  private readonly epin = inject(EpinService);
  private readonly feedback = inject(CommonUtilityService);
  private readonly labels = inject(LabelService);
  private readonly popup = inject(ResultPopup);
  private readonly text = ownTexts({
    'epin.order.receipt.lost': 'Your order has been placed, but your receipt did not arrive.',
    'Admin.Epin.RequestSendSuccessfully': 'Your receipt has been sent.',
  });

  /** Ends once the member has read all of it. */
  async tell({ ResponseNo, SuccessMsg }: Placement, order: EpinRequestModel, receipt: ChosenFile | null): Promise<void> {
    // Both start at once, so the upload does not wait for the member to close the success message.
    // Without a receipt the second entry is null, which counts as done.
    await Promise.all([this.popup.show(PopupKind.Success, SuccessMsg), receipt && this.sendReceipt(ResponseNo, receipt, order)]);
  }

  /** It belongs to this order alone: without a number it stays here. */
  private async sendReceipt(requestNo: string, receipt: ChosenFile, order: EpinRequestModel): Promise<void> {
    const lost = this.text('epin.order.receipt.lost');
    if (!requestNo) return this.popup.show(PopupKind.Failure, lost);
    const outcome = await this.feedback.during(this.labels.getLanguageResoureString('app.setting.loadingpleasewait'), () =>
      this.epin.uploadReceipt(requestNo, receipt, order),
    );
    // A refusal carries the server's reason; without an answer there is none, so the page's own
    // text serves.
    if (!outcome.ok) return this.popup.show(PopupKind.Failure, outcome.refused ? outcome.text : lost);
    const { done, message, error } = outcome.data;
    // The request itself can succeed while its reply says that the receipt was not taken; an empty
    // error then falls back to the same text.
    if (!done) return this.popup.show(PopupKind.Failure, error || lost);
    await this.popup.show(PopupKind.Success, `${this.text('Admin.Epin.RequestSendSuccessfully')} ${message}`);
  }
}
