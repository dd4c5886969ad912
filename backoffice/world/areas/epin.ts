/*
 * Leaves the work to createEpins, which also books e-pin orders into the wallet.
 */
import { createEpins } from '../epins.ts';
import { part } from '../ground.ts';

export const epin = part(({ members, wallet, start }) => createEpins(members, wallet, start));
