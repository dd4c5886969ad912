import type { Answer } from '../core/server/base-api-provider';
import { envelope, failure, resultUnlessError, serverError, success, type Outcome } from '../core/server/reply';
import type { Tree, TreeIconSet, TreePopupRows } from './tree-records';

/** The binary tree: fifteen places, those below place n at 2n + 1 and 2n + 2. */
export function tree(answer: Answer): Outcome<Tree> {
  const places = envelope<Tree['places']>(answer);
  return places.ok ? withParts(places.data, answer.body) : places;
}

/** A generation tree: thirteen places, those below place n at 3n + 1 to 3n + 3. An error text counts even without a result. */
export function generationTree(answer: Answer): Outcome<Tree> {
  const places = resultUnlessError<{ Table: Tree['places'] }>(answer);
  if (!places.ok) return places;
  return places.data ? withParts(places.data.Table, answer.body) : failure(serverError);
}

/** Beside the places come the pictures, without which the reply does not count, and the rows of the details. */
function withParts(places: Tree['places'], body: unknown): Outcome<Tree> {
  const { c, r1 } = body as { c?: string | null; r1?: string | null };
  const icons = envelope<TreeIconSet>({ ok: true, body: { e: '', r: c } });
  const details = resultUnlessError<TreePopupRows>({ ok: true, body: { r: r1 } });
  return icons.ok && details.ok ? success({ places, icons: icons.data, details: details.data }) : failure(serverError);
}
