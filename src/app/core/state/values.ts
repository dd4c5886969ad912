import { Service } from '@angular/core';
import { androidStoreUrl, environment, guestToken, iosStoreUrl, pushAppId, siteBase } from '../../../../settings/local.json';
import { ApiEnvironment, RoleId } from './enums';
import { signalFields } from './signal-fields';

export interface LanguageEntry {
  Id: number;
  LocalLanguage?: string;
  FlagName?: string;
}

export interface CurrencyEntry {
  Id: number;
  Name?: string;
  Symbol?: string;
}

/** Row of the add-on menu that the server sends at start. */
export interface AddonMenuRow {
  Enabled: number;
  ResourceName: string;
  Url: string;
}

/** A member menu entry; its `Description` is the key by which the app finds the screen and the text. */
export interface MenuCategory {
  Name: string;
  Id: number;
  Description: string;
  ActionName: string;
  ControllerName: string;
  SubCategories?: MenuCategory[] | null;
}

export interface MenuModel {
  Categories?: MenuCategory[];
}

/** A record that the server sends and the app keeps as it came, with what the app knows nothing of. */
export type ServerRecord = object;

/** The entry of a list that the server sent; an empty one when it lists the id no more. */
export const entryById = <T extends { Id: number }>(list: T[], id: number | null): Partial<T> =>
  list.find((entry) => Number(entry.Id) === id) ?? {};

const environmentNames: Partial<Record<ApiEnvironment, string>> = {
  [ApiEnvironment.LOCAL]: 'Local',
  [ApiEnvironment.KTR]: 'KTR',
  [ApiEnvironment.UAT]: 'UAT',
  [ApiEnvironment.LIVE]: 'LIVE',
};

/**
 * What the app knows of the member who is signed in. All of it starts afresh when a login ends: a new field about the member belongs
 * here, or the next one sees it.
 */
export class MemberValues {
  isLoggedIn = false;
  loginToken = '';
  customerId = 0;
  isEwalletPasswordVerified = false;
  isEPinPasswordVerified = false;
  memberMenu: MenuModel | undefined = undefined;
  dashboardSetting: ServerRecord = {};
  /** Nothing reads it so far. */
  avatar: unknown = undefined;
  notifyCount = 0;
  count = 0;
  wishlistCount = 0;
  usersWishList: ServerRecord[] = [];
  /** A free place that was tapped in a tree, on its way to the registration. */
  registrationSponserId = '';
  registrationAdjustedToMemId = '';
  registrationAdjustedToMemName = '';
  registrationAdjustedToMemNo = '';
  registrationMemPosition = '';

  /** Another name for the same. Unused so far. */
  get isLogin(): boolean {
    return this.isLoggedIn;
  }

  set isLogin(isLoggedIn: boolean) {
    this.isLoggedIn = isLoggedIn;
  }
}

/** The app's one shared state: plain fields, read and assigned directly. It saves nothing itself. */
@Service()
export class Values extends MemberValues {
  // Configuration
  BaseURL = '';
  APIBASE = '';
  appIdToUse = 'QN_VLM_25112022';
  RoleId = RoleId.Registered;
  oneSignalAndroidAppId = pushAppId;
  CustomerAppAndroidStoreUrl = androidStoreUrl;
  CustomerAppIOSStoreUrl = iosStoreUrl;
  recordPerPageCount = 10;

  // The installed app, and what the server said at start
  appName = '';
  appPackageName = '';
  currentAppVersion = '';
  isMandatoryUpdate = false;
  doNotShowUpdateAgain = false;
  serviceDownMsg1 = '';
  serviceDownMsg2 = '';
  updateMsg1 = '';
  updateMsg2 = '';
  QuillonVersion = '';
  companyName = '';
  addonMenu: AddonMenuRow[] = [];
  currentLanguageVersion = 0;
  /** Version of the labels kept on the device; null when none were ever stored. */
  runningLanguageVersion: number | null = 0;
  availableLanguages: LanguageEntry[] = [];
  availableCurrency: CurrencyEntry[] = [];

  // Chosen language and currency; 0 none chosen, null after a forced log-out
  selectedLanguageId: number | null = 0;
  selectedLanguage: Partial<LanguageEntry> = {};
  fetchedLanguageId: number | null = 0;
  selectedCurrencyId = 0;
  selectedCurrency: Partial<CurrencyEntry> = {};

  // Who signed in last. `StoredSession` says when each of these goes
  memId = '';
  Memno = '';
  username = '';
  fullName = '';
  profilePictureUrl = '';
  memNotificationStatus = false;
  pushPlayerId = '';

  noRecordText = '';

  // Kept up to date, but no screen reads them so far
  runningAppVersion = '';
  adminLogoUrl = '';
  adminMinLogoUrl = '';
  companyAddress = '';
  companyContact = '';
  companyContactPerson = '';
  companyEmail = '';
  isEcommerce = false;
  isRecharge = false;
  currencySymbol = '';
  mobileNumber = '';
  memPictureId = '';
  isDataLoadedOnPage = false;

  constructor() {
    super();
    this.loginToken = guestToken;
    signalFields(this);
    this.setApiLink();
  }

  getApiUrl(): string {
    return this.APIBASE;
  }

  getBaseUrl(): string {
    return this.BaseURL;
  }

  getApiEnvironment(): string {
    return environmentNames[ApiEnvironment[environment as keyof typeof ApiEnvironment]] ?? '';
  }

  /** A site base without a host means the address that the app itself came from. */
  private setApiLink(): void {
    this.BaseURL = siteBase && new URL(siteBase, document.baseURI).href;
    this.APIBASE = siteBase && this.BaseURL + 'api/';
  }
}
