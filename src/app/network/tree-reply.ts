import type { Answer } from '../core/server/base-api-provider';
import { envelope, envelopeIfAny, errorOrResult, failure, serverError, success, type Outcome } from '../core/server/reply';
import type { Tree, TreeIconSet, TreePopupRows } from './tree-records';

/** The binary tree: fifteen places, those below place n at 2n + 1 and 2n + 2. */
export const tree = (answer: Answer): Outcome<Tree> => withParts(envelope<Tree['places'] | null>(answer), answer);

/** A generation tree: thirteen places, those below place n at 3n + 1 to 3n + 3. */
export function generationTree(answer: Answer): Outcome<Tree> {
  const result = errorOrResult<{ Table: Tree['places'] | null }>(answer);
  return withParts(result.ok ? success(result.data.Table) : result, answer);
}

/** Beside the places come the pictures, without which they do not count, and the rows of the details. The member at the top is always there. */
function withParts(places: Outcome<Tree['places'] | null>, { body }: Answer): Outcome<Tree> {
  if (!places.ok) return places;
  if (!places.data?.length) return failure(serverError);
  const { c, r1 } = body as { c?: string | null; r1?: string | null };
  const icons = envelope<TreeIconSet | null>({ ok: true, body: { r: c } });
  const details = envelopeIfAny<TreePopupRows>({ ok: true, body: { r: r1 } });
  return icons.ok && details.ok ? success({ places: places.data, icons: icons.data ?? {}, details: details.data }) : failure(serverError);
}
