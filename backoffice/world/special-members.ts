import { languages } from './company.ts';
import type { Member } from './members.ts';

/** Members to sign in as besides the demo member. All have its password; the whole network has, in fact. */
export const specialMembers = {
  /** Reads the app in French. */
  french: { number: 'VM10300001', name: 'Éloïse Marchand', country: 'France', language: languages[1] },
  /** Is sent to choose a new password at sign-in. */
  newPassword: { number: 'VM10300002', name: 'Kabir Anand', country: 'India', mustChangePassword: true },
  /** Is told that the account is closed. */
  closed: { number: 'VM10300003', name: 'Teresa Quintal', country: 'Brazil', closed: true },
  /** Has more than six hundred movements in the e-wallet. */
  counter: { number: 'VM10300005', sellsAirtime: true },
  /** Joined today: nobody below, no money, no orders, nothing paid yet. */
  newcomer: { number: 'VM10300004', name: 'Amina Farouk', country: 'Kenya' },
} satisfies Record<string, Partial<Member>>;
