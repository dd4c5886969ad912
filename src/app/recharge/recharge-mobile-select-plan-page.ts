import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInput } from '@ionic/angular/ion-input';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import arrowForward from 'ionicons/arrow-forward.svg';
import callOutline from 'ionicons/call-outline.svg';
import { sum } from '../core/forms/money';
import { Navigator } from '../core/navigation/navigator';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import { toNumber } from '../core/server/reply';
import { RechargeServiceType } from '../core/state/enums';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { FieldComponent } from '../core/widgets/field';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { NoRecordFoundComponent } from '../core/widgets/no-record-found';
import { PictureDirective } from '../core/widgets/picture';
import { SectionTitleComponent } from '../core/widgets/section-title';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { LabelService } from '../labels/label-service';
import { ownTexts } from '../labels/own-texts';
import { amountFault, findPlans } from './plan-rules';
import { RechargeProviderService } from './recharge-provider-service';
import type { FixedPlan, MobileEntry, PlanEntryState } from './recharge-types';

/** Airtime, second step: one of the network's plans, or an amount of the member's own. */
@Component({
  selector: 'app-recharge-mobile-select-plan',
  imports: [
    ActionsComponent, AppHeaderComponent, ButtonSpinnerComponent, FieldComponent, IonButton, IonContent, IonIcon, IonInput,
    IonItem, IonList, IonSearchbar, IonSegment, IonSegmentButton, LabelNamePipe, NoRecordFoundComponent, PictureDirective, SectionTitleComponent,
    WaitingComponent,
  ],
  templateUrl: './recharge-mobile-select-plan-page.html',
  styleUrl: './recharge-mobile-select-plan-page.scss',
})
export class RechargeMobileSelectPlanPage {
  private readonly labels = inject(LabelService);
  private readonly navigator = inject(Navigator);
  private readonly recharge = inject(RechargeProviderService);
  protected readonly text = ownTexts({
    'own.amount.required': 'Enter an amount',
    'recharge.mobile.select.recharge.button.text': 'Select',
    'recharge.mobile.mobile.enter.amount.should.be.greter.than.zero': 'The amount must be greater than 0.',
  });

  protected readonly opened = this.navigator.state<PlanEntryState>() as PlanEntryState;
  protected readonly entry = screenEntry([LabelGroup.rechargeMobileSelectPlanPage], { when: () => this.opened.network, once: true, load: () => this.load() });
  protected readonly plans = computed(() => this.entry.data()?.result?.PlanTypes ?? []);
  protected readonly currency = computed(() => this.entry.data()?.beside ?? '');
  protected readonly option = signal<'plans' | 'amount'>('plans');
  protected readonly search = signal('');
  protected readonly found = computed(() => findPlans(this.plans(), this.search()));
  protected readonly amount = signal('');
  private readonly isTried = signal(false);
  /** Until the member is back on this screen. */
  protected readonly isLeaving = signal(false);

  protected readonly range = computed(() => {
    const { MininumAmount, MaximumAmount } = this.opened.network;
    const symbol = this.currency();
    if (!(toNumber(MaximumAmount) > 0)) return '';
    return `${this.labels.getLanguageResoureString('recharge.mobile.select.plan.enter.your.amount')} ${symbol}${MininumAmount ?? 0}-${symbol}${MaximumAmount}`;
  });
  private readonly fault = computed(() => amountFault(this.amount(), this.opened.network));
  /** Told from the first try on. */
  protected readonly error = computed(() => {
    const labels = { missing: 'own.amount.required', tooLittle: 'recharge.mobile.mobile.enter.amount.should.be.greter.than.zero' } as const;
    const fault = this.isTried() ? this.fault() : undefined;
    if (fault === 'outside') return this.range();
    return fault ? this.text(labels[fault]) : '';
  });

  constructor() {
    addIcons({ arrowForward, callOutline });
  }

  ionViewWillEnter(): void {
    this.isLeaving.set(false);
  }

  /** Without a number there is nothing to choose for. */
  ionViewDidEnter(): void {
    if (!this.opened.network) void this.navigator.leave();
  }

  private async load() {
    const { network, category } = this.opened;
    const outcome = await this.recharge.GetFixedPlans(network.Code, category.code, 1, 200);
    if (outcome.ok) this.option.set(outcome.data.result?.PlanTypes?.length ? 'plans' : 'amount');
    return outcome;
  }

  protected choosePlan(plan: FixedPlan): void {
    void this.goToPayment({ fixedPlanType: true, ownAmountType: false, fixedPlanSelectedData: plan, ownAmount: 0 });
  }

  protected payAmount(): void {
    this.isTried.set(true);
    if (this.fault()) return;
    void this.goToPayment({ fixedPlanType: false, ownAmountType: true, fixedPlanSelectedData: '', ownAmount: sum(this.amount()) });
  }

  private async goToPayment(chosen: Pick<MobileEntry, 'fixedPlanType' | 'ownAmountType' | 'fixedPlanSelectedData' | 'ownAmount'>): Promise<void> {
    if (this.isLeaving()) return;
    this.isLeaving.set(true);
    const { mobileNumber, category, network } = this.opened;
    const state: MobileEntry = {
      fromMobileRecharge: true,
      ...chosen,
      mobileNumber,
      category,
      network,
      RechargeType: RechargeServiceType.Mobile_Recharge,
      currencySymbol: this.currency(),
    };
    if (!(await this.navigator.forward('/recharge-make-payment', state))) this.isLeaving.set(false);
  }
}
