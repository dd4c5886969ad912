import { Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import callOutline from 'ionicons/call-outline.svg';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { errorScroll } from '../core/forms/error-scroll';
import { Navigator } from '../core/navigation/navigator';
import { ReportComponent, ReportRow } from '../core/report/report';
import { screenEntry } from '../core/screen/screen-entry';
import { RechargeServiceType } from '../core/state/enums';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { CustomLoaderComponent } from '../core/widgets/custom-loader';
import { FieldComponent } from '../core/widgets/field';
import { addIcons } from '../core/widgets/icons';
import { SectionTitleComponent } from '../core/widgets/section-title';
import { TryAgainComponent } from '../core/widgets/try-again';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { ChoiceTileComponent } from './choice-tile';
import { PurchaseCardComponent } from './purchase-card';
import { purchaseHistory } from './purchase-history';
import { RechargeProviderService } from './recharge-provider-service';
import type { MobileOperator, MobileRepeatEntry, PlanEntryState, RechargeCategory, RechargeHistoryRecord } from './recharge-types';

/** Airtime, first step: for which number, and of which network. Beside it what was bought before. */
@Component({
  selector: 'app-recharge-mobile',
  imports: [
    ActionsComponent, AppHeaderComponent, ButtonSpinnerComponent, ChoiceTileComponent, CustomLoaderComponent, FieldComponent, IonButton, IonContent,
    IonIcon, IonInput, IonItem, IonList, IonSegment, IonSegmentButton, LabelNamePipe, PurchaseCardComponent, ReportComponent, ReportRow,
    SectionTitleComponent, TryAgainComponent,
  ],
  templateUrl: './recharge-mobile-page.html',
  styleUrl: './recharge-mobile-page.scss',
})
export class RechargeMobilePage {
  private readonly feedback = inject(CommonUtilityService);
  private readonly navigator = inject(Navigator);
  private readonly recharge = inject(RechargeProviderService);
  private readonly screen = inject(DestroyRef);
  private readonly showFirstError = errorScroll();

  protected readonly entry = screenEntry([LabelGroup.rechargeMobilePage], { once: true, load: () => this.load() });
  protected readonly tab = signal<'1' | '2'>('1');
  protected readonly state = signal<'loading' | 'failed' | 'loaded'>('loading');
  protected readonly history = purchaseHistory(this.recharge.getTransactionHistory, 0);

  protected readonly mobileNumber = signal('');
  protected readonly suggestions = signal<string[]>([]);
  protected readonly isSuggesting = signal(false);
  protected readonly networks = signal<MobileOperator[]>([]);
  protected readonly categories = signal<RechargeCategory[]>([]);
  /** The first one is current from the start, but counts only once it is chosen. */
  protected readonly network = computed(() => this.networks().find(({ IsSelected }) => IsSelected) ?? this.networks()[0]);
  protected readonly category = computed(() => this.categories().find(({ isSelected }) => isSelected) ?? this.categories()[0]);
  /** Told from the first try on. */
  protected readonly missing = computed(() => ({
    number: this.isTried() && !this.mobileNumber(),
    network: this.isTried() && !this.network()?.IsSelected,
    category: this.isTried() && !this.category()?.isSelected,
  }));
  private readonly isTried = signal(false);
  protected readonly isVerifying = signal(false);

  constructor() {
    addIcons({ callOutline });
  }

  ionViewWillEnter(): void {
    this.tab.set('1');
    void this.entry.enter();
  }

  protected async load(): Promise<void> {
    void this.history.restart();
    await this.loadNetworks();
  }

  protected async loadNetworks(): Promise<void> {
    this.state.set('loading');
    const outcome = await this.recharge.getRechargeOperatorsAndCategory();
    this.state.set(outcome.ok ? 'loaded' : 'failed');
    if (!outcome.ok) return this.feedback.showErrorToast(outcome.text);
    this.networks.set(outcome.data.operators);
    this.categories.set(outcome.data.categories);
  }

  /** Numbers used before, from the third sign on. Taking signs away asks for none. */
  protected async typeNumber(number: string, key: InputEvent): Promise<void> {
    this.mobileNumber.set(number);
    if (!number) this.isSuggesting.set(false);
    if (key.inputType?.startsWith('delete') || number.trim().length < 3) return;
    const outcome = await this.recharge.getAutoSearchNumber(number, RechargeServiceType.Mobile_Recharge);
    if (!outcome.ok) return this.feedback.showErrorToast(outcome.text);
    this.suggestions.set(outcome.data);
    if (outcome.data.length) this.isSuggesting.set(true);
  }

  protected takeSuggestion(number: string): void {
    this.mobileNumber.set(number);
    this.isSuggesting.set(false);
  }

  protected chooseNetwork({ Id }: MobileOperator): void {
    this.networks.update((networks) => networks.map((network) => ({ ...network, IsSelected: network.Id === Id })));
  }

  protected chooseCategory({ id }: RechargeCategory): void {
    this.categories.update((categories) => categories.map((category) => ({ ...category, isSelected: category.id === id })));
  }

  protected async verify(): Promise<void> {
    if (this.isVerifying()) return;
    const mobileNumber = this.mobileNumber().replace(/^0/, '');
    const [network, category] = [this.network(), this.category()];
    this.mobileNumber.set(mobileNumber);
    this.isTried.set(true);
    if (Object.values(this.missing()).includes(true)) return this.showFirstError();
    this.isTried.set(false);
    this.isVerifying.set(true);
    const outcome = await this.recharge.VerifyMobileNumber(mobileNumber, network.Code, '1000');
    this.isVerifying.set(false);
    if (!outcome.ok) return this.feedback.showErrorToast(outcome.text);
    const state: PlanEntryState = { category, network, mobileNumber };
    if (!this.screen.destroyed) await this.navigator.forward('/recharge-mobile-select-plan', state);
  }

  protected buyAgain(transactionHistoryRepeatData: RechargeHistoryRecord): void {
    const state: MobileRepeatEntry = { fromMobileReachargPageRepeat: true, transactionHistoryRepeatData };
    void this.navigator.forward('/recharge-make-payment', state);
  }
}
