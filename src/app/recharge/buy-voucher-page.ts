/*
 * Shows the voucher operators in a searchable list and opens the next screen with the one chosen.
 * The operators come from the recharge service through the list, which the screen's entry sets
 * going. Until the labels are there, a loader takes the place of the list.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Navigator } from '../core/navigation/navigator';
import { screenEntry } from '../core/screen/screen-entry';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { CustomLoaderComponent } from '../core/widgets/custom-loader';
import { SectionTitleComponent } from '../core/widgets/section-title';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { RechargeProviderService } from './recharge-provider-service';
import type { VoucherOperator } from './recharge-types';
import { SearchedList, SearchedListComponent } from './searched-list';

/** The companies whose vouchers can be bought. Each leads to the screen that sells them all. */
@Component({
  selector: 'app-buy-voucher',
  imports: [AppHeaderComponent, CustomLoaderComponent, IonContent, LabelNamePipe, SearchedListComponent, SectionTitleComponent],
  template: `
    <app-app-header titleText="recharge.home.voucher" [toShowTitle]="entry.labelled()" [backButton]="true" />
    @if (!entry.labelled()) {
      <app-custom-loader />
    } @else {
      <ion-content>
        <app-section-title>{{ 'Recharge.Voucher.Choose' | labelname }}</app-section-title>
        <app-searched-list [list]="operators" [nameOf]="nameOf" (choose)="open($event)" />
      </ion-content>
    }
  `,
})
export class BuyVoucherPage {
  private readonly navigator = inject(Navigator);
  private readonly recharge = inject(RechargeProviderService);

  /**
   * The first function fetches the operators, the second gives the texts of one operator, here its
   * name alone.
   */
  protected readonly operators = new SearchedList<VoucherOperator>(() => this.recharge.getVoucherOperators(), ({ Name }) => [Name]);
  /**
   * The list has an entry of its own, and load is the one place in this class that enters it.
   */
  protected readonly entry = screenEntry([LabelGroup.buyVoucherPage], { once: true, load: () => this.operators.entry.enter() });
  protected readonly nameOf = ({ Name }: VoucherOperator) => Name;

  /**
   * The key voucherServiceList carries the one chosen operator, not a list. The whole object goes
   * along in the state, not just its name.
   */
  protected open(voucherServiceList: VoucherOperator): void {
    void this.navigator.forward('/voucher-service-provider', { voucherServiceList });
  }
}
