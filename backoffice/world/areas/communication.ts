import { part } from '../ground.ts';

export const communication = part(() => ({}));
