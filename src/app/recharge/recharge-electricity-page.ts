import { Component, inject, signal } from '@angular/core';
import { form, FormField, submit } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { requireAmount, typedAmount } from '../core/forms/amount-rule';
import { errorScroll } from '../core/forms/error-scroll';
import { SearchFieldComponent } from '../core/forms/search-field';
import { TextFieldComponent } from '../core/forms/text-field';
import { Navigator } from '../core/navigation/navigator';
import { ReportComponent, ReportRow } from '../core/report/report';
import { onTop } from '../core/screen/on-top';
import { screenEntry } from '../core/screen/screen-entry';
import { serverError } from '../core/server/reply';
import { RechargeServiceType, RechargeStatus } from '../core/state/enums';
import { Values } from '../core/state/values';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { CustomLoaderComponent } from '../core/widgets/custom-loader';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { LabelService } from '../labels/label-service';
import { requireNumber } from './number-rule';
import { PurchaseCardComponent } from './purchase-card';
import { purchaseHistory } from './purchase-history';
import { told } from './purchase-lines';
import { PurchaseTabs, PurchaseTabsComponent } from './purchase-tabs';
import { RechargeProviderService } from './recharge-provider-service';
import type { ElectricityAgainEntry, ElectricityEntry, RechargeHistoryRecord } from './recharge-types';

/** Prepaid electricity for a meter. Beside it what was bought before, with its tokens. */
@Component({
  selector: 'app-recharge-electricity',
  imports: [
    ActionsComponent, AppHeaderComponent, ButtonSpinnerComponent, CustomLoaderComponent, FormField, IonButton, IonContent, LabelNamePipe,
    PurchaseCardComponent, PurchaseTabsComponent, ReportComponent, ReportRow, SearchFieldComponent, TextFieldComponent,
  ],
  templateUrl: './recharge-electricity-page.html',
})
export class RechargeElectricityPage {
  private readonly feedback = inject(CommonUtilityService);
  private readonly labels = inject(LabelService);
  private readonly navigator = inject(Navigator);
  private readonly recharge = inject(RechargeProviderService);
  private readonly values = inject(Values);
  private readonly isOnTop = onTop();
  private readonly showFirstError = errorScroll();

  protected readonly entry = screenEntry([LabelGroup.rechargeElectricityPage], { once: true, load: () => void this.history.restart() });
  protected readonly history = purchaseHistory(this.recharge.getElectricityRechargeHistory, 0);
  protected readonly tabs = new PurchaseTabs();
  protected readonly told = told.electricity;
  protected readonly success = RechargeStatus.Success;

  protected readonly fields = form(signal({ meter: { text: '' }, amount: '' }), (path) => {
    requireNumber(path.meter, 'Recharge.Electricity.Meter.Number.Required');
    requireAmount(path.amount, { missing: 'admin.traderewallet.fields.amount.required', zero: 'Recharge.Electricity.EnterAmountShouldBeGreaterThanZero' });
  });
  protected readonly findMeters = (text: string) => this.recharge.getAutoSearchNumber(text, RechargeServiceType.Prepaid_Electricity);

  /** What is put anew into the field takes the meters away that are offered beneath it. */
  protected closeMeters(): void {
    this.fields.meter().value.update((meter) => ({ ...meter }));
  }

  protected verify(): void {
    void submit(this.fields, { action: () => this.review(), onInvalid: this.showFirstError });
  }

  /** What was verified is paid, whatever is typed meanwhile. Who has left hears no more of it. */
  private async review(): Promise<void> {
    const { meter, amount: typed } = this.fields().value();
    const amount = typedAmount(typed);
    const outcome = await this.recharge.verifyMeterNumber({ ReferenceAccountNumber: meter.text.trim(), Amount: amount });
    if (!this.isOnTop()) return;
    if (!outcome.ok) return this.feedback.showErrorToast(outcome.text);
    const state: ElectricityEntry = { fromElectricityRechargePage: true, respVerifyElectricity: outcome.data, amount };
    void this.navigator.forward('/recharge-make-payment', state);
  }

  /** Without its sale nobody knows for how much it was. */
  protected buyAgain(repeatElectricityObj: RechargeHistoryRecord): void {
    if (!repeatElectricityObj.ElectricitySalesResponse) {
      return this.feedback.showErrorToast(this.labels.getLanguageResoureString('server.busy.error') || serverError);
    }
    const state: ElectricityAgainEntry = { fromElectricityRechargeRepeatPage: true, repeatElectricityObj };
    void this.navigator.forward('/recharge-make-payment', state);
  }

  protected openReceipt(electricityDetailObj: RechargeHistoryRecord): void {
    void this.navigator.forward('/view-electricity-details', { electricityDetailObj, currency: this.values.selectedCurrency });
  }
}
