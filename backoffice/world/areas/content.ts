import { part } from '../ground.ts';

export const content = part(() => ({}));
