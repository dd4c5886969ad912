import { inject, Service } from '@angular/core';
import { ownTexts } from '../../labels/own-texts';
import { DeviceStore, tried } from '../device/device-store';
import { isPhone } from '../device/phone';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { Navigator } from '../navigation/navigator';
import { Values } from '../state/values';

/** What there is to tell of a payment, and the screen that shows what has become of it. */
interface OpenPayment {
  header: string;
  outcome: string;
  state?: object;
}

/** Keeps a payment whose end is open, in case the app is closed or the login ends meanwhile: then the next start or sign-in tells the same member. */
@Service()
export class LostPayment {
  private readonly device = inject(DeviceStore);
  private readonly feedback = inject(CommonUtilityService);
  private readonly navigator = inject(Navigator);
  private readonly values = inject(Values);
  private readonly text = ownTexts({
    'payment.lost': 'No answer has reached you. This may have gone through: look before you do it again.',
  });
  /** Each member has their own: another one may pay before the first comes back. It stays the same when the login ends meanwhile. */
  private name = '';

  keep(payment: OpenPayment): void {
    this.name = this.ownName();
    tried(() => this.store.setItem(this.name, JSON.stringify(payment)));
  }

  drop(): void {
    tried(() => this.store.removeItem(this.name));
  }

  async tell(): Promise<void> {
    this.name = this.ownName();
    const lost = tried(() => JSON.parse(this.store.getItem(this.name) ?? '') as OpenPayment);
    if (!lost) return;
    const { header, outcome, state } = lost;
    const onClose = () => {
      this.drop();
      // It stays when the login ends meanwhile, and is read on the sign-in.
      if (outcome && this.name === this.ownName()) void this.navigator.forward(outcome, state);
    };
    await this.feedback.populateAlert({ header, message: this.text('payment.lost'), mustAnswer: true, onClose });
  }

  private ownName(): string {
    return `openpayment${this.values.customerId}`;
  }

  /** Other tabs of a browser go on: each has its own. */
  private get store(): Pick<Storage, 'getItem' | 'setItem' | 'removeItem'> {
    return isPhone() ? this.device : sessionStorage;
  }
}
