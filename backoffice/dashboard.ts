/*
 * Computes the figures of the member's dashboard and of the screens behind it from the world's
 * payouts, orders, wallet and member tree. Nothing is stored: each call counts anew. The first
 * call hands out the settings record, and the screens opened by a post send it back, where
 * `checkSettings` compares it before the reply is built. Moments are texts that begin with year,
 * month and day, so plain comparison puts them in order of time.
 */
import { anything, envelope, get, json, post, type Visit } from './call.ts';
import { documentStatus } from './identity-documents.ts';
import { portrait } from './pictures.ts';
import { awardsOf } from './world/awards.ts';
import { money } from './world/company.ts';
import { everyoneBelow, leg, team, type Member } from './world/members.ts';
import { plan } from './world/payouts.ts';
import { renewalsOf } from './world/renewals.ts';
import { clock, compare, dateText, type Moment } from './world/time.ts';
import { balanceOf } from './world/wallet.ts';
import type { World } from './world/world.ts';

/** What the dashboard shows; the app sends it back as it got it. */
const settings = {
  LastLoginDetails: true,
  MyAwardStatus: true,
  MyRoyaltyStatus: true,
  RenewSetting: true,
  MyStatus: true,
  PancardConfirmation: false,
  ForthComingPayoutcounts: true,
  ReplicaLinkSetting: false,
  News: true,
  MyDownlineDetails: true,
  RecentJoining: true,
  getPlanType: 3,
  WidgetOrder: [4, 1, 3],
};

/** A detail screen that was opened before any dashboard sends an empty record. */
const request = { s: json(anything<object>()) };

function checkSettings(received: object, { report }: Visit): void {
  const text = JSON.stringify(received);
  // Compares the JSON texts, so a changed order of the keys counts as a difference just as a
  // changed value does. An empty record passes, as it comes from a screen opened without the
  // dashboard.
  if (text !== '{}' && text !== JSON.stringify(settings)) report('the dashboard settings did not come back as they were sent');
}

const detail = (member: Member, world: World) => {
  const { payouts, orders, wallet } = world;
  const documents = documentStatus(member, world);
  const people = everyoneBelow(member);
  // Kept in the order of the world's list, since the last entry supplies the date of the matching
  // business below. This relies on payouts being added oldest first, as `findLast` on the orders
  // does.
  const own = payouts.filter((payout) => payout.member === member);
  const income = own.reduce((sum, { net }) => sum + net, 0);
  const lastOrder = orders.findLast((order) => people.includes(order.member));
  // The rank shown is the last in the member's list, or an empty text for somebody without one. Of
  // the two business lines, those whose date comes out empty are filtered away, so the list can
  // have two, one or no entries.
  return {
    dashboradSettings: settings,
    hightlightModel: {
      HighRankName: member.ranks.at(-1)?.name ?? '',
      EWalletBalance: money(balanceOf(member, wallet), member.currency),
      IncomeReceived: money(income, member.currency),
      DownlineCount: people.length,
      ProsumerCount: people.filter(({ confirmed }) => confirmed).length,
      ReferralsCount: member.recruits.length,
      EwalletSetting: true,
      IncomeReceivedSetting: true,
      DownlineCountSetting: true,
    },
    myCurrentStatus: {
      MystatusName: member.package.name,
      MyStatusConfDate: dateText(member.confirmed),
      MystatusImagepath: '/assets/rank.svg',
    },
    BussinesList: [
      { BussinessName: 'matching business', BussinessProcessDate: dateText(own.at(-1)?.to) },
      { BussinessName: 'repurchase business', BussinessProcessDate: dateText(lastOrder?.placed) },
    ].filter(({ BussinessProcessDate }) => BussinessProcessDate),
    KycDocumentStatusSetting: !!documents,
    KycDocumentStatus: documents,
  };
};

const status = (member: Member) => {
  // Maps the name of each rank to the moment it was reached. A member with no rank gets an empty
  // reward list; one with at least one rank sees all ranks of the plan, each marked as reached or
  // not.
  const reached = new Map(member.ranks.map((rank) => [rank.name, rank.reached]));
  return {
    myAwardstatusList: awardsOf(member).map((award) => ({
      AchivStatusName: award.reached ? 'Qualified' : 'Not qualified',
      OfferName: award.name,
      OAT_AchDt: dateText(award.reached),
    })),
    myRewardstatusList: (reached.size ? plan.ranks : []).map(({ name }) => ({
      AchivStatus: reached.has(name),
      OfferName: `${name} pool`,
      OAT_AchDt: dateText(reached.get(name)),
    })),
  };
};

