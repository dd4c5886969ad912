/*
 * Adds nothing to the world but an empty object.
 */
import { part } from '../ground.ts';

export const payout = part(() => ({}));
