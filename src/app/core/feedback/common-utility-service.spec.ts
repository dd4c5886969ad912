import { TestBed } from '@angular/core/testing';
import { AlertController } from '@ionic/angular/alert-controller';
import { LoadingController } from '@ionic/angular/loading-controller';
import { CommonUtilityService } from './common-utility-service';

type Feedback = CommonUtilityService;

it.each<[string, (feedback: Feedback) => unknown, left: string[]]>([
  ['hidden while it is still coming up', (feedback) => (void feedback.showLoading('a'), feedback.hideLoading()), []],
  ['shown twice and hidden once', async (feedback) => (void feedback.showLoading('a'), await feedback.showLoading('b'), feedback.hideLoading()), []],
  ['shown again', (feedback) => (void feedback.showLoading('a'), void feedback.hideLoading(), feedback.showLoading('b')), ['b']],
])('an overlay %s blocks nothing that it should not', async (_, use, left) => {
  const open = new Set<string>();
  const create = async ({ message }: { message: string }) => {
    await new Promise((done) => setTimeout(done));
    return { present: async () => void open.add(message), dismiss: async () => open.delete(message) };
  };
  TestBed.configureTestingModule({ providers: [{ provide: LoadingController, useValue: { create } }] });
  await use(TestBed.inject(CommonUtilityService));
  await new Promise((done) => setTimeout(done, 5));
  expect([...open]).toEqual(left);
});

it('a double tap opens one alert, which is answered once; the next tap opens another, and none lacks its question', async () => {
  const closed = vi.fn();
  let close = (): void => undefined;
  const asked: string[] = [];
  const create = async ({ message }: { message: string }) => {
    asked.push(message);
    const dismissed = new Promise<void>((end) => (close = end));
    return { present: async () => undefined, onWillDismiss: () => dismissed, onDidDismiss: () => dismissed };
  };
  TestBed.configureTestingModule({ providers: [{ provide: AlertController, useValue: { create } }] });
  const feedback = TestBed.inject(CommonUtilityService);
  const ask = () => feedback.populateAlert({ message: '', onClose: closed });
  await Promise.all([ask(), ask()]);
  expect(asked).toEqual(['Are you sure?']);
  close();
  await vi.waitUntil(() => closed.mock.calls.length === 2);
  await ask();
  expect(asked).toHaveLength(2);
});
