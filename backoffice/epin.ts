import type { Call } from './call.ts';

export const epin: Call[] = [];
