import { inject, Service } from '@angular/core';
import { ownTexts } from '../../labels/own-texts';
import { DeviceStore, tried } from '../device/device-store';
import { isPhone } from '../device/phone';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { Navigator } from '../navigation/navigator';
import { Values } from '../state/values';
import { Payments } from './payments';

/** What there is to tell of a payment, and the screen that shows what has become of it. */
interface OpenPayment {
  header: string;
  outcome: string;
  state?: object;
}

const name = 'openpayment';

/** Keeps a payment whose end is open, in case the app is closed or the login ends meanwhile: then the next start or sign-in tells the same member. */
@Service()
export class LostPayment {
  private readonly device = inject(DeviceStore);
  private readonly feedback = inject(CommonUtilityService);
  private readonly navigator = inject(Navigator);
  private readonly payments = inject(Payments);
  private readonly values = inject(Values);
  private readonly text = ownTexts({
    'payment.lost':
      'No answer has reached you. This may have gone through: look before you do it again. If its payment page is still open, close it.',
  });
  /** Whose payment it is, also when their login ends meanwhile. */
  private payer = 0;

  keep(payment: OpenPayment): void {
    this.payer = this.values.customerId;
    this.note(payment);
  }

  drop(): void {
    this.note();
  }

  async tell(): Promise<void> {
    const payer = (this.payer = this.values.customerId);
    const lost = this.all()[payer];
    if (!lost) return;
    const { header, outcome, state } = lost;
    const onClose = () => {
      // While its page is open, the next start tells, too.
      if (!this.payments.ownPage()) this.drop();
      // It stays when the login ends meanwhile, and is read on the sign-in.
      if (outcome && payer === this.values.customerId) void this.navigator.forward(outcome, state);
    };
    await this.feedback.populateAlert({ header, message: this.text('payment.lost'), mustAnswer: true, onClose });
  }

  /** By member: another one may pay before the first comes back. */
  private all(): Record<number, OpenPayment | undefined> {
    return tried(() => JSON.parse(this.store.getItem(name) ?? '') as Record<number, OpenPayment>) ?? {};
  }

  private note(payment?: OpenPayment): void {
    tried(() => this.store.setItem(name, JSON.stringify({ ...this.all(), [this.payer]: payment })));
  }

  /** Other tabs of a browser go on: each has its own. */
  private get store(): Pick<Storage, 'getItem' | 'setItem'> {
    return isPhone() ? this.device : sessionStorage;
  }
}
