import { inject, Service } from '@angular/core';
import { LocalStorageService, type StorageKey } from '../device/local-storage-service';
import { BrowserHistory } from '../navigation/browser-history';
import { localstorageKeys as keys } from '../server/app-constants';
import { EventService } from './event-service';
import { MemberValues, Values } from './values';

/** What the server says of the member at sign-in. */
export interface LoginReply {
  FullName: string;
  Email: string;
  CustomerId: number;
  MemId: string;
  PictureId: string;
  Token: string;
  NotificationStatus: boolean;
  MemNo: string;
  MobileNumber: string;
  ProfilePictureUrl: string;
  FingerPrintAccess: boolean;
  SelectedLanguageId: number;
  SelectedCurrencyId: number;
  IsChangePassword: boolean;
}

type Kind = 'text' | 'number' | 'flag';

interface StoredField {
  key: StorageKey;
  kind: Kind;
  reply?: keyof LoginReply;
  field?: keyof Values;
  /** Removed when the member logs out; what every end of a login takes away is in `becomeGuest`. */
  logOut?: true;
  /** Removed, and emptied in memory, when the server closes the login for good. */
  gone?: true;
  /** An absent entry empties the field instead of leaving it as it is. */
  emptyWhenAbsent?: true;
}

/** Everything kept of a login: its name in the server's reply, in memory and on the device. */
const storedFields: StoredField[] = [
  { reply: 'FullName', field: 'fullName', key: keys.memFullName, kind: 'text', logOut: true, gone: true },
  { reply: 'Email', key: keys.customerEmail, kind: 'text', gone: true },
  { reply: 'CustomerId', field: 'customerId', key: keys.customerId, kind: 'number', gone: true },
  { reply: 'MemId', field: 'memId', key: keys.memId, kind: 'text', logOut: true, gone: true },
  { reply: 'PictureId', field: 'memPictureId', key: keys.memPictureId, kind: 'text', logOut: true, gone: true },
  { reply: 'Token', field: 'loginToken', key: keys.loginToken, kind: 'text', gone: true },
  { reply: 'NotificationStatus', field: 'memNotificationStatus', key: keys.memNotificationStatus, kind: 'flag', logOut: true, gone: true },
  { reply: 'MemNo', field: 'Memno', key: keys.memNo, kind: 'text', gone: true },
  { reply: 'MemNo', field: 'username', key: keys.userName, kind: 'text', logOut: true, gone: true },
  { reply: 'MobileNumber', field: 'mobileNumber', key: keys.mobileNumber, kind: 'text', gone: true, emptyWhenAbsent: true },
  { reply: 'ProfilePictureUrl', field: 'profilePictureUrl', key: keys.memProfuilePictureUrl, kind: 'text', gone: true, emptyWhenAbsent: true },
  { reply: 'FingerPrintAccess', key: keys.FingerPrintAccess, kind: 'flag', gone: true },
  { reply: 'SelectedLanguageId', field: 'selectedLanguageId', key: keys.selectedLanguageId, kind: 'number', gone: true },
  { reply: 'SelectedCurrencyId', field: 'selectedCurrencyId', key: keys.selectedCurrencyId, kind: 'number' },
  { reply: 'IsChangePassword', key: keys.isChangePassword, kind: 'flag' },
  { key: keys.checkoutAsGuest, kind: 'flag', gone: true },
  { field: 'pushPlayerId', key: keys.pushPlayerId, kind: 'text', logOut: true },
  { field: 'doNotShowUpdateAgain', key: keys.doNotShowAgainUpdate, kind: 'flag' },
];

/** Ends what a member has started, once their login is over. It passes through `finally` on its way and reaches nobody. */
export class LoginEnded extends Error {}

/** The login on this device: written at sign-in, read back at start, taken away when it ends. */
@Service()
export class StoredSession {
  private readonly events = inject(EventService);
  private readonly history = inject(BrowserHistory);
  private readonly values = inject(Values);
  private readonly storage = inject(LocalStorageService);
  /** What the member waits for. */
  private readonly waits = new Set<(end: LoginEnded) => void>();
  /** Answers to the member whom the server has shut out may still be on their way. */
  isShutOut = false;

  /**
   * What comes of a member's request. The wait ends with `LoginEnded` when they sign out, or somebody else signs in: what one
   * member has started is not told to the next.
   */
  unlessGone<T>(awaited: Promise<T>): Promise<T> {
    return new Promise((come, end) => {
      this.waits.add(end);
      void awaited.finally(() => this.waits.delete(end)).then(come, end);
    });
  }

