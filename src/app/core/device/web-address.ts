/** A sign of its own, as in "100% wool.pdf"; "%20" stands for another one. */
const barePercent = /%(?![\da-f]{2})/gi;

/** The http or https address that a text from outside stands for; undefined for anything else, which is never opened. */
export function webAddress(text: unknown, base?: string): string | undefined {
  if (typeof text !== 'string' || !text) return undefined;
  try {
    const { protocol, href } = new URL(text.replace(barePercent, '%25'), base || undefined);
    return protocol === 'https:' || protocol === 'http:' ? href : undefined;
  } catch {
    return undefined;
  }
}