/** What came to a member's legs and generations since a moment. */
function downline(member: Member, { orders }: World, since: Moment, period: 'New' | 'Total') {
  // The legs follow the left and right places in the tree, while `team` supplies the people for
  // the generation figures, so the two groups of counts need not add up to each other.
  const [left, right, people] = [leg(member.left), leg(member.right), team(member)];
  // A bare day such as 2026-03-09 sorts before every moment of that day, so the whole day counts.
  // An empty text sorts before everything and lets all members through.
  const joined = (members: Member[]) => members.filter((each) => each.joined >= since).length;
  // Somebody who is not confirmed has no moment to compare and is left out, in the total as well.
  const confirmed = (members: Member[]) => members.filter((each) => each.confirmed && each.confirmed >= since).length;
  const bought = orders.filter(({ member: buyer, placed, status }) => people.includes(buyer) && placed >= since && status !== 'Cancelled');
  // The period becomes part of the names: "New" gives NewLeftCounts, "Total" gives
  // TotalLeftCounts.
  return {
    legs: {
      [`${period}LeftCounts`]: joined(left),
      [`${period}RightCounts`]: joined(right),
      [`${period}ConfirmLeftCounts`]: confirmed(left),
      [`${period}ConfirmRightCounts`]: confirmed(right),
    },
    generations: {
      DownlineCount: joined(people),
      ConfirmDownlineCount: confirmed(people),
      DownlineSale: money(bought.reduce((sum, { total }) => sum + total, 0), member.currency),
    },
  };
}

/** The business volume that the next payout will find in the two legs. */
function forthComing(member: Member, { payouts, orders }: World) {
  const last = payouts.findLast((payout) => payout.member === member);
  // The figures build on what the last payout left over, so a member who has had none gets an
  // empty list.
  if (!last) return [];
  const [left, right] = (['left', 'right'] as const).map((side) => {
    const people = leg(member[side]);
    // The last payout ended at `last.to`, and that very moment belongs to the new period. Packages
    // count from when their buyer was confirmed, purchases from when they were placed, unless
    // cancelled.
    const packages = people.filter(({ confirmed }) => confirmed && confirmed >= last.to).map((each) => each.package.price);
    const purchases = orders.filter((order) => order.placed >= last.to && order.status !== 'Cancelled' && people.includes(order.member));
    const price = [...packages, ...purchases.map(({ total }) => total)].reduce((sum, each) => sum + each, 0);
    // What waits is the volume the last payout found less what it matched: 30000 before and 20000
    // added with 45000 matched leave 5000, shown as 50. What is new is a percentage of the price:
    // with a volume of 60, a price of 20000 gives 12000, shown as 120. Each figure is rounded by
    // itself and the totals below add the rounded ones, so a row always adds up.
    const [waiting, added] = [last[side].before + last[side].added - last.matched, (price * plan.volume) / 100].map((sum) => Math.round(sum / 100));
    return { waiting, added };
  });
  // Groups the thousands, so 12500 reads 12,500; the app gets texts, not numbers.
  const points = (count: number) => count.toLocaleString('en');
  return [
    {
      'B.FLeftCounts': points(left.waiting),
      'B.FRightCounts': points(right.waiting),
      NewLeftCounts: points(left.added),
      NewRightCounts: points(right.added),
      TotalLeftCounts: points(left.waiting + left.added),
      TotalRightCounts: points(right.waiting + right.added),
    },
  ];
}

/**
 * The longest that the list of recent joinings gets.
 */
const newest = 20;

export const dashboard = [
  get('/Dashboard/DashboardDetail', {}, (_, member, world) => envelope(detail(member, world))),

  post('/Dashboard/GetMyAwardStatusAndMyRoyaltyStatus', request, ({ s }, member, _, visit) => {
    checkSettings(s, visit);
    return envelope(status(member));
  }),

  post('/Dashboard/getDownline', request, ({ s }, member, world, visit) => {
    checkSettings(s, visit);
    // The same count runs twice, from the start of today and from an empty moment that sets no
    // limit.
    const today = downline(member, world, clock().slice(0, 10), 'New');
    const total = downline(member, world, '', 'Total');
    return envelope({
      BinaryDownlineListToday: { dataTableBinaryDownlineTodays: [today.legs] },
      BinaryDownlineListTotal: { dataTableBinaryDownlineTotal: [total.legs] },
      GenerationdownlineListToday: { dataTableGenerationTodays: [today.generations] },
      GenerationdownlineListTotal: { dataTableGenerationTotal: [total.generations] },
    });
  }),

  post('/Dashboard/GetForthComming', request, ({ s }, member, world, visit) => {
    checkSettings(s, visit);
    return envelope({ appForthComingPayout: forthComing(member, world) });
  }),

  post('/Dashboard/GetRenewDetails', request, ({ s }, member, _, visit) => {
    checkSettings(s, visit);
    // Whether `paid` is set decides the remark. The amount is shown in the member's own currency.
    const myRenewStatusList = renewalsOf(member, clock()).map(({ amount, due, paid }) => ({
      RenewalAmount: money(amount, member.currency),
      RenewalDate: dateText(due),
      ActualRenewalDate: dateText(paid),
      JoiningDate: dateText(member.joined),
      Remark: paid ? 'Paid by bank transfer' : 'Not due yet',
    }));
    return envelope({ renewDetails: { myRenewStatusList } });
  }),

  get('/Dashboard/getRecentJoinings', {}, (_, member) => {
    // Swapping the two sides of the comparison puts the latest first. The sort reorders its array
    // in place, so this relies on `everyoneBelow` building a new one for each call.
    const latest = everyoneBelow(member).sort((one, other) => compare(other.joined, one.joined));
    const rows = latest.slice(0, newest).map((newcomer) => ({
      recentjoinImgpath: '~' + portrait(newcomer),
      MemstatusName: newcomer.package.name,
      MemberName: newcomer.name,
      ID: newcomer.number,
      MemberJoiningdate: dateText(newcomer.joined),
      City: newcomer.city,
    }));
    return envelope(rows);
  }),
];
