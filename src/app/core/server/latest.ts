import type { Outcome } from './reply';

/** For what is asked again and again, `newest = latest()`: an answer that a later request has overtaken is undefined, and changes nothing. */
export function latest(): <T>(answer: Promise<Outcome<T>>) => Promise<Outcome<T> | undefined> {
  let last: unknown;
  return async (answer) => {
    last = answer;
    const outcome = await answer;
    return last === answer ? outcome : undefined;
  };
}
