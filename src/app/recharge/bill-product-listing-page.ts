/*
 * Lists the products of one bill provider and takes the chosen one on to the bill information
 * page. What it shows comes from the navigation state, so the page itself asks no server for
 * products. The screen's entry fills the list from that state, and a choice builds the next state
 * out of the product, the provider and the currency. Without a provider there is nothing to choose
 * from, and the page leaves again once it has been entered.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Navigator } from '../core/navigation/navigator';
import { screenEntry } from '../core/screen/screen-entry';
import { success } from '../core/server/reply';
import { RechargeServiceType } from '../core/state/enums';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { CustomLoaderComponent } from '../core/widgets/custom-loader';
import { SectionTitleComponent } from '../core/widgets/section-title';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { LabelService } from '../labels/label-service';
import { ProviderBannerComponent } from './provider-banner';
import type { BillAccountState, BillProduct, BillProductsState } from './recharge-types';
import { SearchedList, SearchedListComponent } from './searched-list';

/** Bills, second step: for what. The provider has brought its products along. */
@Component({
  selector: 'app-bill-product-listing',
  imports: [AppHeaderComponent, CustomLoaderComponent, IonContent, LabelNamePipe, ProviderBannerComponent, SearchedListComponent, SectionTitleComponent],
  template: `
    <app-app-header titleText="recharge.bill.payment" [toShowTitle]="entry.labelled()" [backButton]="true" />
    @if (!entry.labelled()) {
      <app-custom-loader />
    } @else {
      <ion-content>
        <app-provider-banner [provider]="state.serviceProviderData?.Name" />
        <app-section-title>{{ 'recharge.bill.payment.providernamelabel' | labelname }}</app-section-title>
        <app-searched-list placeholder="" [list]="products" [nameOf]="nameOf" [noteOf]="noteOf" (choose)="open($event)" />
      </ion-content>
    }
  `,
})
export class BillProductListingPage {
  private readonly labels = inject(LabelService);
  private readonly navigator = inject(Navigator);
  /**
   * Read while the fields are being set up, so navigator has to stay declared above it.
   */
  protected readonly state = this.navigator.state<BillProductsState>();

  /**
   * The products are already at hand, so they are wrapped in a resolved success reply to fit a
   * list that loads its content. A missing provider or product list gives an empty list.
   */
  protected readonly products = new SearchedList<BillProduct>(
    () => Promise.resolve(success({ result: this.state.serviceProviderData?.BillPaymentProducts ?? [], beside: this.state.currency ?? '' })),
    ({ name }) => [name],
  );
  protected readonly entry = screenEntry([LabelGroup.billProductListingPage], { when: () => this.state.serviceProviderData, once: true, load: () => this.products.entry.enter() });

  protected readonly nameOf = ({ name }: BillProduct) => name;
  /**
   * Gives two lines: CREDIT_CARD and CASH become "CREDIT CARD, CASH", followed by the sentence on
   * partial payment. Without tender types the first line is empty, but the line break stays.
   */
  protected readonly noteOf = ({ tenderTypes, partialPaymentAllowed }: BillProduct) => {
    const part = partialPaymentAllowed ? 'bill.product.listing.allows.partial.bill.payment' : 'bill.product.listing.does.allows.partial.bill.payment';
    return `${(tenderTypes ?? []).join(', ').replaceAll('_', ' ')}\n${this.labels.getLanguageResoureString(part)}`;
  };

  ionViewDidEnter(): void {
    if (!this.state.serviceProviderData) void this.navigator.leave();
  }

  protected open(serviceProviderObj: BillProduct): void {
    const { serviceProviderData, currency = '' } = this.state;
    if (!serviceProviderData) return;
    // Holds a RechargeServiceType, not a yes or no, in spite of its name. billPaymentConfirm sends
    // the isTrafficFineId of its entry as TypeId.
    const isTrafficFineId = serviceProviderData.AllowFinePayment ? RechargeServiceType.Traffic_Fines : RechargeServiceType.Bill_Payment;
    const state: BillAccountState = { serviceProviderObj, serviceProviderData, isTrafficFineId, currency };
    void this.navigator.forward('/bill-information-page', state);
  }
}
