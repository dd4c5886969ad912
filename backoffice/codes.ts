/*
 * Issues codes: for registration to a phone number or e-mail address, for the other purposes under
 * the member's number. sendAgain builds those member routes, which differ in address and purpose
 * alone.
 */
import { checkCustomer, envelopeText, json, open, optional, post, text } from './call.ts';
import type { Purpose } from './world/codes.ts';

/** A reply says that a code is on its way, and never which. */
const sent = envelopeText('The code is on its way.');

const sendAgain = (address: string, purpose: Purpose) =>
  post(address, { c: text }, ({ c }, member, { codes }, visit) => {
    checkCustomer(c, member, visit);
    codes.issue(purpose, member.number);
    return sent;
  });

/** By SMS 1, by e-mail 2. */
const request = { email: optional(''), phoneNumber: optional(''), otpFor: 0 };

export const codes = [
  open.post('/Customers/GenerateAndSendSendOTP', { s: json(request) }, ({ s }, _, world) => {
    // Only 1 chooses the phone; any other value means e-mail.
    const to = s.otpFor === 1 ? s.phoneNumber : s.email;
    // Without a destination no code is issued.
    if (!to) return { e: 'Please say where the code should go.', r: '' };
    world.codes.issue('registration', to);
    return sent;
  }),

  sendAgain('/Login/ReSendChangePasswordOTP', 'login password'),
  sendAgain('/EWallet/ReSendEwalletChangePasswordOTP', 'e-wallet password'),
  sendAgain('/Customers/ReSendUpdateProfileOTP', 'profile'),
];
