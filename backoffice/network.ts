/*
 * Answers requests for a member's network: three tree views and a search. A route gives tree a
 * Shape and the id of the member to start from; placesOf lays the places out level by level in one
 * flat list, and tree turns them into records. The position in that list shows who stands below
 * whom, so a shape has to give equally many places below whichever member it is asked about. A
 * starting member outside the viewer's own network is answered with stranger.
 */
import { envelope, envelopeError, get, secret } from './call.ts';
import { awardsOf } from './world/awards.ts';
import { figures } from './world/figures.ts';
import { everyoneBelow, isDirect, leg, nextLeg, team, type Member } from './world/members.ts';
import { inUnits } from './world/products.ts';
import { clock, day, later } from './world/time.ts';
import type { World } from './world/world.ts';

const icons = {
  AvailableIconUrl: '/tree/available.svg',
  PaidIconUrl: '/tree/paid.svg',
  creditIconUrl: '/tree/credit.svg',
  redIconUrl: '/tree/unpaid.svg',
  PartialIconUrl: '/tree/partial.svg',
  FreeIconUrl: '/tree/free.svg',
  BlockedIconUrl: '/tree/blocked.svg',
  TreeViewStatus: ['0', '1', '2', '3', '5', '6'],
};

/** Rows of the details: what a code stands for, the app knows. */
const rows = (...captions: [code: number, caption: string][]) => {
  const person: typeof captions = [[1, 'Name'], [2, 'Member number'], [3, 'Date of joining'], [4, 'Sponsor'], [5, 'Package']];
  return [...person, ...captions, [13, 'Award']].map(([ID, Info]) => ({ ID, Info }));
};

/** Who joins for nothing may pay within a month. */
function statusOf({ closed, confirmed, joined }: Member): number {
  // Comes first, so that a closed member shows 6 even when confirmed.
  if (closed) return 6;
  if (confirmed) return 1;
  // Without a confirmation the age decides: twelve hours give 5, ten days 2 and forty days 3.
  // Moments are text with the year first, so > compares them by time.
  return joined > later(clock(), -day) ? 5 : joined > later(clock(), -30 * day) ? 2 : 3;
}

/** A place that a newcomer can take, below a member or among those whom the member sponsors. */
interface Free {
  /**
   * With sponsors set this is the newcomer's sponsor; otherwise it is the member right above the
   * place.
   */
  above: Member;
  leg: 'left' | 'right';
  sponsors?: true;
}

/** Some places nobody can take. Below a place without a member there is nothing at all. */
type Place = Member | Free | 'nobody' | null;

/**
 * Free places are objects too, so memberId makes the difference. The test for an object must come
 * before it, because the in operator throws on the text 'nobody'.
 */
const isMember = (place: Place): place is Member => !!place && typeof place === 'object' && 'memberId' in place;

const empty = { MemId: null, MemNo: null, MemName: null, MemStatus: null, MemImgTypeId: null, IsAvailable: false, IsDirect: false };

const free = ({ above, leg, sponsors }: Free) => ({
  ...empty,
  IsAvailable: true,
  PlanType: '2',
  MemPosition: leg === 'left' ? 'L' : 'R',
  ...(sponsors ? { SponsorId: above.memberId } : { AdjustedToId: above.memberId, AdjustedToMemNo: above.number, AdjustedToName: above.name }),
});

/** A member as another one sees it. */
const taken = (member: Member, viewer: Member, world: World) => ({
  MemId: member.memberId,
  MemNo: member.number,
  MemName: member.name,
  MemStatus: statusOf(member),
  MemImgTypeId: statusOf(member),
  IsAvailable: false,
  IsDirect: isDirect(viewer, member),
  PlanType: '2',
  directCount: member.recruits.length,
  DOJ_DDMMYYYY: member.joined.slice(0, 10).split('-').reverse().join('/'),
  SponsorName: member.sponsor?.name ?? null,
  SponsorMemNo: member.sponsor?.number ?? null,
  PackageName: member.package.name,
  MemJoiningAmount: inUnits(member.package.price, viewer).toFixed(2),
  AwardName: awardsOf(member).findLast(({ reached }) => reached)?.name ?? null,
  ...figures('Own', [member], world, viewer),
});

interface Shape {
  /**
   * Includes the level of the top member: four levels with two places below each make 1 + 2 + 4 +
   * 8 = 15 places, three levels with three make 1 + 3 + 9 = 13.
   */
  levels: number;
  /** The places right below a member, perhaps not from the first one on. */
  below: (member: Member, from: number) => Place[];
  counts: (member: Member, world: World, viewer: Member) => object;
  details: ReturnType<typeof rows>;
}

/**
 * The left place stays first even when it is free, since the position tells the side.
 */
