import { inject } from '@angular/core';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { Navigator } from '../core/navigation/navigator';

export interface UncertainRequest {
  /** Where the member has sent it. */
  screen: string;
  /** Where the member sees what has become of it. */
  outcome: string;
  /** Says that it may have been carried out. */
  text: () => string;
}

/**
 * While a screen or a service is built: tells why a request about money has failed. Where no answer came, to send it again could be
 * to pay again: the member is led to the outcome first.
 */
export function failureTeller({ screen, outcome, text }: UncertainRequest): (failure: { text: string; refused?: true }) => void {
  const feedback = inject(CommonUtilityService);
  const navigator = inject(Navigator);
  const lead = () => void (navigator.isAt(screen) && navigator.root(outcome));
  return (failure) => {
    if (failure.refused) feedback.showErrorToast(failure.text);
    else void feedback.populateAlert({ message: text(), mustAnswer: true, onClose: lead });
  };
}
