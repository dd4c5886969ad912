import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Navigator } from '../core/navigation/navigator';
import { screenEntry } from '../core/screen/screen-entry';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { CustomLoaderComponent } from '../core/widgets/custom-loader';
import { SectionTitleComponent } from '../core/widgets/section-title';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { ownTexts } from '../labels/own-texts';
import { priced } from './lines';
import { ProviderBannerComponent } from './provider-banner';
import { RechargeProviderService } from './recharge-provider-service';
import type { VoucherInfoState, VoucherOperator, VoucherProduct } from './recharge-types';
import { SearchedList, SearchedListComponent } from './searched-list';

/** Vouchers, second step: which of a company's vouchers. */
@Component({
  selector: 'app-voucher-product',
  imports: [AppHeaderComponent, CustomLoaderComponent, IonContent, LabelNamePipe, ProviderBannerComponent, SearchedListComponent, SectionTitleComponent],
  template: `
    <app-app-header titleText="recharge.home.voucher" [toShowTitle]="entry.labelled()" [backButton]="true" />
    @if (!entry.labelled()) {
      <app-custom-loader />
    } @else {
      <ion-content>
        <app-provider-banner [provider]="operator?.Name" />
        <app-section-title>{{ 'Recharge.Voucher.Options' | labelname }}</app-section-title>
        <app-searched-list [action]="text('recharge.mobile.select.recharge.button.text')" [list]="products" [nameOf]="nameOf" [noteOf]="priceOf" (choose)="open($event)" />
      </ion-content>
    }
  `,
})
export class VoucherProductPage {
  private readonly navigator = inject(Navigator);
  private readonly recharge = inject(RechargeProviderService);
  protected readonly operator = this.navigator.state<{ voucherOperator: VoucherOperator }>().voucherOperator;

  protected readonly products = new SearchedList<VoucherProduct>(
    () => this.recharge.getVoucherProducts(this.operator?.Id ?? 0),
    ({ name, amount }) => [name, String(amount ?? '')],
  );
  protected readonly entry = screenEntry([LabelGroup.voucherSeriveProviderPage], { when: () => this.operator, once: true, load: () => this.products.entry.enter() });
  protected readonly text = ownTexts({ 'recharge.mobile.select.recharge.button.text': 'Select' });
  protected readonly nameOf = ({ name }: VoucherProduct) => name;
  /** Where there are no limits, the amount shows, whoever names it. */
  protected readonly priceOf = ({ amount, maximumamount }: VoucherProduct) => (maximumamount ? '' : (priced(`${this.products.currency()} `, amount) ?? ''));

  ionViewDidEnter(): void {
    if (!this.operator) void this.navigator.leave();
  }

  protected open(voucherProduct: VoucherProduct): void {
    if (!this.operator) return;
    const state: VoucherInfoState = { voucherOperator: this.operator, voucherProduct, currency: this.products.currency() };
    void this.navigator.forward('/voucher-info', state);
  }
}
