import { part } from '../ground.ts';

export const orders = part(() => ({}));
