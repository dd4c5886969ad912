import type { Call } from './call.ts';

export const profile: Call[] = [];
