import type { Call } from './call.ts';

export const payout: Call[] = [];
