/*
 * Answers the app's requests for commission reports, ranks, awards and schemes out of the World it
 * is handed. The payout reports share one path: the member's payouts are fetched, one is picked by
 * its number, its earnings or newcomers become rows, and the reply leaves in an envelope with the
 * number of rows beside it. Award claims are the one thing these handlers write themselves: the
 * claim handler appends to awardClaims, and the award report reads that list back. Both of them
 * count awards by their position in awardsOf, so they depend on the same order. Scheme progress is
 * not kept anywhere but worked out from recruits and orders whenever it is asked for.
 */
import { anything, envelope, get, json, optional, page, post, verdict, type Call } from './call.ts';
import { payoutLists, payoutsOf, plans } from './payout.ts';
import { awardsOf } from './world/awards.ts';
import { money } from './world/company.ts';
import { leg, team, type Member } from './world/members.ts';
import { plan, type Earning, type Payout } from './world/payouts.ts';
import { clock, compare, dateText, day, later, momentText } from './world/time.ts';
import type { World } from './world/world.ts';

/** The app writes the currency's sign itself. */
const bare = (sum: number, { currency }: Member): string => money(sum, currency).replace(currency.symbol, '');

/** A payout as reports name it, before and after it was chosen. */
const chosen = (payouts: Payout[], number: string | number) => payouts.find((payout) => String(payout.number) === String(number));

/**
 * Builds a new list with the entry for "no choice" in front, so the lists that payoutLists made
 * stay as they are.
 */
const withNone = <T>(list: T[], none: T): T[] => [none, ...list];
const none = { Text: 'All payouts', Value: '0' };
const noDate = { Text: '', Value: '' };

/**
 * A missing payout gives an empty list, so callers need not test whether one was found. Several
 * kinds may be named; their earnings stay mixed in the payout's own order.
 */
const earned = (payout: Payout | undefined, ...kinds: Earning['kind'][]): Earning[] => payout?.earnings.filter(({ kind }) => kinds.includes(kind)) ?? [];

/**
 * Newcomers of a payout's days count in pairs, one from each leg. Only the first pair counts toward the member's next rank;
 * the others lapse.
 */
function lapsedPairs({ member, from, to }: Payout): [Member, Member][] {
  // The start counts and the end does not: who joined exactly at `to` is outside this payout.
  // Sorting works on the array that filter has just made, so the leg itself keeps its order, and
  // pairs form in the order of joining.
  const joined = (top?: Member) => leg(top).filter((each) => each.joined >= from && each.joined < to).sort((one, other) => compare(one.joined, other.joined));
  const [left, right] = [joined(member.left), joined(member.right)];
  // The shorter leg sets the number of pairs, so right[at] is never missing. With three newcomers
  // on the left and two on the right, the third is cut off, two pairs form, and dropping the first
  // leaves one lapsed pair. One pair or none gives an empty list.
  return left.slice(0, right.length).map((each, at): [Member, Member] => [each, right[at]]).slice(1);
}

/**
 * The payout's number may arrive as a number or as text, which is why `chosen` compares both sides
 * as text.
 */
const planPayout = {
  StartRowIndex: 0, NumRows: 0, SelectedPlanType: anything<string | number>(), SelectedPayoutNo: anything<string | number>(),
  PayoutStartDate: optional(''), PayoutEndDate: optional(''),
};

/** Before the member has chosen, the newest payout of the fortnightly plan is proposed. */
const planPayoutReport = (action: string, list: string, rowsOf: (payout: Payout, member: Member) => object[]): Call =>
  post(`/MyCommission/${action}`, { s: json(planPayout) }, ({ s }, member, world) => {
    const payouts = payoutsOf(member, world);
    // The fallback also catches a number that belongs to none of this member's payouts, so such a
    // request gets the first payout rather than a refusal.
    const payout = chosen(payouts, s.SelectedPayoutNo) ?? payouts[0];
    // The second plan has no rows, yet the reply below still names the payout and its dates. A
    // member without payouts gets no rows either, and 0 as the payout's number.
    const rows = payout && s.SelectedPlanType !== plans[1].Value ? rowsOf(payout, member) : [];
    const reply = {
      PlanTypeList: plans,
      ...payoutLists(payouts),
      SelectedPlanType: s.SelectedPlanType || plans[0].Value,
      SelectedPayoutNo: payout?.number ?? 0,
      PayoutStartDate: dateText(payout?.from),
      PayoutEndDate: dateText(payout?.to),
      [list]: page(rows, s.StartRowIndex, s.NumRows),
    };
    // `c` counts the rows before paging, so it stays the same from page to page while the list
    // holds just the slice asked for.
    return { ...envelope(reply), c: rows.length };
  });

