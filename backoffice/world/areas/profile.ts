import { part } from '../ground.ts';

export const profile = part(() => ({}));
