import { Chance } from './chance.ts';
import { currencies, languages, type Currency, type Language } from './company.ts';
import { newPerson, type Person } from './people.ts';
import { specialMembers } from './special-members.ts';
import { day, later, type Moment } from './time.ts';

export interface Package {
  id: number;
  name: string;
  price: number;
}

export interface Member extends Person {
  /** Names the account: in carts, addresses and most requests. */
  customerId: number;
  /** Names the place in the network: in trees and searches. */
  memberId: number;
  /** Names the person to people. */
  number: string;
  /** Chosen at registration; the number serves as one too. */
  username?: string;
  password: string;
  /** Address below the site base, of a photo that the member has sent. */
  photo?: string;
  pan?: string;
  aadhaar?: string;
  joined: Moment;
  package: Package;
  /** When the package was paid; until then it counts for nobody. */
  confirmed?: Moment;
  sponsor?: Member;
  recruits: Member[];
  /** The place in the binary tree, where `left` and `right` hang below a member. */
  parent?: Member;
  left?: Member;
  right?: Member;
  /** Ranks reached, the highest last. */
  ranks: { name: string; reached: Moment }[];
  language: Language;
  currency: Currency;
  notifications: boolean;
  fingerprint: boolean;
  /** Opens the e-wallet; the member may not have set one yet. */
  walletPassword?: string;
  /** Opens the e-pins; missing until the member has set one. */
  pinPassword?: string;
  mustChangePassword?: boolean;
  closed?: boolean;
  /** The open request to close the account. */
  closing?: { Id: number; CreatedOnUtc: Moment; Description: string };
  /** Over a counter, all day long. */
  sellsAirtime?: boolean;
}

export const packages: Package[] = [
  { id: 1, name: 'Starter', price: 250_000 },
  { id: 2, name: 'Growth', price: 750_000 },
  { id: 3, name: 'Leader', price: 2_000_000 },
];

/** Two generations above the demo member, a few members beside, three hundred below: early ones recruit most. */
export function createMembers(demo: { number: string; password: string }, now: Moment): Member[] {
  const chance = new Chance('members');
  const names = new Set<string>();
  const members: Member[] = [];

  const join = (sponsor: Member | undefined, joined: Moment, own: Partial<Member> = {}, leg = nextLeg(sponsor)): Member => {
    const at = members.length;
    const paid = later(joined, chance.whole(10, 2 * day));
    const member: Member = {
      ...newPerson(chance, names, own),
      customerId: 4100 + at,
      memberId: 700 + at * 3,
      number: `VM${10_200_000 + at * 23 + chance.whole(0, 20)}`,
      password: demo.password,
      walletPassword: demo.password,
      pinPassword: demo.password,
      joined,
      package: packages[chance.whole(0, 5) >> 1],
      confirmed: paid < now && chance.next() > 0.03 ? paid : undefined,
      sponsor,
      recruits: [],
      ranks: [],
      language: languages[0],
      currency: currencies[0],
      notifications: true,
      fingerprint: false,
      ...own,
    };
    sponsor?.recruits.push(member);
    if (sponsor) place(member, sponsor, leg);
    members.push(member);
    return member;
  };

  /** Down the chosen leg to the first free place. */
  const place = (member: Member, sponsor: Member, leg: 'left' | 'right'): void => {
    let parent = sponsor;
    let side = leg;
    for (let next = parent[side]; next; next = parent[side]) {
      parent = next;
      side = chance.next() < 0.6 ? leg : leg === 'left' ? 'right' : 'left';
    }
    parent[side] = member;
    member.parent = parent;
  };

  const founder = join(undefined, later(now, -1500 * day));
  const sponsor = join(founder, later(now, -1200 * day));
  for (let beside = 1; beside <= 8; beside++) join(founder, later(now, (beside - 9) * 120 * day), {}, 'right');
  const paid = later(now, -900 * day);
  const noPasswords = { walletPassword: undefined, pinPassword: undefined };
  const self = { name: 'Amara Okafor-Dlamini', country: 'South Africa', number: demo.number, package: packages[2], confirmed: paid, ...noPasswords };
  const team = [join(sponsor, paid, self)];

  const { french, newPassword, closed, counter, newcomer } = specialMembers;
  const known: Record<number, Partial<Member>> = { 3: french, 5: newPassword, 8: closed, 250: counter, 300: { ...newcomer, confirmed: undefined, ...noPasswords } };
  for (let at = 1; at <= 300; at++) {
    const recruiter = team[Math.floor(team.length * chance.next() ** 1.5)];
    const joined = later(now, -890 * day * (1 - at / 300) ** 1.7);
    team.push(join(recruiter, joined, known[at]));
  }
  return members;
}

/** Members build both legs in turn. */
export const nextLeg = (sponsor?: Member): 'left' | 'right' => (sponsor && sponsor.recruits.length % 2 ? 'right' : 'left');

/** Whether a member has brought somebody in; the trees mark these with a star. */
export const isDirect = (member: Member, { sponsor }: Member): boolean => sponsor === member;

/** The leg of a member in which somebody stands. */
export function sideOf(member: Member, person: Member): 'left' | 'right' | undefined {
  const { parent } = person;
  if (parent && parent !== member) return sideOf(member, parent);
  return parent && (parent.left === person ? 'left' : 'right');
}

/** Everybody whom a member has brought in, and whom those have brought in. */
export const team = (member: Member): Member[] => below(member, ({ recruits }) => recruits);

/** All who stand at and below a place in the binary tree. */
export const leg = (top: Member | undefined): Member[] =>
  top ? [top, ...below(top, ({ left, right }) => [left, right].filter((child) => child !== undefined))] : [];

/** The team, and whom others further up have placed in the legs: everybody whom the binary tree shows. */
export const everyoneBelow = (member: Member): Member[] => [...new Set([...team(member), ...leg(member.left), ...leg(member.right)])];

/** Everybody below a member in one of the two trees, nearest first. */
export function below(member: Member, children: (member: Member) => Member[]): Member[] {
  const found = [...children(member)];
  for (const next of found) found.push(...children(next));
  return found;
}
