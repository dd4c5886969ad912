import { inject, Service, signal } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { DeviceStore } from '../core/device/device-store';
import { InstalledApp } from '../core/device/installed-app';
import { LocalStorageService } from '../core/device/local-storage-service';
import { NetworkService } from '../core/device/network-service';
import { isIos, isPhone } from '../core/device/phone';
import { PushService } from '../core/device/push-service';
import { Navigator } from '../core/navigation/navigator';
import { AppApiService } from '../core/server/app-api-service';
import { localstorageKeys } from '../core/server/app-constants';
import type { AppLoadInfo } from '../core/server/app-load-info';
import { StoredSession } from '../core/state/stored-session';
import { entryById, Values } from '../core/state/values';
import { LabelService } from '../labels/label-service';
import { Landing } from './landing';
import { OtherTabs } from './other-tabs';

const connectionLost = '/connection-lost';

/** The longest wait for the first answer, in milliseconds. */
const patience = 15_000;

/** The server may write the ids as texts. What has none cannot be chosen. */
const listed = <T extends { Id: number }>(entries: T[] | null | undefined): T[] =>
  (entries ?? []).map((entry) => ({ ...entry, Id: Number(entry.Id) })).filter(({ Id }) => Id);

/** From the platform's first word to the first real screen. */
@Service()
export class StartUp {
  private readonly platform = inject(Platform);
  private readonly api = inject(AppApiService);
  private readonly app = inject(InstalledApp);
  private readonly labels = inject(LabelService);
  private readonly landing = inject(Landing);
  private readonly navigator = inject(Navigator);
  private readonly network = inject(NetworkService);
  private readonly otherTabs = inject(OtherTabs);
  private readonly push = inject(PushService);
  private readonly session = inject(StoredSession);
  private readonly store = inject(DeviceStore);
  private readonly storage = inject(LocalStorageService);
  private readonly values = inject(Values);
  private loaded = false;

  /** The line is down: a notice covers whatever is open until it is back. */
  readonly isCutOff = signal(false);

  /** Environment and version, as the foot of the side menu shows them. */
  readonly environtmentText = signal(this.values.getApiEnvironment());

  async initializeApp(): Promise<void> {
    try {
      await this.platform.ready();
      await this.store.open();
      void this.app.colourStatusBar('#003049').catch(() => undefined);
    } catch {
      return this.redirectToConnectionLost('initializeapp');
    }
    void this.networkSubscriber();
    void this.push.initializeOneSignal();
  }

  private async networkSubscriber(): Promise<void> {
    try {
      if (await this.network.isOnline()) void this.getAppLoadInfo();
      else this.redirectToConnectionLost();
      let settled: ReturnType<typeof setTimeout>;
      await this.network.getNetworkStatus((online) => {
        clearTimeout(settled);
        settled = setTimeout(() => void this.follow(online), 300);
      });
    } catch {
      this.redirectToConnectionLost('networksubscriber');
    }
  }

  /** For a member who did not get in, or whose line seems to be down. */
  async tryAgain(): Promise<void> {
    await this.follow(await this.network.isOnline());
  }

  private async follow(online: boolean): Promise<void> {
    if (this.loaded) this.isCutOff.set(!online);
    else if (online) await this.getAppLoadInfo();
    else this.redirectToConnectionLost();
  }

  private redirectToConnectionLost(errorMsg?: string): void {
    this.app.hideSplashScreen(1000);
    void (errorMsg ? this.navigator.forward(connectionLost, { errorMsg }) : this.navigator.root(connectionLost));
  }

  /** A late answer counts all the same: until then the member can ask again. */
  private async getAppLoadInfo(): Promise<void> {
    let late: ReturnType<typeof setTimeout>;
    const patienceEnds = new Promise<void>((end) => (late = setTimeout(end, patience))).then(() => this.loaded || this.openInstead('/service-down'));
    await Promise.race([patienceEnds, this.enter()]).finally(() => clearTimeout(late));
  }

