import { part } from '../ground.ts';

export const epin = part(() => ({}));
