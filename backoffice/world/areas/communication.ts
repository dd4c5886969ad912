/*
 * Builds the letters first, because the folders are made from them; the notices come from payouts
 * and orders.
 */
import { part } from '../ground.ts';
import { createFolders, createLetters, createNotices } from '../messages.ts';
import { createTickets } from '../tickets.ts';

export const communication = part(({ members, payouts, orders, start }) => {
  const letters = createLetters(members, start);
  return { letters, folders: createFolders(members, letters), notices: createNotices(payouts, orders, start), tickets: createTickets(members, start) };
});
