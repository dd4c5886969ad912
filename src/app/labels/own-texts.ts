import { inject } from '@angular/core';
import { LabelService } from './label-service';

/** Texts of the app's own, for which a server may not have labels yet. While a screen is built: `text = ownTexts({ 'payment.open': 'A payment is open.' })`. */
export function ownTexts<K extends string>(texts: Record<K, string>): (key: K) => string {
  const labels = inject(LabelService);
  return (key) => {
    const text = labels.getLanguageResoureString(key);
    // Some servers answer with the key what they have no text for.
    return text && text.toLowerCase() !== key.toLowerCase() ? text : texts[key];
  };
}
