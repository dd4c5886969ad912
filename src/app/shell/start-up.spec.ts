import { TestBed } from '@angular/core/testing';
import { Platform } from '@ionic/angular/platform';
import { InstalledApp } from '../core/device/installed-app';
import { LocalStorageService } from '../core/device/local-storage-service';
import { NetworkService } from '../core/device/network-service';
import { PushService } from '../core/device/push-service';
import { fakeNavigator } from '../core/navigation/navigator-fake';
import { AppApiService } from '../core/server/app-api-service';
import { localstorageKeys } from '../core/server/app-constants';
import type { AppLoadInfo } from '../core/server/app-load-info';
import { failure, success } from '../core/server/reply';
import { Values } from '../core/state/values';
import { StartUp } from './start-up';

const info: Partial<AppLoadInfo> = {
  ServiceStatus: true,
  AndroidMobileAppVersion: '1.0',
  LanguageVersion: 4,
  LanguageList: [{ Id: 1 }, { Id: 2 }],
  CurrencyList: [{ Id: 5 }, { Id: 6, Symbol: '$' }],
  CurrencySymbol: 'R',
};

describe('start-up', () => {
  const appLoadInfo = vi.fn<() => Promise<unknown>>();
  const navigator = { path: '', root: vi.fn((path: string) => (navigator.path = path)), forward: vi.fn(), back: vi.fn(async () => false) };
  let online = true;
  let version: string | undefined;
  let changed: (online: boolean) => void;
  let values: Values;
  let startUp: StartUp;

  beforeEach(() => {
    vi.useFakeTimers();
    localStorage.clear();
    [online, version, navigator.path] = [true, undefined, ''];
    appLoadInfo.mockReset().mockResolvedValue(success(info));
    TestBed.configureTestingModule({
      providers: [
        { provide: AppApiService, useValue: { appLoadInfo } },
        { provide: InstalledApp, useValue: { readInfo: async () => version, hideSplashScreen: vi.fn(), colourStatusBar: async () => undefined } },
        fakeNavigator(navigator),
        { provide: NetworkService, useValue: { isOnline: async () => online, getNetworkStatus: async (handler: typeof changed) => (changed = handler) } },
        { provide: Platform, useValue: { ready: async () => 'dom' } },
        { provide: PushService, useValue: { initializeOneSignal: async () => undefined } },
      ],
    });
    values = TestBed.inject(Values);
  });
  afterEach(() => vi.useRealTimers());

  const settle = (ms = 0) => vi.advanceTimersByTimeAsync(ms);
  const start = async () => {
    startUp = TestBed.runInInjectionContext(() => new StartUp());
    await startUp.initializeApp();
    await settle();
    return navigator.path;
  };
  const keep = (name: keyof typeof localstorageKeys, value: string) => TestBed.inject(LocalStorageService).setLocalstorage(localstorageKeys[name], value);

  it.each([
    ['a guest', {}, '/sign-in'],
    ['a member', { isLogin: 'true' }, '/recharge-home'],
    ['stored nonsense', { isLogin: '{', customerId: 'x', usersWishList: 'y' }, '/sign-in'],
  ])('lands %s', async (_, stored, path) => {
    for (const [name, value] of Object.entries(stored)) keep(name as keyof typeof localstorageKeys, value);
    expect(await start()).toBe(path);
  });

  it('lands in spite of a stored value that does not decipher, and removes it', async () => {
    localStorage.setItem(values.appIdToUse + '_memFullName', 'broken');
    expect(await start()).toBe('/sign-in');
    expect(localStorage.getItem(values.appIdToUse + '_memFullName')).toBeNull();
  });

  it.each([
    ['service down', success({ ServiceStatus: 0, ServiceDownMessage: 'Back soon' }), 'Back soon'],
    ['failed call', failure(''), ''],
  ])('%s leads to the maintenance screen', async (_, reply, message) => {
    appLoadInfo.mockResolvedValue(reply);
    expect(await start()).toBe('/service-down');
    expect(values.serviceDownMsg1).toBe(message);
  });

  it('chooses the first language and currency at first, later the stored ones', async () => {
    await start();
    expect([values.selectedLanguageId, values.selectedCurrencyId, values.currencySymbol]).toEqual([1, 5, 'R']);
    TestBed.inject(LocalStorageService).setPlainList(localstorageKeys.fetchedLabelGroupNames, [3]);
    keep('selectedLanguageId', '2');
    keep('selectedCurrencyId', '9');
    await start();
    expect([values.selectedLanguage, values.selectedCurrency, values.selectedCurrencyId]).toEqual([{ Id: 2 }, {}, 1]);
  });

  it.each([
    ['2.0', false, '', '/update-app'],
    ['1.0', true, '', '/sign-in'],
    ['2.0', false, 'true', '/sign-in'],
    ['2.0', true, 'true', '/update-app'],
  ])('installed %s, mandatory %s, silenced "%s": %s', async (installed, IsMandatoryUpdate, silenced, path) => {
    version = installed;
    appLoadInfo.mockResolvedValue(success({ ...info, IsMandatoryUpdate }));
    if (silenced) keep('doNotShowAgainUpdate', silenced);
    expect(await start()).toBe(path);
  });

  it('starts with the chosen language though its texts have never come, as long as it is on offer', async () => {
    keep('selectedLanguageId', '2');
    await start();
    expect(values.selectedLanguageId).toBe(2);
    keep('selectedLanguageId', '3');
    await start();
    expect(values.selectedLanguageId).toBe(1);
  });

  it('recovers from an offline start as soon as the connection is there', async () => {
    online = false;
    expect(await start()).toBe('/connection-lost');
    changed(true);
    await settle(300);
    expect(navigator.path).toBe('/sign-in');
  });

  it('asks again when the line is back that broke during the start, and lands once', async () => {
    let fail!: (reply: unknown) => void;
    appLoadInfo.mockReturnValueOnce(new Promise((resolve) => (fail = resolve)));
    await start();
    changed(true);
    await settle(300);
    fail(failure(''));
    await settle();
    expect(navigator.path).toBe('/sign-in');

    appLoadInfo.mockResolvedValueOnce(failure(''));
    expect(await start()).toBe('/service-down');
    changed(true);
    await settle(300);
    expect(navigator.path).toBe('/sign-in');
  });

  it('waits no longer than 15 s for the first answer, which counts all the same when it comes, and tries again when asked', async () => {
    let answer!: (reply: unknown) => void;
    appLoadInfo.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    await start();
    await settle(15_000);
    expect(navigator.path).toBe('/service-down');
    answer(success(info));
    await settle();
    expect(navigator.path).toBe('/sign-in');

    appLoadInfo.mockResolvedValueOnce(failure(''));
    expect(await start()).toBe('/service-down');
    await startUp.tryAgain();
    expect(navigator.path).toBe('/sign-in');
  });

  it('overlooks a short loss, covers the open screen during a long one, and asks the server nothing again', async () => {
    await start();
    changed(false);
    await settle(299);
    changed(true);
    await settle(300);
    expect(startUp.isCutOff()).toBe(false);
    changed(false);
    await settle(300);
    expect(startUp.isCutOff()).toBe(true);
    changed(true);
    await settle(300);
    expect(startUp.isCutOff()).toBe(false);
    expect(navigator.path).toBe('/sign-in');
    expect(appLoadInfo).toHaveBeenCalledOnce();
  });
});
