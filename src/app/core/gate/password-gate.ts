import { computed, DestroyRef, effect, inject, signal, untracked } from '@angular/core';
import { ownTexts } from '../../labels/own-texts';
import { busy } from '../feedback/busy';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { failure, type Counted, type Guarded, type Outcome, success, type Verdict } from '../server/reply';
import { PopupKind } from '../state/enums';
import { Values } from '../state/values';
import { ResultPopup } from '../widgets/result-popup';

export interface NewPassword {
  NewPassword: string;
  ConfirmPassword: string;
}

/** A second password besides that of the login, and the calls about it. */
export interface SecondPassword {
  /** Remembers that it was entered, until the login ends. */
  flag: 'isEwalletPasswordVerified' | 'isEPinPasswordVerified';
  /** Label key of what it is called. */
  title: string;
  login: (password: string) => Promise<Outcome<unknown>>;
  set: (password: NewPassword) => Promise<Outcome<Verdict>>;
  forgot: () => Promise<Outcome<Verdict>>;
}

/**
 * Keeps a screen's data back until the member has entered a second password, or set one first.
 * `load` is the screen's first data call, whose answer goes through `admit`. It is made again once the password was entered,
 * and, unless `afterSet` takes its place, once the member has read what became of a new one.
 */
export class PasswordGate {
  private readonly values = inject(Values);
  private readonly feedback = inject(CommonUtilityService);
  private readonly popup = inject(ResultPopup);
  private readonly screen = inject(DestroyRef);
  private readonly text = ownTexts({
    'Admin.Password.SetSuccessfully': 'Your password has been set.',
    'Admin.Password.NotSetSuccessfully': 'Your password could not be set.',
  });

  /** Whether the member has such a password; undefined until the server has said so. */
  private readonly isSet = signal<boolean | undefined>(undefined);
  readonly state = computed(() => {
    if (this.isSet() === undefined) return 'undecided';
    if (!this.isSet()) return 'set';
    return this.values[this.password.flag] ? 'open' : 'enter';
  });
  /** The card with the password fields stands in place of the screen's content. */
  readonly isShut = computed(() => this.state() === 'enter' || this.state() === 'set');
  readonly isBusy = busy();

  constructor(readonly password: SecondPassword, load: () => unknown, private readonly afterSet = load) {
    let wasShut = false;
    // The password may also be given on another screen.
    effect(() => {
      const state = this.state();
      if (wasShut && state === 'open') untracked(() => void load());
      wasShut = state === 'enter';
    });
  }

  /** Lets an answer of the server through, or shuts the gate; that is a failure without a text. */
  admit<T>(outcome: Outcome<Guarded<T>>): Outcome<Counted<T>> {
    if (!outcome.ok) return outcome;
    this.isSet.set(outcome.data.passwordSet);
    return outcome.data.passwordSet && this.state() === 'open' ? success(outcome.data) : failure('');
  }

  /** What the server says of one login does not count for the next. */
  async enter(password: string): Promise<void> {
    const { loginToken } = this.values;
    const outcome = await this.ask(() => this.password.login(password));
    if (outcome?.ok && loginToken === this.values.loginToken) this.values[this.password.flag] = true;
  }

  async set(password: NewPassword): Promise<void> {
    const outcome = await this.ask(() => this.password.set(password));
    if (!outcome?.ok) return;
    const [kind, text] = outcome.data.done
      ? ([PopupKind.Success, 'Admin.Password.SetSuccessfully'] as const)
      : ([PopupKind.Failure, 'Admin.Password.NotSetSuccessfully'] as const);
    await this.popup.show(kind, this.text(text), true);
    if (!this.screen.destroyed) await this.afterSet();
  }

  /** One request at a time. */
  private async ask<T>(call: () => Promise<Outcome<T>>): Promise<Outcome<T> | undefined> {
    const outcome = await this.isBusy.during(call);
    if (outcome && !outcome.ok) this.feedback.showErrorToast(outcome.text);
    return outcome;
  }
}
