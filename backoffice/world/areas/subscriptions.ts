import { part } from '../ground.ts';

export const subscriptions = part(() => ({}));
