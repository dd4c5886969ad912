/** An address of the web as browsers write it, what is encoded already left alone; undefined for anything else. */
export function webAddress(text: string): string | undefined {
  const url = URL.parse(text);
  return url && /^https?:$/.test(url.protocol) ? url.href : undefined;
}