  private async enter(): Promise<void> {
    const version = this.app.readInfo();
    // The hub asks for its texts right after this call.
    if (this.storage.getStoredJson(localstorageKeys.isLogin)) void import('../labels/key-lists').catch(() => undefined);
    const info = await this.api.appLoadInfo();
    // The line broke and came back in the meantime, and the second request was quicker.
    if (this.loaded) return;
    if (!info.ok) return this.openInstead('/service-down');
    const { ServiceStatus, ServiceDownMessage, ServiceUpDateTime, QuillonVersion } = info.data;
    Object.assign(this.values, {
      serviceDownMsg1: ServiceDownMessage ?? '',
      serviceDownMsg2: ServiceUpDateTime ?? '',
      QuillonVersion: QuillonVersion ?? '',
    });
    if (!ServiceStatus) return this.openInstead('/service-down');
    this.loaded = true;
    this.keepInfo(info.data);
    this.readLocalPreference();
    this.chooseLanguage();
    this.chooseCurrency();
    this.landUnlessOutdated(await version);
  }

  private openInstead(path: string): void {
    this.app.hideSplashScreen(1000);
    void this.navigator.root(path);
  }

  private keepInfo(info: Partial<AppLoadInfo>): void {
    const required = isPhone() && isIos() ? info.AppleMobileAppVersion : info.AndroidMobileAppVersion;
    Object.assign(this.values, {
      currentAppVersion: required ?? '',
      isMandatoryUpdate: !!info.IsMandatoryUpdate,
      adminLogoUrl: info.AdminLogoUrl ?? '',
      adminMinLogoUrl: info.MinLogoUrl ?? '',
      isEcommerce: !!info.IsEcommerce,
      isRecharge: !!info.IsRecharge,
      currentLanguageVersion: Number(info.LanguageVersion) || 0,
      availableLanguages: listed(info.LanguageList),
      availableCurrency: listed(info.CurrencyList),
      addonMenu: info.Fixedmenus?.Table ?? this.values.addonMenu,
      companyAddress: info.CompanyAddress ?? '',
      companyContact: info.CompanyContact ?? '',
      companyContactPerson: info.CompanyContactPerson ?? '',
      companyEmail: info.CompanyEmail ?? '',
      companyName: info.CompanyName ?? '',
      currencySymbol: info.CurrencySymbol ?? '',
    });
  }

  private readLocalPreference(): void {
    this.session.restore();
    this.otherTabs.watch();
    this.labels.restore();
  }

  /** A language that was chosen before counts, even when its texts have never come. */
  private chooseLanguage(): void {
    const { availableLanguages, selectedLanguageId } = this.values;
    const isOffered = entryById(availableLanguages, selectedLanguageId).Id !== undefined;
    if (!isOffered && !this.labels.hasLabels()) this.values.selectedLanguageId = availableLanguages[0]?.Id ?? 0;
    this.values.selectedLanguage = entryById(availableLanguages, this.values.selectedLanguageId);
  }

  private chooseCurrency(): void {
    const { availableCurrency } = this.values;
    const stored = this.storage.getLocalstorage(localstorageKeys.selectedCurrencyId) !== undefined;
    const chosen = stored ? entryById(availableCurrency, this.values.selectedCurrencyId) : availableCurrency[0];
    this.values.selectedCurrency = chosen ?? {};
    this.values.selectedCurrencyId = chosen?.Id ?? 1;
    if (stored) this.session.note(localstorageKeys.selectedCurrencyId, this.values.selectedCurrencyId);
  }

  /** Any other version than the required one counts, a newer one too. */
  private landUnlessOutdated(version: string | undefined): void {
    const { currentAppVersion, isMandatoryUpdate, doNotShowUpdateAgain } = this.values;
    if (version !== undefined) {
      this.values.runningAppVersion = version;
      this.environtmentText.set(`${this.values.getApiEnvironment()} ${version}`);
      if (version !== currentAppVersion && (isMandatoryUpdate || !doNotShowUpdateAgain)) return this.openInstead('/update-app');
    }
    void this.landing.redirectToInitialScreen();
  }
}
