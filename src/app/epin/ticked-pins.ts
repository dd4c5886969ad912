export const ticked = <T extends { Selected?: boolean }>(pins: readonly T[] | null | undefined): T[] => (pins ?? []).filter(({ Selected }) => Selected);

/** A comma follows each id; no pins are null. */
export const tickedIds = (pins: readonly { Id: number }[]): string | null => pins.map(({ Id }) => `${Id},`).join('') || null;
