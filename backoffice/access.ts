import { randomBytes } from 'node:crypto';
import { accountClosed } from './answer.ts';
import { anything, envelope, json, open, post, refusal } from './call.ts';
import { picture } from './pictures.ts';
import type { Member } from './world/members.ts';

const loginReply = (member: Member, Token: string) => ({
  FullName: member.name,
  Email: member.email,
  CustomerId: member.customerId,
  MemId: String(member.memberId),
  PictureId: String(member.memberId),
  Token,
  NotificationStatus: member.notifications,
  MemNo: member.number,
  MobileNumber: member.mobile,
  ProfilePictureUrl: picture(member.name),
  FingerPrintAccess: member.fingerprint,
  SelectedLanguageId: member.language.id,
  SelectedCurrencyId: member.currency.id,
  IsChangePassword: member.mustChangePassword ?? false,
});

const signIn = { username: '', password: '', PlayerId: anything<string | null>(), roleId: 3 };

export const access = [
  open.post('/Login/Token', { s: json(signIn) }, ({ s }, _, world) => {
    const member = world.members.find(({ number }) => number === s.username.toUpperCase());
    if (member?.password !== s.password) return refusal(400, 'The user name or the password is wrong.');
    if (member.closed) return accountClosed;
    const token = randomBytes(42).toString('base64');
    world.logins.set(token, member);
    return envelope(loginReply(member, token));
  }),

  post('/Login/LogOut', { s: json({ username: '', id: 0, playerId: '' }) }, (_, __, world, { token }) => world.logins.delete(token)),
];
