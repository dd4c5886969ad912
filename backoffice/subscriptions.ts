import type { Call } from './call.ts';

export const subscriptions: Call[] = [];
