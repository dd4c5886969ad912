/*
 * Lists the member's subscriptions page by page as cards, and opens those that are not cancelled
 * in the form. The screen entry renews the paged list, which gets each page through `load()`. A
 * cancellation made elsewhere is heard through the service and renews the list as well. Editing
 * hands the form two things: the fields it shows, and the whole row for a later cancellation.
 */
import { Component, inject } from '@angular/core';
import createOutline from 'ionicons/create-outline.svg';
import { exactMoney } from '../core/forms/exact';
import { Navigator } from '../core/navigation/navigator';
import { PagedList, type Place } from '../core/report/paged-list';
import { ReportComponent, ReportRow } from '../core/report/report';
import { screenEntry } from '../core/screen/screen-entry';
import { success, toNumber } from '../core/server/reply';
import { OrderState } from '../core/state/enums';
import { Values } from '../core/state/values';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { PictureDirective } from '../core/widgets/picture';
import { RecordCardComponent, type RecordRow } from '../core/widgets/record-card';
import { StatusChipComponent } from '../core/widgets/status-chip';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { ownTexts } from '../labels/own-texts';
import { SubscriptionService } from './subscription-service';
import type { SubscriptionEditState, SubscriptionHistoryRow } from './subscription-types';
import { storedType } from './week-days';

/**
 * Every state but cancelled counts as active. `Number` lets a state that comes as text compare
 * equal to the enum.
 */
const isActive = ({ StatusId }: SubscriptionHistoryRow) => Number(StatusId) !== OrderState.Cancelled;

/** The member's subscriptions. Those that run can be changed. */
@Component({
  selector: 'app-subscription-history',
  imports: [AppHeaderComponent, IonIcon, LabelNamePipe, PictureDirective, RecordCardComponent, ReportComponent, ReportRow, StatusChipComponent],
  template: `
    <app-app-header titleText="Dashboard.Title.MySubscriptions" [toShowTitle]="entry.labelled()" [menuButton]="true" />
    <app-report [counts]="false">
      <app-record-card *reportRow="let subscription of subscriptions" [record]="subscription" [rows]="rows">
        <div head>
          <img [appPicture]="subscription.PictureModel?.ImageUrl" instead="assets/image-placeholder.svg" width="56" height="56" alt="" />
          {{ subscription.Product?.Name }}
        </div>
        @let active = isActive(subscription);
        <app-status-chip end [tone]="active ? 'good' : 'off'">{{ (active ? 'subscription.active' : 'subscription.cancelled') | labelname }}</app-status-chip>
        @if (active) {
          <button type="button" class="link" [attr.aria-label]="text('subscription.edit') + ' ' + (subscription.Product?.Name ?? '')" (click)="editSubscription(subscription)">
            <ion-icon name="create-outline" aria-hidden="true" />{{ text('subscription.edit') }}
          </button>
        }
      </app-record-card>
    </app-report>
  `,
  styles: `
    [head] { display: flex; align-items: center; gap: var(--s3); }
    img { flex: none; border-radius: var(--r-tag); background: var(--picture); object-fit: contain; }
    button { gap: var(--s2); margin-bottom: calc(-1 * var(--s3)); padding: 0; border: 0; background: none; }
  `,
})
export class SubscriptionHistoryPage {
  private readonly navigator = inject(Navigator);
  private readonly service = inject(SubscriptionService);
  private readonly values = inject(Values);

  /**
   * The list passes in the place it wants, and `load()` uses the page of it.
   */
  protected readonly subscriptions = new PagedList<SubscriptionHistoryRow>((place) => this.load(place));
  protected readonly entry = screenEntry([LabelGroup.subscriptionHistoryLabel], { load: () => this.subscriptions.renew() });
  /**
   * Put on the class for the template, which picks the chip and the edit button by it. The rows
   * below use the function directly.
   */
  protected readonly isActive = isActive;
  protected readonly text = ownTexts({ 'subscription.edit': 'Edit' });
  /**
   * `text` is either the name of a field or a function of the row. `when` leaves a row out for
   * subscriptions it does not suit.
   */
  protected readonly rows: RecordRow<SubscriptionHistoryRow>[] = [
    { label: 'subscription.history.subscription.type', text: ({ DaysSelected }) => storedType(DaysSelected) },
    { label: 'admin.catalog.products.associatedproducts.fields.quantity', text: 'Quantity' },
    { label: 'subscription.sub.total', text: 'SubtotalInclTaxString' },
    { label: 'subscription.delivery.charges', text: 'DeliveryInclTaxString', when: isActive },
    {
      label: 'subscription.service.charges',
      // The other amounts come as finished text. This one is a number, so the currency symbol is
      // added when the row is written.
      text: ({ ServiceChargesInclTax }) => exactMoney(ServiceChargesInclTax, this.values.selectedCurrency.Symbol),
      // A charge of 0 gets no row.
      when: (row) => toNumber(row.ServiceChargesInclTax) > 0,
    },
    { label: 'admin.customers.customers.fields.totalamt', text: 'TotalString' },
    { label: 'subscription.date.starts.from', text: 'StartDateString' },
    { label: 'subscription.noOfDeliveries', text: 'NoOfDeliveries' },
  ];

  constructor() {
    addIcons({ createOutline });
    // The form publishes this after a cancellation, also when the answer was unsure. This page may
    // still exist then, with the subscription shown as active.
    this.service.cancelled.listen(() => void this.subscriptions.renew());
  }

  /**
   * Builds the navigation state that `openedForm` recognises by `isEdite`.
   */
  protected editSubscription(row: SubscriptionHistoryRow): void {
    const { Product, PictureModel, ShippingAddress } = row;
    // A row without a product leaves these undefined, and the form then falls back to an empty
    // name.
    const { Name, Price, OldPrice, PriceString, OldPriceString } = Product ?? {};
    // Missing or zero values become 1 piece and 2 deliveries, the same as the form's start for a
    // new subscription. 2 is also the smallest number of deliveries it offers.
    const [Quantity, NoOfDeliveries] = [toNumber(row.Quantity) || 1, toNumber(row.NoOfDeliveries) || 2];
    const { ProductId, DaysSelected, StartDate, EndDate, PaymentMethodSystemName, Guid } = row;
    // `subDataForCancel` is the untouched row. The form needs it to cancel the subscription as
    // stored, and to take its total and address id for the review.
    const state: SubscriptionEditState = {
      showBack: true,
      isEdite: true,
      subscriptionData: {
        ...{ Name, Price, OldPrice, PriceString, OldPriceString },
        ...{ Quantity, ProductId, NoOfDeliveries, DaysSelected, StartDate, EndDate, PaymentMethodSystemName, Guid },
        ImageUrl: PictureModel?.ImageUrl ?? null,
      },
      ShippingAddress,
      subDataForCancel: row,
    };
    void this.navigator.forward('/subscription-page', state);
  }

  private async load({ page }: Place) {
    const reply = await this.service.getSubscriptionHistory(page, this.values.recordPerPageCount);
    // The rows may be undefined when a successful reply has no data. A failure is handed to the
    // list unchanged.
    return reply.ok ? success({ rows: reply.data?.CustomerSubscriptionModelList }) : reply;
  }
}
