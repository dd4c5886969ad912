import { inject, Service } from '@angular/core';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { Navigator } from '../../core/navigation/navigator';
import { AppApiService } from '../../core/server/app-api-service';
import { localstorageKeys } from '../../core/server/app-constants';
import { failure, type Outcome } from '../../core/server/reply';
import { EventService } from '../../core/state/event-service';
import { StoredSession } from '../../core/state/stored-session';
import { entryById, Values } from '../../core/state/values';
import { LabelGroup } from '../../labels/label-group';
import { LabelService } from '../../labels/label-service';
import { ownTexts } from '../../labels/own-texts';
import { LogOut } from '../log-out';

/** Language and currency as the member or guest wants them. A member's are kept by the server as well, which may refuse them. */
@Service()
export class Preferences {
  private readonly api = inject(AppApiService);
  private readonly events = inject(EventService);
  private readonly feedback = inject(CommonUtilityService);
  private readonly labels = inject(LabelService);
  private readonly logOut = inject(LogOut);
  private readonly navigator = inject(Navigator);
  private readonly session = inject(StoredSession);
  private readonly values = inject(Values);
  private readonly text = ownTexts({
    'app.load.again': 'Try again',
    'app.menu.signout': 'Sign out',
    'currency.unknown': 'No answer came back, so it is not certain in which currency you pay. Please try again.',
  });

  /** Answers whether the screens should start afresh. */
  async setLanguage(SelectedLanguageId: number): Promise<boolean> {
    const { isLoggedIn, selectedLanguageId, selectedCurrencyId, memNotificationStatus } = this.values;
    const setting = { SelectedLanguageId, SelectedCurrencyId: selectedCurrencyId, MemberPushNotificationStatus: memNotificationStatus };
    if (isLoggedIn && !this.isSaved(await this.api.updateMemberAppSetting(setting))) return false;
    if (SelectedLanguageId !== selectedLanguageId) {
      this.values.selectedLanguage = entryById(this.values.availableLanguages, SelectedLanguageId);
      this.values.selectedLanguageId = SelectedLanguageId;
      this.session.note(localstorageKeys.selectedLanguageId, SelectedLanguageId);
      await this.renewTexts();
    }
    return true;
  }

  /** Answers whether the currency has changed; a choice that changes nothing starts nothing. */
  async setCurrency(id: number): Promise<boolean> {
    if (this.values.isLoggedIn && !this.isSaved(await this.settleCurrency(id))) return false;
    if (id === this.values.selectedCurrencyId) return false;
    this.values.selectedCurrency = entryById(this.values.availableCurrency, id);
    this.values.selectedCurrencyId = id;
    this.session.note(localstorageKeys.selectedCurrencyId, id);
    await this.renewTexts();
    return true;
  }

  /**
   * Has the server take a currency. Until it has answered, amounts might be charged in another one than they show: nothing else can be
   * done meanwhile, and the next start goes on with it.
   */
  async settleCurrency(id = this.values.selectedCurrencyId): Promise<Outcome<null>> {
    this.session.note(localstorageKeys.isCurrencyOpen, true);
    for (;;) {
      const outcome = await this.feedback.during('', () => this.api.updateMemberAppCurrency(id));
      const isOpen = !outcome.ok && outcome.unsure;
      if (isOpen && (await this.wantsAnotherTry())) continue;
      this.session.note(localstorageKeys.isCurrencyOpen, false);
      return isOpen ? failure('') : outcome;
    }
  }

  /** A new sign-in brings the currency that the server has. */
  private async wantsAnotherTry(): Promise<boolean> {
    const question = { message: this.text('currency.unknown'), okText: this.text('app.load.again'), cancelText: this.text('app.menu.signout') };
    let isLeaving = false;
    await new Promise<void>((onClose) => {
      void this.feedback.populateAlert({ ...question, mustAnswer: true, cancel: () => (isLeaving = true), onClose });
    });
    return !isLeaving || !(await this.logOut.logOutUser());
  }

  /** Where that screen does not come, the one that stays hears of the change. */
  async startAfresh(): Promise<void> {
    const hasArrived = await this.navigator.root(this.values.isLoggedIn ? '/dashboard' : '/home');
    if (!hasArrived) this.events.selectLanguageChangeSubject.publish(true);
  }

  private isSaved(outcome: Outcome<null>): boolean {
    if (outcome.ok) this.feedback.showSuccessToast(this.labels.getLanguageResoureString('app.setting.settingsaved'));
    else this.feedback.showErrorToast(outcome.text);
    return outcome.ok;
  }

  private async renewTexts(): Promise<void> {
    this.labels.empty();
    await this.labels.fetchLanguageGroupWise(LabelGroup.AppStartComman);
  }
}
