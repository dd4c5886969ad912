import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Navigator } from '../core/navigation/navigator';
import { ReportComponent, ReportRow } from '../core/report/report';
import { screenEntry } from '../core/screen/screen-entry';
import { RechargeStatus } from '../core/state/enums';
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
import type { RechargeHistoryRecord, VoucherAgainEntry, VoucherOperator } from './recharge-types';
import { SearchedList, SearchedListComponent } from './searched-list';

/** Vouchers, first step: of which company. Beside it what was bought before, with its tokens. */
@Component({
  selector: 'app-voucher-service-provider',
  imports: [
    AppHeaderComponent, CustomLoaderComponent, IonContent, LabelNamePipe, PurchaseCardComponent, PurchaseTabsComponent, ReportComponent, ReportRow,
    SearchedListComponent, SectionTitleComponent,
  ],
  template: `
    <app-app-header titleText="recharge.home.voucher" [toShowTitle]="entry.labelled()" [backButton]="true" />
    @if (!entry.labelled()) {
      <app-custom-loader />
    } @else {
      <app-purchase-tabs first="recharge.home.voucher" [tabs]="tabs" />
      @if (tabs.current() === '2') {
        <app-report [refresher]="false">
          <app-purchase-card
            *reportRow="let purchase of history"
            [record]="purchase"
            [title]="purchase.OperatorName"
            [subtitle]="purchase.ReferenceAccountNumber"
            [told]="told"
          >
            @if (purchase.OrderStatusId === success) {
              <button type="button" class="link" (click)="view(purchase)">{{ 'view.voucher' | labelname }}<span class="heard"> {{ purchase.ProductName }}</span></button>
            }
            <button type="button" class="link" (click)="buyAgain(purchase)">{{ 'recharge.mobile.repeat' | labelname }}<span class="heard"> {{ purchase.ProductName }}</span></button>
          </app-purchase-card>
        </app-report>
      } @else {
        <ion-content>
          <app-section-title>{{ 'Recharge.Voucher.Choose' | labelname }}</app-section-title>
          <app-searched-list [list]="operators" [nameOf]="nameOf" (choose)="open($event)" />
        </ion-content>
      }
    }
  `,
})
export class VoucherServiceProviderPage {
  private readonly navigator = inject(Navigator);
  private readonly recharge = inject(RechargeProviderService);

  protected readonly history = purchaseHistory(this.recharge.getVoucherHistory, 1);
  protected readonly tabs = new PurchaseTabs();
  protected readonly operators = new SearchedList<VoucherOperator>(() => this.recharge.getVoucherOperators(), ({ Name }) => [Name]);
  protected readonly entry = screenEntry([LabelGroup.buyVoucherPage], {
    once: true,
    load: async () => {
      await Promise.all([this.history.restart(), this.operators.entry.enter()]);
    },
  });
  protected readonly told = told.voucher;
  protected readonly success = RechargeStatus.Success;
  protected readonly nameOf = ({ Name }: VoucherOperator) => Name;

  protected open(voucherOperator: VoucherOperator): void {
    void this.navigator.forward('/voucher-product', { voucherOperator });
  }

  protected view(repeatBuyVoucherObj: RechargeHistoryRecord): void {
    void this.navigator.forward('/view-voucher', { repeatBuyVoucherObj, currency: this.operators.currency() });
  }

  protected buyAgain(repeatBuyVoucherObj: RechargeHistoryRecord): void {
    const state: VoucherAgainEntry = { fromBuyVoucherAgain: true, repeatBuyVoucherObj, currency: this.operators.currency() };
    void this.navigator.forward('/recharge-make-payment', state);
  }
}
