import type { Call } from './call.ts';

export const qualification: Call[] = [];
