import { inject } from '@angular/core';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { ownTexts } from '../labels/own-texts';

/** While a screen is built: tells members that money may have moved although no answer came, and where they find out. */
export function lostAnswer(): (label: 'ewallet.transfer.unknown' | 'ewallet.withdrawal.unknown' | 'ewallet.addmoney.unknown') => Promise<void> {
  const feedback = inject(CommonUtilityService);
  const text = ownTexts({
    'ewallet.transfer.unknown': 'No answer came back, so the money may have been sent. Look into your account statement before you send it again.',
    'ewallet.withdrawal.unknown': 'No answer came back, so your request may have been received. Look at your withdrawals before you send it again.',
    'ewallet.addmoney.unknown': 'No answer came back, so your request may have been received. Look at your add-money requests before you send it again.',
  });
  return (label) => feedback.populateAlert({ message: text(label), mustAnswer: true });
}