const twoLegs = (member: Member): Place[] => [member.left ?? { above: member, leg: 'left' }, member.right ?? { above: member, leg: 'right' }];

const binary: Shape = {
  levels: 4,
  below: twoLegs,
  counts: ({ left, right }, world, viewer) => ({ ...figures('Left', leg(left), world, viewer), ...figures('Right', leg(right), world, viewer) }),
  details: rows([7, 'Members L : R'], [8, 'Confirmed L : R'], [9, 'PV L : R'], [14, 'BV L : R']),
};

/**
 * The two generation views differ in the places below a member, which generationTree adds.
 */
const generations: Omit<Shape, 'below'> = {
  levels: 3,
  // The whole team goes out under the Left names, with no Right figures beside them.
  counts: (member, world, viewer) => figures('Left', team(member), world, viewer),
  details: rows([7, 'Downline members'], [8, 'Confirmed members'], [9, 'Downline PV'], [14, 'Downline BV']),
};

/** Behind the last direct is the place of the next one. */
const threeDirects = (member: Member, from: number): Place[] =>
  [...member.recruits, { above: member, leg: nextLeg(member), sponsors: true as const }, 'nobody' as const, 'nobody' as const].slice(from, from + 3);

/** All places from the top down, level by level. */
function placesOf(top: Member, { levels, below }: Shape, from: number): Place[] {
  // Asked for its length alone: one null for each place that a member would have below.
  const nothing = below(top, 0).map(() => null);
  let level: Place[] = [top];
  const places = [...level];
  for (let depth = 1; depth < levels; depth++) {
    // A place without a member hands down a row of nulls, which keeps the positions of later
    // places right. The offset applies below the top alone: with five directs and from at 3, the
    // row shows the fourth, the fifth and the free place, while rows further down start at their
    // first. A full row needs from to be no more than the number of directs.
    level = level.flatMap((place) => (isMember(place) ? below(place, place === top ? from : 0) : nothing));
    places.push(...level);
  }
  return places;
}

/** Members see themselves and everybody below. */
function tree(shape: Shape, id: string, viewer: Member, world: World, from = 0) {
  // An id that is empty, '0' or no number means the viewer. Another id is sought among the viewer
  // and everyone below, and undefined tells the routes that it was not found.
  const top = Number(id) ? [viewer, ...everyoneBelow(viewer)].find(({ memberId }) => String(memberId) === id) : viewer;
  return top && placesOf(top, shape, from).map((place) => {
    if (isMember(place)) return { ...taken(place, viewer, world), ...shape.counts(place, world, viewer) };
    // Null goes out as null, so that the list keeps its length.
    return place && (place === 'nobody' ? empty : free(place));
  });
}

const stranger = envelopeError('This member is not in your network.');

/**
 * Icons can be left out; the currency and the captions go along in either case.
 */
const parts = ({ currency }: Member, { details }: Shape, withPictures = true) => ({
  c: secret({ ...(withPictures && icons), currentCurrencyId: currency.id }),
  r1: secret({ Table: details }),
});

const generationTree = (action: string, below: Shape['below']) => {
  const shape = { ...generations, below };
  return get(`/MyNetwork/${action}`, { memId: '', pageNo: '', isStatusImg: '' }, ({ memId, pageNo, isStatusImg }, member, world) => {
    // pageNo serves as the index of the first direct to show, not as a count of pages; an empty
    // one gives 0. The view by places ignores it.
    const Table = tree(shape, memId, member, world, Number(pageNo));
    return Table ? { ...envelope({ Table }), ...parts(member, shape, isStatusImg === '1') } : stranger;
  });
};

export const network = [
  get('/MyNetwork/BinaryTreeView', { memId: '' }, ({ memId }, member, world) => {
    const places = tree(binary, memId, member, world);
    return places ? { ...envelope(places), ...parts(member, binary) } : stranger;
  }),
  generationTree('GenerationTreeView', threeDirects),
  /** By places: there are two below each, the third one is nobody's. */
  generationTree('GetTreeGenerationAdj', (member) => [...twoLegs(member), 'nobody']),

  /** Finds those below the member by name or number. */
  get('/CommonUtility/SearchTermAutoComplete', { term: '' }, ({ term }, member) => {
    const wanted = term.trim().toLowerCase();
    // Name and number are searched as one text, so a term may match either of them or run across
    // the blank between. An empty term matches everybody, and the answer stops at ten.
    const found = everyoneBelow(member).filter(({ name, number }) => `${name} ${number}`.toLowerCase().includes(wanted));
    return envelope(found.slice(0, 10).map(({ name, memberId, number }) => ({ Name: name, MJD_MemID: memberId, MJD_MemNo: number })));
  }),
];
