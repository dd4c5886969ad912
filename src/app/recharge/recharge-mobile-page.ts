import { Component, computed, inject, signal } from '@angular/core';
import { form, FormField, required, submit, validate } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { errorScroll } from '../core/forms/error-scroll';
import { errorTexts } from '../core/forms/error-texts';
import { requireSought, SearchFieldComponent, type Sought } from '../core/forms/search-field';
import { Navigator } from '../core/navigation/navigator';
import { ReportComponent, ReportRow } from '../core/report/report';
import { onTop } from '../core/screen/on-top';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import { RechargeServiceType } from '../core/state/enums';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { FieldComponent } from '../core/widgets/field';
import { SectionTitleComponent } from '../core/widgets/section-title';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { ChoiceTileComponent } from './choice-tile';
import { LeadingZeroComponent } from './leading-zero';
import { isTooLong, plainPhone } from './phone-number';
import { PurchaseCardComponent } from './purchase-card';
import { purchaseHistory } from './purchase-history';
import { PurchaseTabs, PurchaseTabsComponent } from './purchase-tabs';
import { RechargeProviderService } from './recharge-provider-service';
import type { MobileOperator, MobileRepeatEntry, PlanEntryState, RechargeCategory, RechargeHistoryRecord } from './recharge-types';

interface Wanted {
  number: Sought<string>;
  network: MobileOperator | null;
  category: RechargeCategory | null;
}

const blank: Wanted = { number: { text: '' }, network: null, category: null };

/** Airtime, first step: for which number, and of which network. Beside it what was bought before. */
@Component({
  selector: 'app-recharge-mobile',
  imports: [
    ActionsComponent, AppHeaderComponent, ButtonSpinnerComponent, ChoiceTileComponent, FieldComponent, FormField, IonButton,
    IonContent, LabelNamePipe, LeadingZeroComponent, PurchaseCardComponent, PurchaseTabsComponent, ReportComponent, ReportRow, SearchFieldComponent,
    SectionTitleComponent, WaitingComponent,
  ],
  templateUrl: './recharge-mobile-page.html',
  styleUrl: './recharge-mobile-page.scss',
})
export class RechargeMobilePage {
  private readonly feedback = inject(CommonUtilityService);
  private readonly navigator = inject(Navigator);
  private readonly recharge = inject(RechargeProviderService);
  private readonly isOnTop = onTop();
  private readonly showFirstError = errorScroll();

  protected readonly entry = screenEntry([LabelGroup.rechargeMobilePage], { once: true, load: () => this.load() });
  protected readonly history = purchaseHistory(this.recharge.getTransactionHistory, 0);
  protected readonly tabs = new PurchaseTabs();

  protected readonly networks = computed(() => this.entry.data()?.operators ?? []);
  protected readonly categories = computed(() => this.entry.data()?.categories ?? []);
  protected readonly fields = form(signal(blank), (wanted) => {
    requireSought(wanted.number, 'text', 'recharge.mobile.mobile.number.required');
    validate(wanted.number, ({ value }) => (isTooLong(value().text) ? { kind: 'phone', message: 'recharge.mobile.mobile.number.range.error' } : undefined));
    required(wanted.network, { message: 'recharge.mobile.network.required' });
    required(wanted.category, { message: 'recharge.mobile.category.required' });
  });
  protected readonly errors = { network: errorTexts(this.fields.network()), category: errorTexts(this.fields.category()) };

  protected readonly findNumbers = (text: string) => this.recharge.getAutoSearchNumber(text, RechargeServiceType.Mobile_Recharge);

  ionViewWillEnter(): void {
    this.tabs.enter();
  }

  private async load() {
    void this.history.restart();
    const outcome = await this.recharge.getRechargeOperatorsAndCategory();
    if (outcome.ok) {
      const { operators, categories } = outcome.data;
      this.fields.network().value.set(operators.find(({ IsSelected }) => IsSelected) ?? null);
      this.fields.category().value.set(categories.find(({ isSelected }) => isSelected) ?? null);
    }
    return outcome;
  }

  protected verify(): void {
    if (!this.fields().submitting()) this.fields.number().value.update(({ text }) => ({ text: plainPhone(text) }));
    void submit(this.fields, { action: () => this.choosePlan(), onInvalid: this.showFirstError });
  }

  private async choosePlan(): Promise<void> {
    const { number: { text: mobileNumber }, category, network } = this.fields().value();
    if (!category || !network) return;
    const outcome = await this.recharge.VerifyMobileNumber(mobileNumber, network.Code, '1000');
    if (!this.isOnTop()) return;
    if (!outcome.ok) return this.feedback.showErrorToast(outcome.text);
    const state: PlanEntryState = { category, network, mobileNumber };
    void this.navigator.forward('/recharge-mobile-select-plan', state);
  }

  protected buyAgain(transactionHistoryRepeatData: RechargeHistoryRecord): void {
    const state: MobileRepeatEntry = { fromMobileReachargPageRepeat: true, transactionHistoryRepeatData };
    void this.navigator.forward('/recharge-make-payment', state);
  }
}
