import { TestBed } from '@angular/core/testing';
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
