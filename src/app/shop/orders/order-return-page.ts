/*
 * Collects what a member wants to send back from one order and submits it as a return request. The
 * order id comes from the route; loading with it fills the reasons and actions and sets one
 * quantity per item. Submitting validates the form, sends it through the trail and ends in a
 * popup, a message of the trail or a toast, depending on how the reply turned out. A page opened
 * without an id goes to the order list.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { form, FormField, required, submit } from '@angular/forms/signals';
import { ActivatedRoute } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { ChoiceFieldComponent, type Option } from '../../core/forms/choice-field';
import { errorScroll } from '../../core/forms/error-scroll';
import { TextFieldComponent } from '../../core/forms/text-field';
import { Navigator } from '../../core/navigation/navigator';
import { paymentTrail } from '../../core/payment/payment-trail';
import { onTop } from '../../core/screen/on-top';
import { screenEntry } from '../../core/screen/screen-entry';
import { WaitingComponent } from '../../core/screen/waiting';
import type { Choice } from '../../core/server/records/address-records';
import type { Outcome, Verdict } from '../../core/server/reply';
import { PopupKind } from '../../core/state/enums';
import { ActionsComponent } from '../../core/widgets/actions';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../../core/widgets/button-spinner';
import { ResultPopup } from '../../core/widgets/result-popup';
import { SectionTitleComponent } from '../../core/widgets/section-title';
import { LabelGroup } from '../../labels/label-group';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { ownTexts } from '../../labels/own-texts';
import { OrderHistoryService } from './order-history-service';
import type { ReturnItem, ReturnOption, ReturnRequestDetail } from './order-history-types';

/** Asks the company to take back items of an order. */
@Component({
  selector: 'app-order-return',
  imports: [
    ActionsComponent, AppHeaderComponent, ButtonSpinnerComponent, ChoiceFieldComponent, FormField, IonButton, IonContent, LabelNamePipe,
    SectionTitleComponent, TextFieldComponent, WaitingComponent,
  ],
  templateUrl: './order-return-page.html',
  styles: `
    .name { font: var(--t-strong); overflow-wrap: anywhere; }
    .price { margin-bottom: var(--s4); font: var(--t-small); color: var(--soft); }
  `,
})
export class OrderReturnPage {
  private readonly feedback = inject(CommonUtilityService);
  private readonly history = inject(OrderHistoryService);
  private readonly isOnTop = onTop();
  private readonly navigator = inject(Navigator);
  private readonly popup = inject(ResultPopup);
  private readonly text = ownTexts({
    'orderreturn.popupmsg.returnrequest': 'Your return request has been sent.',
    'orderreturn.errormsg.transactionfailled': 'Your return request could not be sent.',
  });
  /**
   * A return moves no money here, but it shares the payment trail for the sending and for a reply
   * that leaves the result open. The outcome names the list of returns, where a request can be
   * looked up.
   */
  private readonly trail = paymentTrail({ title: 'account.customerreturnrequests', steps: ['/order-return'], outcome: '/return-order-history' });
  private readonly showFirstError = errorScroll();

  /**
   * The snapshot is enough, since the id is read once while the page is built. The order details
   * page puts it into the path as a matrix parameter.
   */
  protected readonly orderId: string = inject(ActivatedRoute).snapshot.params['id'] ?? '';
  protected readonly entry = screenEntry([LabelGroup.OrderAndAddress], { when: () => this.orderId, once: true, load: () => this.load() });
  /**
   * Empty until the entry has data, then worked out again from the reply; the same goes for the
   * actions.
   */
  protected readonly reasons = computed(() => choicesOf(this.entry.data()?.AvailableReturnReasons));
  protected readonly actions = computed(() => choicesOf(this.entry.data()?.AvailableReturnActions));

  /** A quantity names its item: "57_3". */
  protected readonly fields = form(signal({ quantities: [] as string[], reason: '', action: '', comment: '' }), (path) => {
    // Sending needs a reason; the action and the comment may stay empty.
    required(path.reason, { message: 'Please select Return reason' });
  });

  ionViewDidEnter(): void {
    if (!this.orderId) void this.navigator.root('/order-list');
  }

  /** None is called so in words. */
  protected quantitiesOf({ Id, Quantity }: ReturnItem): Option[] {
    // The first choice stands for 1, as position 0 gives at + 1. Item 57 with a quantity of 3
    // offers 57_1, 57_2 and 57_3; a quantity of 0 adds nothing to the choice of none.
    const some = Array.from({ length: Quantity }, (_, at) => ({ Value: `${Id}_${at + 1}`, Text: String(at + 1) }));
    // Carries a label key where the others carry a text, because its words have to be translated.
    return [{ Value: `${Id}_0`, label: 'orderreturn.label.selectQuantity' }, ...some];
  }

  protected Returnrequest(): void {
    // The action runs only when the form is valid; otherwise the page scrolls to the first error
    // and nothing is sent.
    void submit(this.fields, { action: () => this.trail.pay(() => this.send()), onInvalid: this.showFirstError });
  }

  /** What was never touched is left out. */
  private async send(): Promise<void> {
    // Items left at none stay in the list and go out too, for example as 57_0, so the server gets
    // one entry for each item.
    const { quantities, reason, action, comment } = this.fields().value();
    const reply = await this.history.postReturnRequest({
      ReturnRequestReasonId: String(reason),
      ReturnRequestActionId: action ? String(action) : undefined,
      AvailableQuntity: quantities,
      Remark: this.fields.comment().dirty() ? comment : undefined,
      OrderId: this.orderId,
    });
    // Three endings: a reply with a verdict is shown in a popup; an unsure one goes to the trail,
    // as the request may have arrived; any other failure gives a toast and leaves the form open
    // with its values.
    if (reply.ok) await this.finish(reply.data);
    else if (reply.unsure) await this.trail.tell({ message: reply.text });
    else this.feedback.showErrorToast(reply.text);
  }

  /**
   * An ok reply only means that the server answered; done tells whether it took the request. On a
   * refusal its own error text is shown, and the page's text stands in when that is empty.
   */
  private async finish({ done, error }: Verdict): Promise<void> {
    if (done) await this.popup.show(PopupKind.Success, this.text('orderreturn.popupmsg.returnrequest'));
    else await this.popup.show(PopupKind.Failure, error || this.text('orderreturn.errormsg.transactionfailled'));
    // The popup is awaited first, and the member may be elsewhere by then, so the page moves on
    // only while it is on top. This happens after a refusal as well.
    if (this.isOnTop()) await this.navigator.root('/order-list');
  }

  private async load(): Promise<Outcome<ReturnRequestDetail>> {
    const reply = await this.history.getReturnRequestDetail(this.orderId);
    // The quantities have to be set before the reply is returned, so that each item has its value
    // when the entry shows the data. Items 57 and 58 give 57_0 and 58_0, in the order of the
    // items; a reply without items gives an empty list.
    if (reply.ok) this.fields.quantities().value.set((reply.data.Items ?? []).map(({ Id }) => `${Id}_0`));
    return reply;
  }
}

/**
 * Ids become text, as the choices hold text values: an Id of 4 gives the Value "4". A missing list
 * gives no choices. Standing below the class is fine, because the computed fields call it only
 * once the module has been loaded.
 */
const choicesOf = (options: ReturnOption[] | null | undefined): Choice[] => (options ?? []).map(({ Id, Name }) => ({ Value: String(Id), Text: Name }));
