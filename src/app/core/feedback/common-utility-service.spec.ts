/*
 * Checks how the feedback service behaves when calls overlap, fail or come too late, for overlays,
 * alerts, sheets and toasts. The controllers are replaced by fakes whose `create` records what
 * opens or can be made to fail, so the timing stays in the hands of the test. The toast cases run
 * on fake timers and feed router events and real clicks to the service, because what ends a toast
 * depends on how long it has been showing.
 */
import { TestBed } from '@angular/core/testing';
import { NavigationStart, Router } from '@angular/router';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { AlertController } from '@ionic/angular/alert-controller';
import { LoadingController } from '@ionic/angular/loading-controller';
import { ToastController } from '@ionic/angular/toast-controller';
import { Subject } from 'rxjs';
import { CommonUtilityService } from './common-utility-service';

type Feedback = CommonUtilityService;

it.each<[string, (feedback: Feedback) => unknown, left: string[]]>([
  ['hidden while it is still coming up', (feedback) => (void feedback.showLoading('a'), feedback.hideLoading()), []],
  ['shown twice and hidden once', async (feedback) => (void feedback.showLoading('a'), await feedback.showLoading('b'), feedback.hideLoading()), []],
  ['shown again', (feedback) => (void feedback.showLoading('a'), void feedback.hideLoading(), feedback.showLoading('b')), ['b']],
])('an overlay %s blocks nothing that it should not', async (_, use, left) => {
  // Holds the messages of the overlays on screen; what is left at the end would block the member.
  const open = new Set<string>();
  const create = async ({ message }: { message: string }) => {
    // Creation takes a timer turn, so a hide or a second show can arrive before the overlay
    // exists.
    await new Promise((done) => setTimeout(done));
    return { present: async () => void open.add(message), dismiss: async () => open.delete(message) };
  };
  TestBed.configureTestingModule({ providers: [{ provide: LoadingController, useValue: { create } }] });
  await use(TestBed.inject(CommonUtilityService));
  // Some cases leave a call unawaited; its overlay may come and go after `use` has ended.
  await new Promise((done) => setTimeout(done, 5));
  expect([...open]).toEqual(left);
});

it('work goes on without its overlay, and the overlay goes when the work fails', async () => {
  const dismiss = vi.fn(async () => true);
  const create = vi.fn().mockRejectedValueOnce(new TypeError('no file')).mockResolvedValue({ present: async () => undefined, dismiss });
  TestBed.configureTestingModule({ providers: [{ provide: LoadingController, useValue: { create } }] });
  const feedback = TestBed.inject(CommonUtilityService);
  expect(await feedback.during('a', async () => 'sent')).toBe('sent');
  await expect(feedback.during('b', () => Promise.reject(new Error('broken')))).rejects.toThrow('broken');
  expect(dismiss).toHaveBeenCalledOnce();
});

it('two quick taps open one alert, which answers the second; the next tap opens another, and none lacks its question', async () => {
  const closed = vi.fn();
  let close = (): void => undefined;
  let press = (): void => undefined;
  const asked: string[] = [];
  const create = async ({ message, buttons }: { message: string; buttons: { handler(): void }[] }) => {
    asked.push(message);
    press = buttons[0].handler;
    const dismissed = new Promise<void>((end) => (close = end));
    return { present: async () => undefined, onWillDismiss: () => dismissed, onDidDismiss: () => dismissed };
  };
  TestBed.configureTestingModule({ providers: [{ provide: AlertController, useValue: { create } }] });
  const feedback = TestBed.inject(CommonUtilityService);
  const answered: string[] = [];
  const ask = (what: string) => feedback.populateAlert({ message: '', onOk: () => answered.push(what), onClose: closed });
  // Both questions have the same texts, so the second finds the first one's alert on its way and
  // overwrites its `onOk`; the button reads that only when pressed. `create` therefore runs once
  // and the answer is 'claim'.
  await Promise.all([ask('reject'), ask('claim')]);
  expect(asked).toEqual(['Are you sure?']);
  press();
  expect(answered).toEqual(['claim']);
  close();
  // Each call attached its own `onClose` to the shared alert, so one closing brings two calls.
  await vi.waitUntil(() => closed.mock.calls.length === 2);
  // Closing has removed the question from the open ones, so the same text creates a second alert.
  await ask('claim');
  expect(asked).toHaveLength(2);
});

