import type { Call } from './call.ts';

export const communication: Call[] = [];
