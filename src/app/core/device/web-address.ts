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

/** Where a picture is. The server's own may have a short address, which begins with a slash; those of the app never do. */
export const pictureAddress = (address: string | null | undefined, site: string) => (address?.startsWith('/') ? webAddress(address, site) : address);
