/*
 * Makes the past withdrawals from the ground's wallet and start.
 */
import { part } from '../ground.ts';
import { createWithdrawals } from '../withdrawals.ts';

export const wallet = part((ground) => ({ withdrawals: createWithdrawals(ground.wallet, ground.start) }));
