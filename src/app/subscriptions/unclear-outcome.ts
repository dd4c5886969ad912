import { inject } from '@angular/core';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { Navigator } from '../core/navigation/navigator';
import { ownTexts } from '../labels/own-texts';

const texts = {
  'subscription.outcome.unknown': 'No clear answer came back, so your subscription may have been paid. Your subscriptions show whether it was.',
  'upgrade.outcome.unknown': 'No clear answer came back, so your request may have been received. Your upgrades show whether it was.',
};

/**
 * While a screen is built. To pay again could be to pay twice: the member hears that money may have moved, and is led from the
 * screens that could do so to where it shows.
 */
export function unclearOutcome(label: keyof typeof texts, screens: string[], history: string): () => Promise<void> {
  const feedback = inject(CommonUtilityService);
  const navigator = inject(Navigator);
  const text = ownTexts(texts);
  const lead = () => void (screens.some((screen) => navigator.isAt(screen)) && navigator.root(history));
  return () => feedback.populateAlert({ message: text(label), mustAnswer: true, onClose: lead });
}
