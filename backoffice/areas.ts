import { access } from './access.ts';
import type { Call } from './call.ts';
import { checkout } from './checkout.ts';
import { codes } from './codes.ts';
import { communication } from './communication.ts';
import { content } from './content.ts';
import { dashboard } from './dashboard.ts';
import { downline } from './downline.ts';
import { epin } from './epin.ts';
import { files } from './files.ts';
import { network } from './network.ts';
import { orders } from './orders.ts';
import { payout } from './payout.ts';
import { places } from './places.ts';
import { prepaid } from './prepaid.ts';
import { profile } from './profile.ts';
import { qualification } from './qualification.ts';
import { recharge } from './recharge.ts';
import { registration } from './registration.ts';
import { shell } from './shell.ts';
import { shop } from './shop.ts';
import { subscriptions } from './subscriptions.ts';
import { wallet } from './wallet.ts';

/** The calls of every area. */
export const areas: Call[][] = [
  access,
  checkout,
  codes,
  communication,
  content,
  dashboard,
  downline,
  epin,
  files,
  network,
  orders,
  payout,
  places,
  prepaid,
  profile,
  qualification,
  recharge,
  registration,
  shell,
  shop,
  subscriptions,
  wallet,
];
