/*
 * Answers the app's requests about a member's payouts: lists to choose from, the ledger, the
 * voucher of one payout, the bonus reports, the tax that was taken and its certificates. The
 * handlers start from payoutsOf, so their rows run from the newest payout to the oldest. Ledger,
 * voucher and tax report take the income from sumsOf, which makes them show the same figure. The
 * ledger hands out codes that come back in a voucher request, and certificate ids come back in the
 * same way for a download.
 */
import { anything, envelope, envelopeText, get, json, page, post, type Call, type Visit } from './call.ts';
import { document } from './documents.ts';
import { converted, currencies, money, written, type Currency } from './world/company.ts';
import type { Member } from './world/members.ts';
import { plan, type Earning, type Leg, type Payout } from './world/payouts.ts';
import { dateText, type Moment } from './world/time.ts';
import type { World } from './world/world.ts';

/** The yearly bonus has not been paid yet. */
export const plans = [
  { Text: 'Fortnightly plan', Value: '1' },
  { Text: 'Yearly bonus', Value: '2' },
];
/**
 * Requests are compared with this value, and payouts are found under this plan alone, so the
 * fortnightly plan must stay first in the list above.
 */
const fortnightly = plans[0].Value;

/** A member's payouts, the newest first. */
export const payoutsOf = (member: Member, { payouts }: World): Payout[] => payouts.filter((payout) => payout.member === member).reverse();

/** What a member can choose from: payouts with their dates at the same place. */
export const payoutLists = (payouts: Payout[]) => {
  // Text and value are the same date. No payout is skipped, even when two share a date, or the
  // entries of the three lists would no longer belong together by their place.
  const dates = (text: (payout: Payout) => Moment) => payouts.map((payout) => ({ Text: dateText(text(payout)), Value: dateText(text(payout)) }));
  return {
    PayoutNoList: payouts.map(({ number }) => ({ Text: `Payout ${number}`, Value: String(number) })),
    PayoutStartDateList: dates(({ from }) => from),
    PayoutEndDateList: dates(({ to }) => to),
  };
};

/**
 * What a report request may hold. It can also carry the rest of the last reply, which bonusReport
 * copies into the next one.
 */
interface Model {
  StartRowIndex: number;
  NumRows: number;
  IsFilter?: boolean;
  PlanTypeList?: unknown[];
  /**
   * Some reports name the chosen payout PayoutNo, others SelectedPayoutNo. It may come as text or
   * as a number, so bonusReport compares it as text.
   */
  PayoutNo?: string | number;
  SelectedPayoutNo?: string | number;
}

/** A report starts with a known request; from then on the last reply comes back whole. */
function checkModel(request: object, start: string, { report }: Visit): void {
  // The keys are joined in the order in which they were sent, so a first request must have the
  // expected fields in exactly that order. Replies of bonusReport contain PlanTypeList, so its
  // presence marks a request that was built from a reply.
  if (Object.keys(request).join() !== start && !('PlanTypeList' in request)) report('the last reply did not come back with the report');
}

/**
 * Describes one report, so that a single handler can serve them all: kinds picks the earnings, row
 * turns one of them into a line, list names the reply field for the lines, and start is what
 * checkModel expects of a first request.
 */
interface BonusReport {
  action: string;
  kinds: Earning['kind'][];
  start: string;
  list: 'levelReportList' | 'MatchingIncomeReconsulationReportDetails';
  row: (earning: Earning, payout: Payout, currency: Currency) => object;
}

const byPayout = { start: 'PayoutEndDate,PayoutNo,PayoutStartDate,StartRowIndex,NumRows', list: 'levelReportList' } as const;
const byPlan = {
  start: 'SelectedPlanType,SelectedPayoutNo,NumRows,StartRowIndex,IsFilter',
  list: 'MatchingIncomeReconsulationReportDetails',
  row: ({ from, base, percent, amount }: Earning, _: Payout, currency: Currency) => ({
    Id: `${from.name} (${from.number})`,
    InComeEarning: money(base, currency),
    Percentage: `${percent} %`,
    Income: money(amount, currency),
  }),
} as const;

