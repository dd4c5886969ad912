/*
 * Builds the whole state of the back office by handing one shared ground to each area and merging
 * what they return into a single flat object. Where two areas return the same name, the later
 * spread wins, so a new name has to be free in all of them.
 */
import { communication } from './areas/communication.ts';
import { content } from './areas/content.ts';
import { epin } from './areas/epin.ts';
import { network } from './areas/network.ts';
import { orders } from './areas/orders.ts';
import { payout } from './areas/payout.ts';
import { prepaid } from './areas/prepaid.ts';
import { profile } from './areas/profile.ts';
import { qualification } from './areas/qualification.ts';
import { subscriptions } from './areas/subscriptions.ts';
import { wallet } from './areas/wallet.ts';
import { createGround } from './ground.ts';

/**
 * Follows from what the areas return, so a new field needs no declaration here.
 */
export type World = ReturnType<typeof createWorld>;

/** Everything the back office knows. Its history is the same each day, up to this morning; what calls change stays changed. */
export function createWorld(demoMember: { number: string; password: string }) {
  const ground = createGround(demoMember);
  return {
    ...ground,
    ...network(ground),
    ...payout(ground),
    ...qualification(ground),
    ...epin(ground),
    ...orders(ground),
    ...profile(ground),
    ...subscriptions(ground),
    ...communication(ground),
    ...content(ground),
    ...wallet(ground),
    ...prepaid(ground),
  };
}
