/*
 * Shows one shipment of an order: address, shipping method, tracking number, dates and products,
 * with a button for the invoice. The order comes whole in the navigation state, while products,
 * dates and the invoice record come from the shipment details that the screen entry loads. The
 * dates pass through `stepsOf`, which leaves out those that are not there. Without an order the
 * page goes back to the order list.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { DownloadToDevice } from '../../core/device/download-to-device';
import { Navigator } from '../../core/navigation/navigator';
import { screenEntry } from '../../core/screen/screen-entry';
import { WaitingComponent } from '../../core/screen/waiting';
import { fromJsonText } from '../../core/state/json-text';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { PostalAddressComponent } from '../../core/widgets/postal-address';
import { SectionTitleComponent } from '../../core/widgets/section-title';
import { StepsComponent } from '../../core/widgets/steps';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { OrderHistoryService } from './order-history-service';
import type { ShipmentState } from './order-history-types';
import { OrderItemComponent } from './order-item';
import { OrderSectionComponent } from './order-section';
import { stepsOf } from './order-summary';

/** One parcel of an order, and its invoice. */
@Component({
  selector: 'app-shipments',
  imports: [
    AppHeaderComponent, IonContent, LabelNamePipe, OrderItemComponent, OrderSectionComponent, PostalAddressComponent, SectionTitleComponent,
    StepsComponent, WaitingComponent,
  ],
  template: `
    <app-app-header
      [titleText]="'Shipment #' + id"
      [toShowTitle]="entry.labelled()"
      [backButton]="true"
      [toInvoiceDownloadButton]="true"
      (downloadInvoice)="orderDownloadInvoice()"
    />
    <ion-content>
      @if (entry.data(); as shipment) {
        @if (order; as order) {
          <app-section-title>{{ 'Order.ShippingAddress' | labelname }}</app-section-title>
          <app-postal-address class="band" [address]="order.ShippingAddress" />
          <app-section-title>{{ 'order.label.shipment' | labelname }}</app-section-title>
          <section class="band stack">
            <p><b>{{ 'order.label.shipmentID' | labelname }}: {{ id }}</b></p>
            @if (order.ShippingMethod) {
              <p>{{ 'admin.configuration.shipping.methods' | labelname }}: {{ order.ShippingMethod }}</p>
            }
            @if (trackingNumber) {
              <p>{{ 'order.label.trackingnumber' | labelname }}: {{ trackingNumber }}</p>
            }
            <app-steps [steps]="steps()" />
          </section>
        }
        <app-order-section name="Shipped Product(s)" [detail]="(shipment.Items?.length ?? 0) + ' ' + ('Order.Item(s)' | labelname)">
          @for (item of shipment.Items; track $index) {
            <app-order-item [item]="{ ...item, Quantity: item.QuantityOrdered }" />
          }
        </app-order-section>
      } @else {
        <app-waiting [entry]="entry" />
      }
    </ion-content>
  `,
  styles: `app-steps { padding-top: var(--s2); }`,
})
export class ShipmentsPage {
  private readonly files = inject(DownloadToDevice);
  private readonly history = inject(OrderHistoryService);
  private readonly navigator = inject(Navigator);
  /**
   * Fields are set from top to bottom, so this has to stand below the navigator and above
   * everything that reads the state.
   */
  private readonly opened = this.navigator.state<ShipmentState>();

  protected readonly id = this.opened.shipmentId ? fromJsonText(this.opened.shipmentId) : 0;
  /**
   * Stays undefined when the state holds no order. Loading, the invoice and the check on entering
   * all depend on it.
   */
  protected readonly order = this.opened.orderDetails && fromJsonText(this.opened.orderDetails);
  /**
   * Taken from the order's own list of shipments and not from the loaded details, so it is known
   * before the reply. It is undefined when no shipment has this id, and the template then leaves
   * the line out.
   */
  protected readonly trackingNumber = this.order?.Shipments?.find(({ Id }) => Id === this.id)?.TrackingNumber;
  protected readonly entry = screenEntry([], {
    when: () => this.order,
    once: true,
    refusal: 'alert',
    // The type of `order` allows undefined here, hence the 0; `when` makes loading depend on an
    // order.
    load: () => this.history.getShipmentDetails(this.id, this.order?.Id ?? 0),
  });
  /** There is a date once its text has a slash. */
  protected readonly steps = computed(() => {
    // Until the details are loaded all four are undefined, which gives an empty list of steps.
    const { ShippedDate, ShippedDateUtc, DeliveryDate, DeliveryDateUtc } = this.entry.data() ?? {};
    // The display text decides whether there is a date, and the UTC field supplies it. With a
    // `ShippedDate` of '5/12/2026' the step shows `ShippedDateUtc`; a text without a slash becomes
    // null, and `stepsOf` drops the step.
    return stepsOf({
      ShippedDate: ShippedDate?.includes('/') ? ShippedDateUtc : null,
      DeliveryDate: DeliveryDate?.includes('/') ? DeliveryDateUtc : null,
    });
  });

  /**
   * There is nothing to show without an order, so the order list becomes the root.
   */
  ionViewDidEnter(): void {
    if (!this.order) void this.navigator.root('/order-list');
  }

  protected orderDownloadInvoice(): void {
    // The invoice is asked for with the first entry of the loaded customer orders. Before the
    // details are there, or when that list is empty, a press on the button does nothing.
    const [order, invoice] = [this.order, this.entry.data()?.CustomerOrderList?.[0]];
    if (!invoice || !order) return;
    // The request is handed over as a function, so the download helper makes the call itself.
    void this.files.downloadDocument(() => this.history.OrderInvoiceDownloadPFDDocument(order.Id, invoice), { short: true, header: 'Error' });
  }
}
