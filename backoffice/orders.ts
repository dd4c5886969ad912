import type { Call } from './call.ts';

export const orders: Call[] = [];