const bonusReports: BonusReport[] = [
  {
    ...byPayout,
    action: 'TeamPerformanceBonusReport',
    kinds: ['team'],
    row: ({ from, level, base, percent, amount }, { number }, currency) => ({
      ID: `${from.name} (${from.number})`,
      PayoutNo: number,
      LevelNo: level,
      Sale: money(base, currency),
      Percentage: `${percent} %`,
      Income: money(amount, currency),
    }),
  },
  {
    ...byPayout,
    action: 'ReferralBonusReport',
    kinds: ['referral'],
    row: ({ from, amount }, _, currency) => ({ ID: from.number, Name: from.name, FromID: from.sponsor?.number, LevelAmount: money(amount, currency) }),
  },
  {
    ...byPayout,
    action: 'RankIncomeReport',
    kinds: ['rank'],
    // Takes the last rank whose threshold matchedInAll has reached, which relies on plan.ranks
    // being sorted by rising threshold. With thresholds 0, 100 and 500, a value of 100 gives the
    // second rank. If none is reached, the name is undefined.
    row: ({ from, base, percent, amount }, { matchedInAll }, currency) => ({
      ID: from.number,
      Name: from.name,
      RankName: plan.ranks.findLast(({ after }) => after <= matchedInAll)?.name,
      business: money(base, currency),
      Percentage: `${percent} %`,
      Income: money(amount, currency),
    }),
  },
  { ...byPlan, action: 'MentoringBonusReport', kinds: ['mentoring'] },
  { ...byPlan, action: 'GroupDevelopmentBonusReport', kinds: ['development'] },
];

/** A filtered report has all rows of its payout, any other one page of all that was ever earned. */
const bonusReport = ({ action, kinds, start, list, row }: BonusReport): Call =>
  post(`/MyCommission/${action}`, { s: json(anything<Model>()) }, ({ s }, member, world, visit) => {
    checkModel(s, start, visit);
    const payouts = payoutsOf(member, world);
    // Without either number this is the text 'undefined', which equals no payout number, so a
    // filtered report then has no rows.
    const chosen = String(s.PayoutNo ?? s.SelectedPayoutNo);
    const rows = payouts
      .filter(({ number }) => !s.IsFilter || String(number) === chosen)
      .flatMap((payout) => payout.earnings.filter(({ kind }) => kinds.includes(kind)).map((earning) => row(earning, payout, member.currency)));
    // StartRowIndex counts pages, not rows: index 2 with 10 rows to a page skips 20 rows. The
    // request is spread first, so that the fresh lists and rows replace those that came back with
    // it.
    return envelope({ ...s, PlanTypeList: plans, ...payoutLists(payouts), [list]: s.IsFilter ? rows : page(rows, s.StartRowIndex * s.NumRows, s.NumRows) });
  });

/**
 * ddlOption decides which of the other fields count: '0' uses the two dates, '1' the plan and the
 * payout number, and without it they are ignored.
 */
interface Ledger {
  ddlOption?: '0' | '1';
  DatewiseFrom?: string;
  DatewiseTo?: string;
  PM_ID?: string;
  PN_ID?: string;
}

/** 24/12/2026 as a day that compares. */
const day = (text = '') => text.split('/').reverse().join('-');

function isWanted({ number, from, to }: Payout, { ddlOption, DatewiseFrom, DatewiseTo, PM_ID, PN_ID }: Ledger): boolean {
  // A payout is wanted as soon as its period overlaps the one asked for. One from 2026-11-30 to
  // 2026-12-13 is found for 10/12/2026 to 24/12/2026, since it ends after the first day and starts
  // before the last. The slices drop the time, so both border days count.
  if (ddlOption === '0') return to.slice(0, 10) >= day(DatewiseFrom) && from.slice(0, 10) <= day(DatewiseTo);
  // With option '1' the plan and the number must both fit, so the yearly bonus finds nothing.
  return ddlOption !== '1' || (PM_ID === fortnightly && PN_ID === String(number));
}

/**
 * What a payout came to, in the hundredths of a currency. Each sum is rounded once and the income follows from them, so that all of it
 * adds up; what was paid out and carried forward is the same in the e-wallet and in the next payout.
 */
function sumsOf(payout: Payout, currency: Currency) {
  // From here on the sums are added and never converted again. Tax 1000, charge 300, brought
  // forward 200, carried forward 500 and net 9000 give 9500 to pay, 9300 payable, deductions of
  // 1300 and an income of 10600.
  const [tax, charge, broughtForward, carriedForward, net] = [
    payout.tax, payout.charge, payout.broughtForward, payout.carriedForward, payout.net,
  ].map((sum) => converted(sum, currency));
  const deductions = tax + charge;
  const toPay = net + carriedForward;
  const payable = toPay - broughtForward;
  return { income: payable + deductions, tax, charge, deductions, payable, broughtForward, toPay, carriedForward, net };
}

