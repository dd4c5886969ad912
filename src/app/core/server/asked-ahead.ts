declare global {
  interface Window {
    /** What index.html asks the server before the app is there. It takes a failure away again. */
    askedAhead?: { address: string; at: number; answer: Promise<Response> };
  }
}

const freshFor = 60_000;

/** The answer to what the page has asked already. It counts once, and not when the app comes to it late, as after a start without a line. */
export function askedAhead(address: string): Promise<Response> | undefined {
  const asked = window.askedAhead;
  if (asked?.address !== address) return undefined;
  delete window.askedAhead;
  return Date.now() - asked.at < freshFor ? asked.answer : undefined;
}
