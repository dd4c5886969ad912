import { Component, inject, signal } from '@angular/core';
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
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { Navigator } from '../../core/navigation/navigator';
import { screenEntry } from '../../core/screen/screen-entry';
import { PaymentMethods } from '../../core/server/app-constants';
import { serverError } from '../../core/server/reply';
import { jsonText } from '../../core/state/json-text';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { CustomLoaderComponent } from '../../core/widgets/custom-loader';
import { addIcons, IonIcon } from '../../core/widgets/icons';
import { PostalAddressComponent } from '../../core/widgets/postal-address';
import { SectionTitleComponent } from '../../core/widgets/section-title';
import { StepsComponent } from '../../core/widgets/steps';
import { TotalsComponent } from '../../core/widgets/totals';
import { TryAgainComponent } from '../../core/widgets/try-again';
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
    AppHeaderComponent, CustomLoaderComponent, IonButton, IonContent, IonIcon, IonItem, IonList, LabelNamePipe, OrderItemComponent,
    OrderSectionComponent, PostalAddressComponent, SectionTitleComponent, StepsComponent, TotalsComponent, TryAgainComponent,
  ],
  templateUrl: './order-details-page.html',
  styleUrl: './order-details-page.scss',
})
export class OrderDetailsPage {
  private readonly files = inject(DownloadToDevice);
  private readonly feedback = inject(CommonUtilityService);
  private readonly history = inject(OrderHistoryService);
  private readonly navigator = inject(Navigator);

  protected readonly opened = this.navigator.state<OrderDetailsState>();
  protected readonly entry = screenEntry([LabelGroup.OrderAndAddress], { load: (run) => this.getOrderDetail(run) });
  protected readonly order = signal<OrderDetailRecord | undefined>(undefined);
  protected readonly bankTransfer = PaymentMethods.BankTransfer;
  protected readonly statuses = detailStatuses;
  protected readonly stepsOf = stepsOf;
  protected readonly summaryOf = summaryOf;

  constructor() {
    addIcons({ checkmarkCircle, chevronForward, closeCircle, downloadOutline, stopwatchOutline, timeOutline });
  }

  ionViewWillEnter(): void {
    if (this.opened.id) void this.entry.enter();
  }

  ionViewDidEnter(): void {
    if (!this.opened.id) void this.navigator.root('/order-list');
  }

  protected shpmentDetails(order: OrderDetailRecord, { Id }: ShipmentRow): void {
    const state: ShipmentState = { orderDetails: jsonText(order), shipmentId: jsonText(Id) };
    void this.navigator.forward('shipments', state);
  }

  protected placeOrderReturn({ Id }: OrderDetailRecord): void {
    void this.navigator.forward(`/order-return;id=${Id}`);
  }

  protected downloadPaymentProof(address: string): void {
    void this.files.download(address, { short: true });
  }

  private async getOrderDetail(run: AbortSignal): Promise<void> {
    if (this.order() || !this.opened.id) return;
    const reply = await this.history.getOrderDetail(this.opened.id);
    if (run.aborted) return;
    this.order.set(reply.ok ? reply.data.orderDetails?.[0] : undefined);
    if (!this.order()) this.feedback.showErrorToast(reply.ok ? serverError : reply.text);
  }
}
