import type { Call } from './call.ts';

export const network: Call[] = [];
