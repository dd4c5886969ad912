/*
 * Checks that a login survives in `localStorage` alone. Before each test a reply is kept; a
 * restart is then played by dropping the injector and restoring into fresh `Values`, so whatever a
 * test reads afterwards came from storage or from a field's default.
 */
import { TestBed } from '@angular/core/testing';
import { StoredSession, type LoginReply } from './stored-session';
import { Values } from './values';

describe('stored login', () => {
  const reply = { FullName: 'Amara', CustomerId: 7, MemNo: 'VM1', Token: 'secret', SelectedLanguageId: 2, SelectedCurrencyId: 1 } as LoginReply;
  const afterRestart = () => {
    TestBed.resetTestingModule();
    TestBed.inject(StoredSession).restore();
    return TestBed.inject(Values);
  };

  beforeEach(() => {
    localStorage.clear();
    // Null and absent reply fields both go through `?? ''` in `keep`, so the phone number is
    // stored as empty text and not as "null".
    TestBed.inject(StoredSession).keep({ ...reply, MobileNumber: null } as unknown as LoginReply);
  });

  it('comes back after a restart; what the server left out is empty', () => {
    const { isLoggedIn, fullName, customerId, loginToken, Memno, memId, mobileNumber, memNotificationStatus } = afterRestart();
    expect([isLoggedIn, fullName, customerId, loginToken, Memno, memId, mobileNumber, memNotificationStatus]).toEqual([
      true, 'Amara', 7, 'secret', 'VM1', '', '', false,
    ]);
  });

  it('is not out of date when a full store has lost its token alone', () => {
    // With the entry gone, `isStored` compares the token in memory with itself, and the stored
    // currency 1 still equals the restored 1.
    localStorage.removeItem('QN_VLM_25112022_loginToken');
    afterRestart();
    expect(TestBed.inject(StoredSession).isOutdated()).toBe(false);
  });

  it('leaves the second passwords to be entered anew', () => {
    const values = Object.assign(TestBed.inject(Values), { isEwalletPasswordVerified: true, isEPinPasswordVerified: true });
    TestBed.inject(StoredSession).keep(reply);
    expect([values.isEwalletPasswordVerified, values.isEPinPasswordVerified]).toEqual([false, false]);
  });

  it('leaves only the member number, the contacts and the choices behind after a log-out', () => {
    TestBed.inject(StoredSession).removeAtLogOut();
    const { isLoggedIn, fullName, customerId, Memno, selectedLanguageId } = afterRestart();
    expect([isLoggedIn, fullName, customerId, Memno, selectedLanguageId]).toEqual([false, '', 0, 'VM1', 2]);
  });

  it.each<[string, (session: StoredSession) => void]>([
    ['signs out', (session) => session.removeAtLogOut()],
    ['is shut out', (session) => (session.shutOut(), session.removeForGood())],
    ['has a new password', (session) => session.renewToken('new')],
  ])('of somebody who has signed in meanwhile in another tab stays theirs when the member of this one %s', (_, change) => {
    // Keeps its own `Values` with the token `secret` after the reset, as another tab would.
    // Storage then holds `theirs`, so `isStored` answers false and each change must leave the
    // entries alone.
    const here = TestBed.inject(StoredSession);
    TestBed.resetTestingModule();
    TestBed.inject(StoredSession).keep({ ...reply, FullName: 'Bela', CustomerId: 8, Token: 'theirs' });
    change(here);
    const { isLoggedIn, fullName, customerId, loginToken } = afterRestart();
    expect([isLoggedIn, fullName, customerId, loginToken]).toEqual([true, 'Bela', 8, 'theirs']);
  });
});