/** Volumes of a leg, rounded in the same way. */
function volumesOf({ before, added }: Leg, matched: number) {
  // The new volume is derived, not rounded by itself, so that bf + new = Total = Paid + cf holds.
  // With 140 before, 240 added and 150 matched, the rounded values are 1, 2 and 2. The total is
  // then 4 and the new volume 3, although 2.4 alone would round to 2.
  const [bf, Paid, cf] = [before, matched, before + added - matched].map((volume) => Math.round(volume / 100));
  const Total = Paid + cf;
  return { bf, new: Total - bf, Total, Paid, cf };
}

/**
 * The dtcode, P7 for payout 7, is what the voucher request sends back as dtCode, so both places
 * must build it alike.
 */
function ledgerRow(payout: Payout, currency: Currency) {
  const { income, deductions, broughtForward, carriedForward, net } = sumsOf(payout, currency);
  return {
    PayoutNo: `Payout ${payout.number} (${dateText(payout.to)})`,
    StartDate: dateText(payout.from),
    EndDate: dateText(payout.to),
    itype: Number(fortnightly),
    dtcode: `P${payout.number}`,
    TotalIncome: written(income, currency),
    TotalDeduction: written(deductions, currency),
    BFAmount: written(broughtForward, currency),
    CFAmount: written(carriedForward, currency),
    NetAmount: written(net, currency),
  };
}

/**
 * The order of these keys is the order of the earning lines in a voucher. The Record type demands
 * a text here for a newly added kind of earning.
 */
const reasons: Record<Earning['kind'], string> = {
  referral: 'Referral bonus',
  team: 'Team performance bonus',
  matching: 'Matching income',
  mentoring: 'Mentoring bonus',
  development: 'Group development bonus',
  rank: 'Rank income',
};

/**
 * Own is the member's own count of payouts, with 1 for the oldest, while payout.number is the
 * number used to look a payout up.
 */
function voucher(payout: Payout, own: number, { currency }: Member) {
  const { earnings, left, right, matched } = payout;
  const { income, tax, charge, deductions, payable, broughtForward, toPay, carriedForward, net } = sumsOf(payout, currency);
  const line = (Key: string, amount: number) => ({ Key, Value: written(amount, currency) });
  const kinds = (Object.keys(reasons) as Earning['kind'][]).filter((kind) => earnings.some((earning) => earning.kind === kind));
  // Earnings of a kind are added before they are converted, so a line is rounded once. Lines of
  // 333 and 333 under an income of 667 leave 1 over, and the first line becomes 334.
  const totals = kinds.map((kind) => converted(earnings.reduce((sum, earning) => (earning.kind === kind ? sum + earning.amount : sum), 0), currency));
  // The first line has the cents that rounding leaves.
  if (totals.length) totals[0] += income - totals.reduce((sum, each) => sum + each);
  const legs = [volumesOf(left, matched), volumesOf(right, matched)];
  // Builds flat fields from a name and a side: a Paid volume of 2 on both legs gives PaidLeft '2',
  // PaidRight '2' and PaidTotal '4'.
  const rows = (['bf', 'new', 'Total', 'Paid', 'cf'] as const).flatMap((name) => {
    const [onLeft, onRight] = legs.map((leg) => leg[name]);
    return Object.entries({ Left: onLeft, Right: onRight, Total: onLeft + onRight }).map(([side, volume]) => [name + side, volume.toLocaleString('en')]);
  });
  return {
    payoutNumber: payout.number,
    lblmemPay: own,
    startDate: dateText(payout.from),
    endDate: dateText(payout.to),
    AmountEarningDetails: [...kinds.map((kind, at) => line(reasons[kind], totals[at])), line('Total income', income)],
    AmountDeductionDetails: deductions ? [line(`Income tax, ${plan.tax} %`, tax), line(`Service charge, ${plan.charge} %`, charge), line('Total deductions', deductions)] : [],
    amtPayable: written(payable, currency),
    broughtForward: written(broughtForward, currency),
    TotalAmyPay: written(toPay, currency),
    carriedForward: written(carriedForward, currency),
    NetAmount: written(net, currency),
    ...Object.fromEntries(rows),
  };
}

const taxRequest = {
  srNo: 0, ddltype: anything<string | number>(), isFilter: false, BinaryIcomeType: 0, PayoutNo: 0, StartDate: null, EndDate: null, PDesc: null, TotAmt: null,
  Ded2: null, DailyBinaryFlag: false, DAmt: null, Cycle: null, planList: [], tDSDdetailsReportDetails: [],
};

