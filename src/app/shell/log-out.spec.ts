import { TestBed } from '@angular/core/testing';
import { fakeNavigator } from '../core/navigation/navigator-fake';
import { StringDecryption } from '../core/server/cipher';
import { StoredSession, type LoginReply } from '../core/state/stored-session';
import { Values } from '../core/state/values';
import { LogOut } from './log-out';

afterEach(() => vi.unstubAllGlobals());

it('a log-out after a restart names the member, goes with the old login and leaves nothing for the next registration', async () => {
  const requests: RequestInit[] = [];
  vi.stubGlobal('fetch', async (_: string, request: RequestInit) => (requests.push(request), new Response('true')));
  TestBed.inject(StoredSession).keep({ CustomerId: 7, MemNo: 'VM1', Token: 'secret' } as LoginReply);

  TestBed.resetTestingModule();
  const root = vi.fn();
  TestBed.configureTestingModule({ providers: [fakeNavigator({ root })] });
  TestBed.inject(StoredSession).restore();
  const handedOver = { registrationSponserId: '4', registrationAdjustedToMemId: '5', registrationAdjustedToMemName: 'Amara', registrationAdjustedToMemNo: 'VM5', registrationMemPosition: '1' };
  const values = Object.assign(TestBed.inject(Values), handedOver);
  await TestBed.inject(LogOut).logOutUser();

  const [{ headers, body }] = requests;
  expect(headers).toMatchObject({ Authorization: 'Basic secret' });
  expect(JSON.parse(StringDecryption(JSON.parse(body as string).s))).toEqual({ username: 'VM1', id: 7, playerId: '' });
  expect(Object.keys(handedOver).map((field) => values[field as keyof typeof handedOver])).toEqual(['', '', '', '', '']);
  expect([values.isLoggedIn, values.customerId, values.loginToken]).toEqual([false, 0, '']);
  expect(root).toHaveBeenCalledWith('/sign-in');
});
