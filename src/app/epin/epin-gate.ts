import { inject } from '@angular/core';
import { PasswordGate } from '../core/gate/password-gate';
import { EpinService } from './epin-service';

/** Stands before each e-pin screen until the member has entered the e-pin password, once in a login. `load` makes the screen's first call. */
export function epinGate(load: () => unknown): PasswordGate {
  const epin = inject(EpinService);
  let isSet = false;
  const password = {
    flag: 'isEPinPasswordVerified',
    title: 'Account.Fields.EpinPassword',
    login: epin.enterEPinPassword,
    set: async (pair: Parameters<typeof epin.setEPinPassword>[0]) => {
      const outcome = await epin.setEPinPassword(pair);
      isSet = outcome.ok && outcome.data.isSet;
      return outcome;
    },
    forgot: epin.ePinFrogetPassword,
  } as const;
  return new PasswordGate(password, load, () => isSet && load());
}
