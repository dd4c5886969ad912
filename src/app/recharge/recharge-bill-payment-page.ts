import { Component, inject } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { Navigator } from '../core/navigation/navigator';
import { PagedList } from '../core/report/paged-list';
import { ReportComponent, ReportRow } from '../core/report/report';
import { screenEntry } from '../core/screen/screen-entry';
import { success } from '../core/server/reply';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { CustomLoaderComponent } from '../core/widgets/custom-loader';
import { SectionTitleComponent } from '../core/widgets/section-title';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { PurchaseCardComponent } from './purchase-card';
import { purchaseHistory } from './purchase-history';
import { told } from './purchase-lines';
import { PurchaseTabs, PurchaseTabsComponent } from './purchase-tabs';
import { RechargeProviderService } from './recharge-provider-service';
import type { BillProductsState, BillProvider } from './recharge-types';

/** Bills and traffic fines, first step: to whom. Beside it what was paid before. */
@Component({
  selector: 'app-recharge-bill-payment',
  imports: [
    AppHeaderComponent, CustomLoaderComponent, IonItem, IonLabel, LabelNamePipe, PurchaseCardComponent, PurchaseTabsComponent, ReportComponent, ReportRow,
    SectionTitleComponent,
  ],
  template: `
    <app-app-header titleText="recharge.bill.payment" [toShowTitle]="entry.labelled()" [backButton]="true" />
    @if (!entry.labelled()) {
      <app-custom-loader />
    } @else {
      <app-purchase-tabs first="recharge.make.payment.service.provider.name" [tabs]="tabs" />
      @if (tabs.current() === '2') {
        <app-report [refresher]="false">
          <app-purchase-card
            *reportRow="let purchase of history"
            [record]="purchase"
            [title]="purchase.OperatorName"
            [subtitle]="purchase.ProductName"
            [told]="told"
          />
        </app-report>
      } @else {
        <app-report [refresher]="false" [counts]="false">
          <app-section-title>{{ 'recharge.bill.payment.payserviceprovider' | labelname }}</app-section-title>
          <ion-item *reportRow="let provider of providers" button [detail]="true" (click)="open(provider)"><ion-label>{{ provider.Name }}</ion-label></ion-item>
        </app-report>
      }
    }
  `,
  styles: `ion-label { white-space: normal; }`,
})
export class RechargeBillPaymentPage {
  private readonly navigator = inject(Navigator);
  private readonly recharge = inject(RechargeProviderService);

  protected readonly history = purchaseHistory(this.recharge.getBillingTransactionHistory, 1);
  protected readonly tabs = new PurchaseTabs();
  protected readonly providers = new PagedList<BillProvider>(() => this.load());
  protected readonly entry = screenEntry([LabelGroup.rechargeBillPayment], {
    once: true,
    load: () => {
      void this.history.restart();
      return this.providers.restart();
    },
  });
  protected readonly told = told.bill;
  private currency = '';

  ionViewWillEnter(): void {
    this.tabs.enter();
  }

  protected open(serviceProviderData: BillProvider): void {
    const state: BillProductsState = { serviceProviderData, currency: this.currency };
    void this.navigator.forward('/bill-product-listing', state);
  }

  private async load() {
    const outcome = await this.recharge.getBillPaymentRechargeOperators();
    if (!outcome.ok) return outcome;
    this.currency = outcome.data.beside;
    return success({ rows: outcome.data.result, more: false });
  }
}