/**
 * A goal that members work toward, with the rule that measures it. `measure` also ends up in the
 * names of the reply's fields: 'Group' yields ActualGroup and RequiredGroup.
 */
interface Scheme {
  id: string;
  name: string;
  offer: string;
  basis: string;
  about: string;
  /** What counts, what has come together since the scheme began, and what it takes. */
  measure: 'Direct' | 'Group' | 'Own';
  /**
   * Must return the same unit as `required`, people or money, because schemeRow compares and
   * divides the two directly.
   */
  actual: (member: Member, world: World) => number;
  required: number;
  /**
   * Affects how both values are written, not how they are compared: schemeRow compares the plain
   * numbers.
   */
  isMoney?: true;
}

/**
 * Adds up the orders of these people that were not cancelled. The ninety days are counted back
 * from the world's start, not from the present moment, and there is no upper end, so orders placed
 * after the start count as well. No matching order gives 0.
 */
const bought = (people: Member[], { orders, start }: World): number =>
  orders.filter(({ member, placed, status }) => people.includes(member) && placed >= later(start, -90 * day) && status !== 'Cancelled').reduce((sum, { total }) => sum + total, 0);

/**
 * The ids are text because the scheme report compares them strictly with ddlScheme, which is text
 * too.
 */
const schemes: Scheme[] = [
  {
    id: '1', name: 'Harvest season', offer: 'A weekend in the hills', basis: 'New directs', about: 'Five new directs who have paid within ninety days',
    measure: 'Direct', required: 5,
    // A recruit without a confirmation is left out before the comparison, so it is made on real
    // moments alone.
    actual: ({ recruits }, { start }) => recruits.filter(({ confirmed }) => confirmed && confirmed >= later(start, -90 * day)).length,
  },
  {
    id: '2', name: 'Strong team', offer: 'Shopping voucher', basis: 'Purchases of the team', about: 'What your team buys in the shop within ninety days',
    measure: 'Group', required: 10_000_000, isMoney: true,
    actual: (member, world) => bought(team(member), world),
  },
  {
    id: '3', name: 'Own shelf', offer: 'Free delivery for a year', basis: 'Own purchases', about: 'What you buy yourself within ninety days',
    measure: 'Own', required: 500_000, isMoney: true,
    actual: (member, world) => bought([member], world),
  },
];

/**
 * Rounding down keeps "100 %" for those who have truly arrived: 499,999 of 500,000 is written as
 * 99 %. Going beyond the goal is capped, so seven directs of five give 100 % and not 140 %.
 * `required` must not be 0, as it is the divisor.
 */
function schemeRow({ name, offer, basis, about, measure, actual, required, isMoney }: Scheme, member: Member, world: World) {
  const reached = actual(member, world);
  const write = (count: number) => (isMoney ? money(count, member.currency) : count);
  return {
    SMName: name,
    Status: reached >= required ? 'Achieved' : 'Running',
    OfferName: offer,
    SchemeBaseOn: basis,
    OfferDescription: about,
    [`Actual${measure}`]: write(reached),
    [`Required${measure}`]: write(required),
    SchemeAchievementPercentage: `${Math.min(100, Math.floor((reached * 100) / required))} %`,
  };
}

