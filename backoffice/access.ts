/*
 * Signs members in and out, replaces forgotten or old passwords, and takes in or cancels requests
 * to close an account. A login is a random token under which world.logins holds the member, and
 * later requests are recognised by it. Changing a password takes two calls, one that issues a code
 * and one that brings it back, unless the member has been told to change it. A request to close
 * lives in member.closing, which the enquiry calls read, set and clear.
 */
import { randomBytes } from 'node:crypto';
import { accountClosed } from './answer.ts';
import { anything, checkCustomer, envelope, envelopeText, get, json, open, post, refusal, secret, text } from './call.ts';
import { portrait } from './pictures.ts';
import type { Member } from './world/members.ts';
import { say } from './world/products.ts';
import { clock } from './world/time.ts';
import type { World } from './world/world.ts';

/**
 * The mobile number loses all up to its first space and gains a 0, so '+91 12345' becomes
 * '012345'. A member without the mustChangePassword flag is reported as false.
 */
const loginReply = (member: Member, Token: string) => ({
  FullName: member.name,
  Email: member.email,
  CustomerId: member.customerId,
  MemId: String(member.memberId),
  PictureId: String(member.memberId),
  Token,
  NotificationStatus: member.notifications,
  MemNo: member.number,
  /** As it is dialled at home. */
  MobileNumber: member.mobile.replace(/^\S+ /, '0'),
  ProfilePictureUrl: portrait(member),
  FingerPrintAccess: member.fingerprint,
  SelectedLanguageId: member.language.id,
  SelectedCurrencyId: member.currency.id,
  IsChangePassword: member.mustChangePassword ?? false,
});

/**
 * An example to compare with, not default values: names must arrive in this order, and PlayerId
 * may be null or anything else.
 */
const signIn = { username: '', password: '', PlayerId: anything<string | null>(), roleId: 3 };

/**
 * Adds a login without ending others of the same member. 42 bytes make 56 base64 characters, with
 * no padding at the end.
 */
function newLogin(member: Member, { logins }: World): string {
  const token = randomBytes(42).toString('base64');
  logins.set(token, member);
  return token;
}

/**
 * Member numbers match in either case, because the typed name is raised to capitals first; user
 * names must match exactly. Gives undefined when nobody fits.
 */
const memberNamed = (name: string, { members }: World) => members.find(({ number, username }) => number === name.toUpperCase() || username === name);

const passwords = { OldPassword: '', NewPassword: '', ConfirmPass: '', OtpEmailEnabled: true, OtpPhoneEnabled: true, EnteredOTP: '' };

/**
 * The c of '0' tells the app that no code is awaited; '1' is kept for the reply that has just
 * issued one.
 */
const refused = (e: string) => ({ e, r: '', c: '0' });

/** Only Indian numbers get an SMS. */
export const codeSettings = ({ country, mobile, email }: Member) => {
  const byPhone = country === 'India';
  return { OtpEmailEnabled: true, OtpPhoneEnabled: byPhone, Phone: byPhone ? mobile.replace('+91 ', '') : '', Email: email };
};

/**
 * The app sends back the Key, and find takes the first match, so keys must stay unique. The texts
 * are picked by the member's language when they are sent.
 */
const reasons = [
  { Id: 11, en: 'I do not use the app any more', fr: 'Je n’utilise plus l’application', Key: 'NotUsed' },
  { Id: 12, en: 'I have another account', fr: 'J’ai un autre compte', Key: 'OtherAccount' },
  { Id: 13, en: 'I worry about my data', fr: 'Je m’inquiète pour mes données', Key: 'Privacy' },
  { Id: 14, en: 'Another reason', fr: 'Une autre raison', Key: 'Other' },
];

const farewell = {
  title: { en: 'Closing your account', fr: 'Fermeture de votre compte' },
  body: {
    en: `<p>We are sorry to see you go. When your account is closed:</p>
<ul><li>your place in the network is given up,</li><li>open orders are still <b>delivered</b>,</li>
<li>money left in your e-wallet is paid out to your bank account.</li></ul>`,
    fr: `<p>Nous regrettons votre départ. Quand votre compte sera fermé :</p>
<ul><li>vous perdrez votre place dans le réseau,</li><li>les commandes en cours seront tout de même <b>livrées</b>,</li>
<li>l’argent restant dans votre portefeuille électronique sera versé sur votre compte bancaire.</li></ul>`,
  },
};

/** Who asks to close an account, or to keep it: each value enciphered on its own. */
const closer = { c: text, l: text, r: text };

/**
 * Calls made with open also answer guests; for the others a member is certain by the time the
 * handler runs.
 */
