import { Chance } from './chance.ts';
import { money } from './company.ts';
import type { Member } from './members.ts';
import type { Order } from './orders.ts';
import type { Payout } from './payouts.ts';
import { compare, day, later, type Moment } from './time.ts';

export interface Message {
  id: number;
  to: Member;
  /** Nobody for the company's own notices. */
  from?: Member;
  at: Moment;
  subject: string;
  text: string;
  read: boolean;
}

const questions: [subject: string, text: string][] = [
  ['Which package for my sister?', 'My sister wants to join. She would start small. Would you take Starter or Growth?'],
  ['Meeting on Saturday', 'Eight people have said yes for Saturday. Can you bring the moringa samples?'],
  ['My first order has come', 'The parcel was here after three days. The tea is as good as you said. Thank you!'],
  ['Question about the payout', 'My right leg is much smaller than the left one. Where should I place the next member?'],
  ['Photos for the training', 'I have put the photos of last week in order. Tell me if you want them for your team.'],
  ['Two new faces', 'My neighbour and her brother will join this week. I will place one on each side.'],
  ['Travel fund', 'How many points are still missing for the travel fund? I want to tell my team.'],
  ['Bank details', 'I have a new bank account. Do I have to upload my documents again?'],
];

/** What sponsors and recruits write to each other, and the company's notices about money and parcels. Old ones have been read. */
export function createMessages(members: Member[], payouts: Payout[], orders: Order[], now: Moment): Message[] {
  const chance = new Chance('messages');
  const letters = members.flatMap((member) => {
    const { sponsor, joined, name } = member;
    if (!sponsor) return [];
    const welcome = `Good to have you with us, ${name.split(' ')[0]}! Look at the training first, then call me.`;
    const [subject, text] = chance.one(questions);
    return [
      { to: member, from: sponsor, at: later(joined, 60), subject: 'Welcome to the team', text: welcome },
      { to: sponsor, from: member, at: chance.moment(joined, 3, 90), subject, text },
    ];
  });
  const recent = later(now, -60 * day);
  const notices = [
    ...payouts
      .filter(({ to, net }) => to > recent && net > 0)
      .map(({ member, to, number, net }) => ({
        to: member,
        at: later(to, day),
        subject: `Payout ${number}`,
        text: `${money(net, member.currency)} has been added to your e-wallet.`,
      })),
    ...orders
      .filter(({ placed, status }) => placed > recent && (status === 'In Transit' || status === 'Completed'))
      .map(({ member, placed, id }) => ({
        to: member,
        at: later(placed, 3 * day),
        subject: `Order ${id}`,
        text: 'Your parcel is on its way.',
      })),
  ];
  return [...letters, ...notices]
    .filter(({ at }) => at <= now)
    .sort((one, other) => compare(one.at, other.at))
    .map((message, at) => ({ ...message, id: 9_000 + at, read: message.at < later(now, -14 * day) }));
}
