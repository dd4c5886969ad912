/*
 * Joins subscriptions and upgrades in one flat object; upgrades would win a shared key.
 */
import { part } from '../ground.ts';
import { createSubscriptions } from '../subscriptions.ts';
import { createUpgrades } from '../upgrades.ts';

export const subscriptions = part((ground) => ({ ...createSubscriptions(ground), ...createUpgrades(ground) }));
