import { Chance } from './chance.ts';
import { money } from './company.ts';
import type { Member } from './members.ts';
import type { Order } from './orders.ts';
import type { Payout } from './payouts.ts';
import { compare, day, later, type Moment } from './time.ts';

/** What the company notifies a member of. */
export interface Notice {
  to: Member;
  at: Moment;
  subject: string;
  text: string;
  /** Number of the photo below it, if there is one. */
  picture?: number;
  read: boolean;
}

export interface Letter {
  id: number;
  /** Nobody for the company. */
  from?: Member;
  /** Nobody for the company. */
  to: Member[];
  at: Moment;
  subject: string;
  text: string;
  /** For each one who still keeps it. */
  copies: Map<Member, Copy>;
}

export interface Copy {
  read: boolean;
  /** The folder in which it lies, unless it is in the inbox. */
  folder?: Folder;
}

export interface Folder {
  id: number;
  owner: Member;
  name: string;
}

const questions: [subject: string, text: string][] = [
  ['Which package for my sister?', 'My sister wants to join. She would start small. Would you take Starter or Growth?'],
  ['Meeting on Saturday', 'Eight people have said yes for Saturday. Can you bring the moringa samples?'],
  ['My first order has come', 'The parcel was here after three days. The tea is as good as you said. Thank you!'],
  ['Question about the payout', 'My right leg is much smaller than the left one. Where should I place the next member?'],
  ['Photos for the training', 'I have put the photos of last week in order.\n\nTell me if you want them for your team.'],
  ['Two new faces', 'My neighbour and her brother will join this week. I will place one on each side.'],
  ['Travel fund', 'How many points are still missing for the travel fund? I want to tell my team.'],
  ['Bank details', 'I have a new bank account. Do I have to upload my documents again?'],
];

/** Puts a letter into the box of everybody whom it concerns. */
export function write(letters: Letter[], letter: Omit<Letter, 'id' | 'copies'>, read = false): Letter {
  const copies = new Map([...letter.to.map((member): [Member, Copy] => [member, { read }]), ...(letter.from ? [[letter.from, { read: true }] as const] : [])]);
  const written = { ...letter, id: 9_000 + letters.length, copies };
  letters.push(written);
  return written;
}

/** What sponsors and recruits write to each other, and what the company writes to them. Old letters have been read. */
export function createLetters(members: Member[], now: Moment): Letter[] {
  const chance = new Chance('messages');
  const letters: Letter[] = [];
  members
    .flatMap((member) => {
      const { sponsor, joined, name, confirmed } = member;
      if (!sponsor) return [];
      const welcome = `Good to have you with us, ${name.split(' ')[0]}! Look at the training first, then call me.`;
      const [subject, text] = chance.one(questions);
      return [
        { to: [member], from: sponsor, at: later(joined, 60), subject: 'Welcome to the team', text: welcome },
        { to: [sponsor], from: member, at: chance.moment(joined, 3, 90), subject, text },
        // The first of a large team write every week.
        ...(sponsor.recruits.length > 5 && sponsor.recruits.indexOf(member) < 2
          ? [{ to: [sponsor], from: member, at: chance.moment(now, -6, -1), subject: 'Training on Saturday', text: `Hello ${sponsor.name.split(' ')[0]},\n\nwe meet at ten in the community hall. Eleven members have said yes so far, four of them new.\n\nCould you bring the samples?` }]
          : []),
        ...(confirmed ? [{ to: [member], at: later(confirmed, 2 * day), subject: 'Your documents have been approved', text: 'Thank you. There is nothing more to do for you.' }] : []),
      ];
    })
    .filter(({ at }) => at <= now)
    .sort((one, other) => compare(one.at, other.at))
    .forEach((letter) => write(letters, letter, letter.at < later(now, -14 * day)));
  return letters;
}

/** Who gets much mail has filed the first thanks of new members. */
export function createFolders(members: Member[], letters: Letter[]): Folder[] {
  return members
    .filter(({ recruits }) => recruits.length > 5)
    .flatMap((owner, at) => {
      const folders = ['First orders', 'Team'].map((name, number) => ({ id: 100 + at * 2 + number, owner, name }));
      for (const { subject, copies } of letters) {
        const copy = copies.get(owner);
        if (copy?.read && subject === 'My first order has come') copy.folder = folders[0];
      }
      return folders;
    });
}

/** About money and parcels, the newest first. */
export function createNotices(payouts: Payout[], orders: Order[], now: Moment): Notice[] {
  const recent = later(now, -60 * day);
  const paid = payouts
    .filter(({ to, net }) => to > recent && net > 0)
    .map(({ member, to, number, net }) => ({
      to: member,
      at: later(to, day),
      subject: `Payout ${number}`,
      text: `<b>${money(net, member.currency)}</b> has been added to your e-wallet. The voucher in your commission ledger says how the sum came about, and which taxes were kept.`,
    }));
  const sent = orders
    .filter(({ placed, status }) => placed > recent && (status === 'In Transit' || status === 'Completed'))
    .map(({ member, placed, id }) => ({ to: member, at: later(placed, 3 * day), subject: `Order ${id}`, text: 'Your parcel is on its way.', picture: id }));
  return [...paid, ...sent]
    .filter(({ at }) => at <= now)
    .sort((one, other) => compare(other.at, one.at))
    .map((notice) => ({ ...notice, read: notice.at < later(now, -14 * day) }));
}