it('two quick taps open one sheet, and one that did not arrive can be asked for again', async () => {
  const sheet = { present: async () => undefined, onDidDismiss: async () => ({ data: 'red' }) };
  const create = vi.fn().mockRejectedValueOnce(new TypeError('no file')).mockResolvedValue(sheet);
  TestBed.configureTestingModule({ providers: [{ provide: ActionSheetController, useValue: { create } }] });
  const ask = () => TestBed.inject(CommonUtilityService).askInSheet({ buttons: [] });
  // The failure must release the guard against double taps, or the next two calls would both
  // answer undefined.
  await expect(ask()).rejects.toThrow('no file');
  expect(await Promise.all([ask(), ask()])).toEqual(['red', undefined]);
});

describe('a toast', () => {
  const events = new Subject<object>();
  const move = () => events.next(new NavigationStart(1, '/home'));
  const tap = (tag: string) => document.body.appendChild(document.createElement(tag)).click();
  let shown: string[];

  beforeEach(() => {
    // Comes first, so that the toast's duration and the service's 500 ms wait both run on the fake
    // clock.
    vi.useFakeTimers();
    shown = [];
    const create = async ({ message, duration }: { message: string; duration: number }) => {
      let end!: (how: { role: string }) => void;
      const dismissed = new Promise<{ role: string }>((done) => (end = done));
      const dismiss = async (_: unknown, role: string) => {
        shown = shown.filter((each) => each !== message);
        end({ role });
      };
      setTimeout(() => void dismiss(undefined, 'timeout'), duration);
      return { present: async () => void shown.push(message), onDidDismiss: () => dismissed, dismiss };
    };
    TestBed.configureTestingModule({ providers: [{ provide: ToastController, useValue: { create } }, { provide: Router, useValue: { events } }] });
  });
  afterEach(async () => {
    // Lets toasts that are still showing time out, so that their listeners are gone before the
    // next case.
    await vi.runAllTimersAsync();
    vi.useRealTimers();
  });

  // `after` is the toast's age in milliseconds when the step happens. The service ignores steps
  // within the first 500: at 600 a tap removes the toast, at 200 it does not.
  it.each<[string, after: number, step: () => void, left: string[]]>([
    ['goes with the next tap', 600, () => tap('ion-button'), []],
    ['goes with the next screen', 600, move, []],
    ['stays while the member mends a field', 600, () => tap('ion-input'), ['Wrong']],
    ['that says why the screen changes stays', 10, move, ['Wrong']],
    ['outlives the second of two quick taps', 200, () => tap('ion-button'), ['Wrong']],
  ])('%s', async (_, after, step, left) => {
    TestBed.inject(CommonUtilityService).showErrorToast('Wrong');
    await vi.advanceTimersByTimeAsync(after);
    step();
    await vi.advanceTimersByTimeAsync(10);
    expect(shown).toEqual(left);
  });

  it('is followed by the next line, unless the member has gone on', async () => {
    const feedback = TestBed.inject(CommonUtilityService);
    void feedback.showErrorToasts('One\nTwo\nThree');
    // 'One' ends at 3000 and 'Two' follows. By the tap at 3700 it has shown for about 700, past
    // the 500, so it goes as outdated and 'Three' never comes.
    await vi.advanceTimersByTimeAsync(3100);
    expect(shown).toEqual(['Two']);
    await vi.advanceTimersByTimeAsync(600);
    tap('ion-button');
    await vi.advanceTimersByTimeAsync(100);
    expect(shown).toEqual([]);
  });
});
