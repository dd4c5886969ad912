/*
 * Handles the member's second password for e-pins and gathers the calls of the neighbouring files
 * into one list. The password lives in `pinPassword` on the member. Logging in only compares and
 * stores nothing; the lists of orders and of usable pins pass the current password to `guarded` on
 * each request.
 */
import { envelopeText, get, json, post, verdict, type Call } from './call.ts';
import { epinOrder } from './epin-order.ts';
import { epinReport } from './epin-report.ts';
import { epinRequests } from './epin-requests.ts';
import { epinTransfers } from './epin-transfers.ts';
import { say } from './world/products.ts';

const wrongPassword = { en: 'The e-pin password is wrong.', fr: 'Le mot de passe e-pin est incorrect.' };

/** The second password, and all that lies behind it: a file beside this one for each part. */
export const epin: Call[] = [
  post('/EPin/EPinSetPassword', { s: json({ txtNewPassword: '', txtConfirmPassword: '' }) }, ({ s }, member) => {
    // Works only while there is no password yet; a later change has to go through
    // EPinChangePassword, which asks for the old one.
    if (member.pinPassword || s.txtNewPassword !== s.txtConfirmPassword) return verdict(0);
    member.pinPassword = s.txtNewPassword;
    return verdict(1);
  }),
  post('/EPin/EPinLogin', { s: json({ txtNewPassword: '' }) }, ({ s }, member) =>
    member.pinPassword === s.txtNewPassword ? verdict(1) : verdict(0, say(wrongPassword, member)),
  ),
  get('/EPin/GetEPinChangePassword', {}, (_, { pinPassword }) => verdict(pinPassword ? 1 : 0)),
  post('/EPin/EPinChangePassword', { s: json({ txtNewPassword: '', txtOldPassword: '', txtConfirmPassword: '' }) }, ({ s }, member) => {
    if (member.pinPassword !== s.txtOldPassword) return verdict(0, say(wrongPassword, member));
    member.pinPassword = s.txtNewPassword;
    return verdict(1);
  }),
  post('/EPin/MemberEPinForgetPassword', {}, (_, { email }) => ({ ...envelopeText(`A new password is on its way to ${email}.`), Status: 1 })),

  ...epinOrder,
  ...epinRequests,
  ...epinReport,
  ...epinTransfers,
];
