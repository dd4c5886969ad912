import { access } from './access.ts';
import type { Call } from './call.ts';
import { checkout } from './checkout.ts';
import { codes } from './codes.ts';
import { dashboard } from './dashboard.ts';
import { files } from './files.ts';
import { places } from './places.ts';
import { recharge } from './recharge.ts';
import { registration } from './registration.ts';
import { shell } from './shell.ts';
import { shop } from './shop.ts';
import { wallet } from './wallet.ts';

/** The calls of every area. */
export const areas: Call[][] = [access, checkout, codes, dashboard, files, places, recharge, registration, shell, shop, wallet];
