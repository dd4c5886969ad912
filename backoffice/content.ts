import type { Call } from './call.ts';

export const content: Call[] = [];
