import { isPhone } from './phone';

/** Puts a text on the clipboard; answers false when the system does not allow it. */
export async function copyText(text: string): Promise<boolean> {
  try {
    if (isPhone()) await (await import('@capacitor/clipboard')).Clipboard.write({ string: text });
    else await navigator.clipboard.writeText(text);
    return true;
  } catch {
    return false;
  }
}
