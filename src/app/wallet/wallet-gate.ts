import { inject } from '@angular/core';
import { PasswordGate } from '../core/gate/password-gate';
import { EWalletService } from './e-wallet-service';

/** For `afterSet`: the screen goes on asking for a new password when one was set. */
export const keepsAsking = (): void => undefined;

/** Stands before each wallet screen until the member has entered the wallet password, once in a login. */
export function walletGate(load: () => unknown, afterSet = load): PasswordGate {
  const wallet = inject(EWalletService);
  const password = {
    flag: 'isEwalletPasswordVerified',
    title: 'Account.MemberEwalletLogin',
    login: wallet.eWalletLogin,
    set: wallet.setMemberEWalletPassword,
    forgot: wallet.ewalletFrogetPassword,
  } as const;
  return new PasswordGate(password, load, afterSet);
}
