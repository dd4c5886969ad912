import { Component, inject, signal } from '@angular/core';
import { form, FormField, maxLength, metadata, REQUIRED, submit, validate } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { LocalStorageService } from '../core/device/local-storage-service';
import { type AmountRange, requireAmount, typedAmount } from '../core/forms/amount-rule';
import { errorScroll } from '../core/forms/error-scroll';
import { TextFieldComponent } from '../core/forms/text-field';
import { Navigator } from '../core/navigation/navigator';
import { ReportComponent, ReportRow } from '../core/report/report';
import { screenEntry } from '../core/screen/screen-entry';
import { localstorageKeys } from '../core/server/app-constants';
import { Values } from '../core/state/values';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { CustomLoaderComponent } from '../core/widgets/custom-loader';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { LabelService } from '../labels/label-service';
import { LeadingZeroComponent } from './leading-zero';
import { isTooLong, plainPhone } from './phone-number';
import { PurchaseCardComponent } from './purchase-card';
import { purchaseHistory } from './purchase-history';
import { told } from './purchase-lines';
import { PurchaseTabs, PurchaseTabsComponent } from './purchase-tabs';
import { RechargeProviderService } from './recharge-provider-service';
import type { StoreVoucherEntry } from './recharge-types';

/** What is wrong with a phone number, if anything. */
function phoneFault(typed: string): string | undefined {
  if (!typed) return 'recharge.mobile.mobile.number.required';
  const number = plainPhone(typed);
  if (!/^\d*$/.test(number) || isTooLong(typed)) return 'Account.Fields.Phone.Invalid';
  return number.length < 9 ? 'Account.Fields.Phone.Minimum' : undefined;
}

/** A voucher of the retailer, sent to a phone. Beside it what was bought before. */
@Component({
  selector: 'app-shop-rite-voucher',
  imports: [
    ActionsComponent, AppHeaderComponent, CustomLoaderComponent, FormField, IonButton, IonContent, LabelNamePipe, LeadingZeroComponent, PurchaseCardComponent,
    PurchaseTabsComponent, ReportComponent, ReportRow, TextFieldComponent,
  ],
  templateUrl: './shop-rite-voucher-page.html',
})
export class ShopRiteVoucherPage {
  private readonly labels = inject(LabelService);
  private readonly navigator = inject(Navigator);
  private readonly recharge = inject(RechargeProviderService);
  private readonly showFirstError = errorScroll();
  private readonly currencySymbol = inject(Values).selectedCurrency?.Symbol ?? '';

  protected readonly history = purchaseHistory(this.recharge.getShopRiteVoucherHistory, 1);
  protected readonly tabs = new PurchaseTabs();
  protected readonly told = told.store;
  protected readonly entry = screenEntry([LabelGroup.shopRiteVoucherPage], { once: true, load: () => void this.history.restart() });

  private readonly ownNumber = plainPhone(inject(LocalStorageService).getLocalstorage(localstorageKeys.mobileNumber) ?? '');
  protected readonly fields = form(signal({ number: this.ownNumber, purpose: '', amount: '0' }), (path) => {
    metadata(path.number, REQUIRED, () => true);
    validate(path.number, ({ value }) => {
      const message = phoneFault(value());
      return message === undefined ? undefined : { kind: 'phone', message };
    });
    maxLength(path.purpose, 50);
    requireAmount(path.amount, {
      missing: 'Recharge.Electricity.EnterAmount',
      zero: 'recharge.electricity.enteramountshouldbegreaterthanzero',
      range: () => this.range(),
    });
  });

  protected range(): AmountRange {
    const [least, most, sign] = [5, 99_999, this.currencySymbol];
    const label = this.labels.getLanguageResoureString('recharge.mobile.select.plan.enter.your.amount');
    return { least, most, text: `${label} ${sign}\u00a0${least}\u00a0- ${sign}\u00a0${most}`.trim() };
  }

  protected review(): void {
    void submit(this.fields, {
      action: async () => {
        const { number, purpose, amount } = this.fields().value();
        const mobileNumber = plainPhone(number);
        this.fields.number().value.set(mobileNumber);
        const state: StoreVoucherEntry = { fromShopRiteVoucherPage: true, mobileNumber, amount: typedAmount(amount), currencySymbol: this.currencySymbol };
        // A purpose that was never typed is left out; one that was taken away is sent empty
        await this.navigator.forward('/recharge-make-payment', this.fields.purpose().dirty() ? { ...state, purpose } : state);
      },
      onInvalid: this.showFirstError,
    });
  }
}