export const qualification: Call[] = [
  post(
    '/MyCommission/LevelReconcilationReport',
    { s: json({ StartRowIndex: 0, NumRows: 0, PayoutNo: anything<string | number>(), PayoutStartDate: optional(''), PayoutEndDate: optional('') }) },
    ({ s }, member, world) => {
      const payouts = payoutsOf(member, world);
      // Unlike the reports built by planPayoutReport, this one proposes nothing. Without a
      // matching number the payout stays undefined, the rows are empty and PayoutNo is 0, which
      // corresponds to the "All payouts" entry.
      const payout = chosen(payouts, s.PayoutNo);
      const lists = payoutLists(payouts);
      const rows = earned(payout, 'team').map(({ from, level, amount }) => ({
        Name: from.name, ID: from.number, FromID: from.sponsor?.number, LevelNo: level, LevelAmount: bare(amount, member),
      }));
      // Each of the three lists gets one entry in front, so entries that shared a position before
      // still share it.
      const reply = {
        levelReportList: rows,
        PayoutNo: payout?.number ?? 0,
        PayoutNoList: withNone(lists.PayoutNoList, none),
        PayoutStartDateList: withNone(lists.PayoutStartDateList, noDate),
        PayoutEndDateList: withNone(lists.PayoutEndDateList, noDate),
        PayoutStartDate: dateText(payout?.from),
        PayoutEndDate: dateText(payout?.to),
      };
      return { ...envelope(reply), c: rows.length };
    },
  ),

  planPayoutReport('MatchingIncomeReconsulationReport', 'MatchingIncomeReconsulationReportDetails', (payout, member) =>
    earned(payout, 'matching', 'mentoring', 'development').map(({ from, base, percent, amount }) => ({
      Name: from.name, Id: from.number, InComeEarning: bare(base, member), Income: bare(amount, member), Percentage: `${percent} %`,
    })),
  ),
  planPayoutReport('LapsePairReport', 'LapsePairReportDetails', (payout) =>
    lapsedPairs(payout).map(([left, right], at) => ({ Id: `${left.number} + ${right.number}`, PayoutNo: payout.number, LapsePairNo: at + 1 })),
  ),

  get('/MyCommission/RankQualificationReport', {}, (_, { ranks }) =>
    envelope({ levelReportList: ranks.map(({ name, reached }) => ({ RankName: name, TransactionDate: dateText(reached), RankStatus: 'Qualified' })) }),
  ),
  get('/MyCommission/RankBonusQualificationReport', {}, (_, { ranks }) =>
    envelope({
      levelReportList: ranks.map(({ name, reached }, at) => ({
        RankName: name,
        TransactionDate: dateText(later(reached, day)),
        RankStatus: at === ranks.length - 1 ? `${plan.ranks[at].percent} % of matched volume` : 'Replaced by a higher rank',
      })),
    }),
  ),
  get('/Customers/GetRankDetails', {}, (_, { ranks }) =>
    envelope(ranks.map(({ name, reached }) => ({ RankName: name.toUpperCase(), RQ_DateTime: momentText(reached) }))),
  ),

  post('/AchivementApi/AwardDetailsReport', anything<unknown[]>(), (request, member, { awardClaims }, { report }) => {
    // Arrays compare by identity, so the request is compared as JSON text. A deviation is
    // reported, and the awards are still sent.
    if (JSON.stringify(request) !== '[]') report('the awards are asked for with an empty list');
    const awards = awardsOf(member);
    return envelope({
      AwardBasedOn: 1,
      JM_Name: 'Binary',
      ClaimingApplicable: true,
      awardDetailsdataList: awards.map(({ name, each, left, right, reached }, at) => {
        // At most one entry is made through the claim handler for a member and award, so the first
        // match is the decision. Claiming then has four outcomes: claimed, rejected, still open
        // for an award that was reached, and 'N/A' for one that was not.
        const claim = awardClaims.find((made) => made.member === member && made.award === name);
        return {
          AwardName: name.replace(/^./, (first) => first.toUpperCase()),
          Status: reached ? 'Qualified' : 'Not qualified',
          AchievementDate: dateText(reached),
          RequiredLeftCount: each,
          RequiredRightCount: each,
          ActualLeftCount: left,
          ActualRightCount: right,
          Claiming: claim ? (claim.isClaimed ? 'Claimed' : 'Rejected') : reached ? 'Claim Reject' : 'N/A',
          ClaimingDate: dateText(claim?.at),
          OATSerialNo: at + 1,
        };
      }),
    });
  }),
  post('/AchivementApi/ConfirmRejectClaimPopUp', { s: 0, o: 0 }, ({ s, o }, member, { awardClaims }) => {
    // `s` counts from 1, as OATSerialNo does in the award report. A 0 looks up index -1, finds
    // nothing and is refused below.
    const award = awardsOf(member)[s - 1];
    // A rejection is stored like a claim, so either decision is final and a second attempt ends
    // here.
    if (!award?.reached || awardClaims.some((made) => made.member === member && made.award === award.name)) return verdict(-1, 'This award can no longer be claimed.');
    // 1 records a claim; every other number records a rejection.
    awardClaims.push({ member, award: award.name, isClaimed: o === 1, at: clock() });
    return verdict(o);
  }),

  post('/AchivementApi/SchemeOfferDetailsReport', { s: json({ ddlScheme: optional<string | null>('') }) }, ({ s }, member, world) => {
    // An empty or null choice takes all schemes. An unknown id takes none, and SearchResult then
    // reads "0 of 3 schemes".
    const wanted = schemes.filter(({ id }) => !s.ddlScheme || id === s.ddlScheme);
    return envelope({
      SearchResult: s.ddlScheme ? `${wanted.length} of ${schemes.length} schemes` : null,
      SchemeList: schemes.map(({ id, name }) => ({ Text: name, Value: id })),
      dataTable: wanted.map((scheme) => schemeRow(scheme, member, world)),
    });
  }),
];
