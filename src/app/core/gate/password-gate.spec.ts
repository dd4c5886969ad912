/*
 * Drives a gate through its states with mocked calls and checks what it lets through, what it
 * remembers and how often it loads. The flag in `Values` stands for a password entered on any
 * screen, so the tests set it directly to open or shut the gate. Where the reload matters,
 * `TestBed.tick` runs the gate's effect. The last table checks the rules for a new password apart
 * from the gate.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { form } from '@angular/forms/signals';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { failure, success, type Guarded, type Outcome, type Verdict } from '../server/reply';
import { Values } from '../state/values';
import { ResultPopup } from '../widgets/result-popup';
import { newPasswordRules } from './password-card';
import { PasswordGate } from './password-gate';

describe('password gate', () => {
  const login = vi.fn<() => Promise<Outcome<unknown>>>();
  const set = vi.fn<() => Promise<Outcome<Verdict>>>();
  const [load, afterSet, showErrorToast, show] = [vi.fn(), vi.fn(), vi.fn(), vi.fn(async () => undefined)];
  const rows: Outcome<Guarded<string>> = success({ passwordSet: true, result: 'rows', total: 1 });
  const pair = { NewPassword: '1234', ConfirmPassword: '1234' };
  let gate: PasswordGate;
  let values: Values;

  beforeEach(() => {
    // The mocks are shared by all tests, so their calls must be forgotten before each one.
    for (const mock of [login, set, load, afterSet, showErrorToast, show]) mock.mockClear();
    TestBed.configureTestingModule({
      providers: [
        { provide: CommonUtilityService, useValue: { showErrorToast } },
        { provide: ResultPopup, useValue: { show } },
      ],
    });
    // The gate injects this same instance, so a flag or token set here is what it reads.
    values = TestBed.inject(Values);
    const password = { flag: 'isEPinPasswordVerified', title: '', login, set, forgot: set } as const;
    // The gate calls `inject` and `effect` while it is built, which needs an injection context.
    gate = TestBed.runInInjectionContext(() => new PasswordGate(password, load, afterSet));
  });

  it.each([
    ['no password', success({ passwordSet: false } as const), true, 'set', failure('')],
    ['rows before the password was entered', rows, false, 'enter', failure('')],
    ['rows afterwards', rows, true, 'open', rows],
    ['a failure', failure('No'), false, 'undecided', failure('No')],
  ])('%s', (_, answer, isEntered, state, admitted) => {
    values.isEPinPasswordVerified = isEntered;
    // `admit` must run before the state is read, as it stores whether a password is set. A failure
    // stores nothing, so the state stays `undecided`.
    expect([gate.admit(answer), gate.state()]).toEqual([admitted, state]);
  });

  it('opens once for all screens, loads the data again, and shuts when the login ends', async () => {
    gate.admit(rows);
    // Lets the effect see the shut gate. Without this it would meet the open state first and never
    // load again.
    TestBed.tick();
    login.mockResolvedValueOnce(failure('Wrong')).mockResolvedValueOnce(success(''));
    await gate.enter('1235');
    expect([values.isEPinPasswordVerified, gate.isBusy(), showErrorToast.mock.calls]).toEqual([false, false, [['Wrong']]]);
    // The second call comes while the first is running and is dropped. With the wrong try before,
    // that makes two logins, and one load.
    await Promise.all([gate.enter('1234'), gate.enter('1234')]);
    TestBed.tick();
    expect([values.isEPinPasswordVerified, gate.state(), login.mock.calls.length, load.mock.calls.length]).toEqual([true, 'open', 2, 1]);
    // Clearing the flag shuts the gate at once: the answer that a password exists is still kept,
    // so the state is `enter`.
    values.isEPinPasswordVerified = false;
    expect(gate.isShut()).toBe(true);
  });

  it('stays shut for the next member when the answer comes late', async () => {
    values.loginToken = 'first';
    // The token changes while the request is under way. `enter` compares it with the one it read
    // at the start and leaves the flag alone.
    login.mockImplementationOnce(async () => {
      values.loginToken = 'second';
      return success('');
    });
    await gate.enter('1234');
    expect([values.isEPinPasswordVerified, gate.state(), load.mock.calls.length]).toEqual([false, 'undecided', 0]);
  });

  it('does not open by a new password', async () => {
    set.mockResolvedValueOnce(success({ done: true, message: '', error: '' }));
    await gate.set(pair);
    // The new password brings one popup and then `afterSet`, but the flag stays false: it still
    // has to be entered.
    expect([values.isEPinPasswordVerified, show.mock.calls.length, afterSet.mock.calls.length]).toEqual([false, 1, 1]);
  });

  it.each([
    ['', '', ['Admin.Validation.NewPasswordRequired'], ['Admin.Validation.ConfirmPasswordRequired']],
    ['123', '123', ['Admin.Password.MustBeFourCharacter'], []],
    ['1234', '1243', [], ['Admin.Password.NewAndConfirmPasswordMatch']],
    ['1234', '1234', [], []],
  ])('new password "%s" and "%s"', (NewPassword, ConfirmPassword, ...messages) => {
    const fields = TestBed.runInInjectionContext(() => form(signal({ NewPassword, ConfirmPassword }), newPasswordRules));
    // Collects the messages of each field apart, which also proves that no field has two at once.
    const found = [fields.NewPassword, fields.ConfirmPassword].map((field) => field().errors().map(({ message }) => message));
    expect(found).toEqual(messages);
  });
});
