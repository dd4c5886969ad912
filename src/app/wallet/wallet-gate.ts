import { inject } from '@angular/core';
import { PasswordGate } from '../core/gate/password-gate';
import { EWalletService } from './e-wallet-service';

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