export const access = [
  open.post('/Login/Token', { s: json(signIn) }, ({ s }, _, world, { guest }) => {
    const member = memberNamed(s.username, world);
    // An unknown name yields undefined, which equals no password sent, so it gets the same answer
    // as a wrong password.
    if (member?.password !== s.password) return refusal(400, 'The user name or the password is wrong.');
    if (member.closed) return accountClosed;
    // Guest 0 means that there is no guest, and then no cart changes hands.
    if (guest) world.carts.takeOver(guest, member);
    return envelope(loginReply(member, newLogin(member, world)));
  }),

  post('/Login/LogOut', { s: json({ username: '', id: 0, playerId: '' }) }, (_, __, world, { token }) => world.logins.delete(token)),

  /** The new password shows on the console like a code, and lasts for one sign-in. */
  open.post('/Customers/PasswordRecoverySend', { s: json({ Username: '' }) }, ({ s }, _, world) => {
    const member = memberNamed(s.Username, world);
    if (member?.closed) return { e: 'This account is closed.', r: '{"Result":0}' };
    if (!member) return { e: '', r: '{"Result":0}' };
    // The issued code replaces the password at once, so the old one no longer signs in.
    member.password = world.codes.issue('sign-in', member.number);
    member.mustChangePassword = true;
    return { e: '', r: '{"Result":1}' };
  }),

  get('/Login/GetChangePasswordOtp', { customerId: '' }, ({ customerId }, member, _, visit) => {
    // A foreign id is reported but does not stop the call; the answer is still about the member
    // who is logged in.
    checkCustomer(customerId, member, visit);
    return envelope(codeSettings(member));
  }),

  /** Who was sent here at sign-in needs no code. */
  post('/Login/ChangePassword', { s: json(passwords), c: text }, ({ s, c }, member, world, visit) => {
    checkCustomer(c, member, visit);
    if (s.OldPassword !== member.password) return refused('The current password is wrong.');
    // An empty EnteredOTP marks the first of the two calls: the code goes out and nothing changes
    // yet. The app then repeats the call with the code filled in.
    if (!member.mustChangePassword && !s.EnteredOTP) {
      world.codes.issue('login password', member.number);
      return { ...envelopeText('The code is on its way.'), c: '1' };
    }
    // Purpose and member number must be the same as when the code was issued, or the check fails.
    if (!member.mustChangePassword && !world.codes.check('login password', member.number, s.EnteredOTP)) return refused('This code is wrong.');
    Object.assign(member, { password: s.NewPassword, mustChangePassword: false });
    // The token used for this call ends here, so the app has to go on with the new one in the
    // reply.
    world.logins.delete(visit.token);
    return { ...envelope({ token: newLogin(member, world) }), c: '0' };
  }),

  get('/Enquiry/GetTopicReport', { systemName: '', l: '' }, ({ systemName }, member) =>
    systemName === 'DeleteAccount'
      ? { Status: true, r: secret({ Title: say(farewell.title, member), Body: say(farewell.body, member) }) }
      : { Status: false, r: '' },
  ),

  get('/Enquiry/GetDeleteAccountRequest', { id: '', lid: '' }, ({ id }, member, _, visit) => {
    checkCustomer(id, member, visit);
    const { closing } = member;
    // Taking out Id and Key leaves just the texts by language, which is what say chooses from.
    const choices = reasons.map(({ Id, Key, ...words }) => ({ Id, Name: say(words, member), Key }));
    // Either r holds the pending request or h holds the reasons to choose from, never both.
    return { Status: true, r: closing ? secret(closing) : '', g: 30, h: closing ? '' : secret(choices) };
  }),

  post('/Enquiry/DeleteAccountRequest', { ...closer, a: text }, ({ c, a }, member, _, visit) => {
    checkCustomer(c, member, visit);
    const reason = reasons.find(({ Key }) => Key === a);
    if (!reason) return { e: 'Please choose a reason.', r: '' };
    // The number follows from the member, so customer 57 gets 957 each time, and a second request
    // replaces the first. The description stays in the language of this moment.
    member.closing = { Id: 900 + member.customerId, CreatedOnUtc: clock(), Description: say(reason, member) };
    return { e: '', r: say({ en: 'We have received your request.', fr: 'Nous avons reçu votre demande.' }, member) };
  }),

  post('/Enquiry/CancelDeleteAccountRequest', { ...closer, e: text }, ({ c, e }, member, _, visit) => {
    checkCustomer(c, member, visit);
    // Fields arrive as texts, so the number is compared as one: customer 57 must send '957'.
    if (e !== String(member.closing?.Id)) return { e: 'There is no such request.', r: '' };
    member.closing = undefined;
    return { e: '', r: say({ en: 'Your account stays open.', fr: 'Votre compte reste ouvert.' }, member) };
  }),
];