  /** Somebody signs in. Whoever was shut out before may be another member. */
  welcome(): void {
    if (this.isShutOut) this.startAnew();
  }

  keep(reply: LoginReply): void {
    this.welcome();
    for (const { reply: name, field, key, kind } of storedFields) {
      if (!name) continue;
      const value = converted(String(reply[name] ?? ''), kind) ?? empty[kind];
      this.storage.setLocalstorage(key, value);
      if (field) this.assign(field, value);
    }
    this.storage.setLocalstorage(keys.isLogin, true);
    this.storage.setLocalstorage(keys.checkoutAsGuest, false);
    this.values.isLoggedIn = true;
    this.values.isEwalletPasswordVerified = this.values.isEPinPasswordVerified = false;
  }

  /** A new password ends the old token. */
  renewToken(token: string): void {
    this.note(keys.loginToken, token);
    this.values.loginToken = token;
  }

  /** Changes what is stored of this member or guest. */
  note(key: StorageKey, value: string | number | boolean): void {
    if (this.isStored()) this.storage.setLocalstorage(key, value);
  }

  /** In another tab somebody else may have signed in since. What is stored is theirs then. */
  private isStored(): boolean {
    const { isLoggedIn, loginToken } = this.values;
    if ((this.storage.getStoredJson(keys.isLogin) === true) !== isLoggedIn) return false;
    // A full store may have lost the token alone.
    return !isLoggedIn || (this.storage.getLocalstorage(keys.loginToken) ?? loginToken) === loginToken;
  }

  /** Another tab has changed the member's login or currency since, or Back has brought a page from before. */
  isOutdated(): boolean {
    const { isLoggedIn, selectedCurrencyId } = this.values;
    const currency = this.storage.getLocalstorage(keys.selectedCurrencyId) ?? selectedCurrencyId;
    return isLoggedIn && (!this.isStored() || Number(currency) !== selectedCurrencyId);
  }

  restore(): void {
    for (const { field, key, kind, emptyWhenAbsent } of storedFields) {
      if (!field) continue;
      const value = converted(this.storage.getLocalstorage(key), kind);
      if (value !== undefined) this.assign(field, value);
      else if (emptyWhenAbsent) this.assign(field, empty[kind]);
    }
    this.values.isLoggedIn = this.storage.getStoredJson(keys.isLogin) === true;
    const wishes = this.storage.getStoredJson(keys.usersWishList);
    this.values.usersWishList = Array.isArray(wishes) ? wishes : [];
  }

  /** Nothing that the member has started goes on. */
  startAnew(): void {
    this.isShutOut = false;
    this.events.memberLeft.publish(true);
    for (const end of this.waits) end(new LoginEnded());
    this.waits.clear();
  }

  removeAtLogOut(): void {
    if (this.isStored()) for (const { key, logOut } of storedFields) if (logOut) this.storage.removeLocalstorageItem(key);
    this.becomeGuest();
  }

  /** The server no longer knows the login. Guests, whom it sends to sign-in as well, keep their cart and their wishes. */
  shutOut(): void {
    if (!this.values.isLoggedIn) return;
    this.isShutOut = true;
    this.becomeGuest();
  }

  /** The account is closed to this device: nothing of the member stays behind. */
  removeForGood(): void {
    const isStored = this.isStored();
    for (const { key, field, kind, gone } of storedFields) {
      if (!gone) continue;
      if (isStored) this.storage.removeLocalstorageItem(key);
      if (field) this.assign(field, empty[kind]);
    }
    this.values.selectedLanguageId = null;
  }

  private becomeGuest(): void {
    const own = this.isStored() ? [keys.isLogin, keys.customerId, keys.loginToken, keys.usersWishList] : [];
    for (const key of own) this.storage.removeLocalstorageItem(key);
    Object.assign(this.values, new MemberValues());
    // Back leads to nothing that the member has seen.
    this.history.passFrom(0);
  }

  private assign(field: keyof Values, value: unknown): void {
    Object.assign(this.values, { [field]: value });
  }
}

const empty = { text: '', number: 0, flag: false };

function converted(text: string | undefined, kind: Kind): string | number | boolean | undefined {
  if (text === undefined || kind === 'text') return text;
  if (kind === 'flag') return text === 'true';
  const number = Number.parseInt(text, 10);
  return Number.isNaN(number) ? undefined : number;
}
