import { part } from '../ground.ts';

export const qualification = part(() => ({}));
