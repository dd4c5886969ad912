/*
 * Shows one order, found by the id in the navigation state, and leads on to its shipments, a
 * return request or the download of its payment proof. The entry asks the history service for the
 * order and holds it; the handlers get the order or its parts from the template and pass on what
 * the next screen needs. Opened without an id, the page goes to the order list instead.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import checkmarkCircle from 'ionicons/checkmark-circle.svg';
import chevronForward from 'ionicons/chevron-forward.svg';
import closeCircle from 'ionicons/close-circle.svg';
import downloadOutline from 'ionicons/download-outline.svg';
import stopwatchOutline from 'ionicons/stopwatch-outline.svg';
import timeOutline from 'ionicons/time-outline.svg';
import { DownloadToDevice } from '../../core/device/download-to-device';
import { Navigator } from '../../core/navigation/navigator';
import { screenEntry } from '../../core/screen/screen-entry';
import { WaitingComponent } from '../../core/screen/waiting';
import { PaymentMethods } from '../../core/server/app-constants';
import { found, type Outcome, success } from '../../core/server/reply';
import { jsonText } from '../../core/state/json-text';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { addIcons, IonIcon } from '../../core/widgets/icons';
import { PostalAddressComponent } from '../../core/widgets/postal-address';
import { SectionTitleComponent } from '../../core/widgets/section-title';
import { StepsComponent } from '../../core/widgets/steps';
import { TotalsComponent } from '../../core/widgets/totals';
import { LabelGroup } from '../../labels/label-group';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { OrderHistoryService } from './order-history-service';
import type { OrderDetailRecord, OrderDetailsState, ShipmentRow, ShipmentState } from './order-history-types';
import { OrderItemComponent } from './order-item';
import { OrderSectionComponent } from './order-section';
import { detailStatuses } from './order-status';
import { stepsOf, summaryOf } from './order-summary';

/** All about one order. It loads once; what it leads to comes back to it as it was. */
@Component({
  selector: 'app-order-details',
  imports: [
    AppHeaderComponent, IonButton, IonContent, IonIcon, IonItem, IonList, LabelNamePipe, OrderItemComponent, OrderSectionComponent,
    PostalAddressComponent, SectionTitleComponent, StepsComponent, TotalsComponent, WaitingComponent,
  ],
  templateUrl: './order-details-page.html',
  styleUrl: './order-details-page.scss',
})
export class OrderDetailsPage {
  private readonly files = inject(DownloadToDevice);
  private readonly history = inject(OrderHistoryService);
  private readonly navigator = inject(Navigator);

  /**
   * Read once while the page is built; both the loading and the check on entering depend on its
   * id.
   */
  protected readonly opened = this.navigator.state<OrderDetailsState>();
  /**
   * The condition gives the id itself, so a missing one holds the loading back.
   */
  protected readonly entry = screenEntry([LabelGroup.OrderAndAddress], { when: () => this.opened.id, once: true, load: () => this.load() });
  protected readonly bankTransfer = PaymentMethods.BankTransfer;
  /**
   * This table and the two functions below are imports, which a template can reach only through
   * fields of the class.
   */
  protected readonly statuses = detailStatuses;
  protected readonly stepsOf = stepsOf;
  protected readonly summaryOf = summaryOf;

  constructor() {
    addIcons({ checkmarkCircle, chevronForward, closeCircle, downloadOutline, stopwatchOutline, timeOutline });
  }

  ionViewDidEnter(): void {
    // Without an id there is nothing to load, and the page would wait without end. Ionic calls
    // this hook after the page has been entered, so the move starts once the transition is over.
    if (!this.opened.id) void this.navigator.root('/order-list');
  }

  protected shpmentDetails(order: OrderDetailRecord, { Id }: ShipmentRow): void {
    // Both values travel as JSON text, the form that the shipment state asks for. The order goes
    // along whole, so the next screen has it at hand.
    const state: ShipmentState = { orderDetails: jsonText(order), shipmentId: jsonText(Id) };
    void this.navigator.forward('shipments', state);
  }

  protected placeOrderReturn({ Id }: OrderDetailRecord): void {
    // The id goes into the path as a matrix parameter, not into the state: order 57 opens
    // /order-return;id=57, and the return page reads it from its route.
    void this.navigator.forward(`/order-return;id=${Id}`);
  }

  protected downloadPaymentProof(address: string): void {
    // The download expects a function that fetches an address. This one is known already, so it is
    // wrapped as a request that succeeds at once.
    void this.files.downloadDocument(async () => success(address), { short: true });
  }

  private async load(): Promise<Outcome<OrderDetailRecord>> {
    // The empty fallback satisfies the type; the entry's condition keeps the load from running
    // without an id.
    const reply = await this.history.getOrderDetail(this.opened.id ?? '');
    // The server answers with a list even for one order. Only its first record counts, and a
    // missing or empty list hands undefined to the check.
    return reply.ok ? found(reply.data.orderDetails?.[0]) : reply;
  }
}