/** A certificate for each quarter in which tax was taken: the financial year starts in April. */
function certificates(member: Member, world: World) {
  const quarters = payoutsOf(member, world)
    .filter(({ tax }) => tax > 0)
    .map(({ to }) => {
      const [year, month] = to.split('-').map(Number);
      // January to March belong to the financial year that began in the calendar year before. A
      // payout that ends in February 2027 gives 2026-27 and Q4, one that ends in April 2027 gives
      // 2027-28 and Q1.
      const start = month < 4 ? year - 1 : year;
      return { year: `${start}-${String(start + 1).slice(2)}`, quarter: `Q${(Math.floor((month - 1) / 3) + 3) % 4 + 1}` };
    });
  // Several payouts of one quarter share a key and become one certificate. A Map keeps the place
  // of the first, so the newest quarter stays on top.
  const each = new Map(quarters.map((quarter) => [`${quarter.year} ${quarter.quarter}`, quarter]));
  return [...each].map(([id, { year, quarter }]) => ({
    FileName: `Form 16 ${id}`,
    PancardNo: member.pan ?? '',
    Quarterly: quarter,
    FinacialYear: year,
    selectedIds: id,
  }));
}

/**
 * An empty or blank part is contained in any text, so a search field that was left empty filters
 * nothing out.
 */
const holds = (text: string, part: string) => text.toLowerCase().includes(part.trim().toLowerCase());

/**
 * Suggestions for a search field: the different values in the member's certificates that contain
 * the typed term.
 */
const known = (action: string, field: 'FinacialYear' | 'Quarterly'): Call =>
  get(`/MyDetails/${action}`, { term: '' }, ({ term }, member, world) =>
    envelope([...new Set(certificates(member, world).map((certificate) => certificate[field]))].filter((value) => holds(value, term))),
  );

const documentQuery = anything<{ FinacialYear: string; Quarterly: string }>();

export const payout: Call[] = [
  get('/CommonUtility/LoadDropDownPayoutNo', { typeId: '', flag: '' }, ({ typeId, flag }, member, world, { report }) => {
    if (flag !== '1') report('the flag for payout lists should be 1');
    return envelope(payoutLists(typeId === fortnightly ? payoutsOf(member, world) : []));
  }),

  post('/MyCommission/CommissionLedger', { s: json(anything<Ledger | null>()), i: 0 }, ({ s, i }, member, world) => {
    const payouts = payoutsOf(member, world);
    // An unknown currency id falls back to the member's own currency.
    const currency = currencies.find(({ id }) => id === i) ?? member.currency;
    const rows = payouts.filter((payout) => isWanted(payout, s ?? {})).map((payout) => ledgerRow(payout, currency));
    return envelope({ ...s, PlanTypeList: plans, PayoutNoList: payoutLists(payouts).PayoutNoList, commissionList: rows });
  }),

  get('/MyCommission/CommissionVoucher', { typeId: '', dtCode: '' }, ({ dtCode }, member, world) => {
    const payouts = payoutsOf(member, world);
    const at = payouts.findIndex(({ number }) => `P${number}` === dtCode);
    // With five payouts the newest is at 0 and counts as the fifth, the oldest is at 4 and counts
    // as the first.
    return at < 0 ? { e: 'This payout is unknown.' } : envelope(voucher(payouts[at], payouts.length - at, member));
  }),

  ...bonusReports.map(bonusReport),

  post('/PayoutReports/TDSDetails', { s: json(taxRequest), o: '', r: 0 }, ({ s, o }, member, world) => {
    // The plan matters only if o is the text 'true'. Any plan but the fortnightly one then leaves
    // the report without rows.
    const isWhole = o !== 'true' || String(s.ddltype) === fortnightly;
    const rows = payoutsOf(member, world).filter(({ tax }) => isWhole && tax > 0);
    return envelope({
      planList: plans,
      DailyBinaryFlag: true,
      BinaryIcomeType: 1,
      tDSDdetailsReportDetails: rows.map((payout) => ({
        PayoutNo: payout.number,
        TotAmt: written(sumsOf(payout, member.currency).income, member.currency),
        StartDate: dateText(payout.from),
        EndDate: dateText(payout.to),
        PDesc: `Income tax, ${plan.tax} %`,
        Cycle: 'Fortnightly',
        Ded2: money(payout.charge, member.currency),
        DAmt: money(payout.tax, member.currency),
      })),
    });
  }),

  post('/MyDetails/UploadForm16Document', { s: json(documentQuery) }, ({ s }, member, world) =>
    envelope({
      UploadForm16DocumentDetails: certificates(member, world).filter((each) => holds(each.FinacialYear, s.FinacialYear) && holds(each.Quarterly, s.Quarterly)),
    }),
  ),
  known('BindFinacialYear', 'FinacialYear'),
  known('BindQuarterly', 'Quarterly'),
  get('/MyDetails/Download', { id: '' }, ({ id }, member) => envelopeText(document(`Form 16 ${id} ${member.number}`))),
];
