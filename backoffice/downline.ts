/*
 * Builds the reports about the people below a member: direct recruits, the whole downline, the
 * downline with figures per person, and the generations. Each handler gathers its people, sorts
 * them newest first, narrows them, and cuts out one page before the costly rows are made. The
 * reply carries the number of people before the cut, so that the app can tell how far it may page.
 * Figures come from `figures`, called with a prefix that keeps the fields of the legs and of the
 * person apart when they are spread into one record.
 */
import { anything, envelope, get, json, page, post, secret, type Call } from './call.ts';
import { money } from './world/company.ts';
import { figures } from './world/figures.ts';
import { everyoneBelow, leg, packages, sideOf, team, type Member } from './world/members.ts';
import { countries } from './world/places.ts';
import { compare } from './world/time.ts';
import type { World } from './world/world.ts';

/**
 * Rows on a page, except in MyDirect, where the request names the length itself.
 */
const length = 10;

/** Generations between a member and somebody below. */
function levelOf(member: Member, person: Member): number {
  let level = 0;
  // Walks up the sponsors and counts the steps: for somebody recruited by a recruit of the member,
  // the person is 1, the recruit is 2, and the walk stops at the member with 2. For the member
  // themselves it gives 0. If the member is not among the sponsors, the walk ends at the top and
  // the whole chain is counted.
  for (let each: Member | undefined = person; each && each !== member; each = each.sponsor) level++;
  return level;
}

/**
 * Sorts a copy, because MyDirect passes the member's own list of recruits, whose order must stay
 * as it is.
 */
const newestFirst = (people: Member[]): Member[] => [...people].sort((one, other) => compare(other.joined, one.joined));

const positionOf = (member: Member, person: Member): string => (sideOf(member, person) === 'left' ? 'Left' : 'Right');

/** 24/12/2026 and 24-12-2026 as a day that compares. */
const day = (text: string): string => text.split(/\D/).reverse().join('-');

const joinedWithin = (from: string, to: string) => ({ joined }: Member): boolean => {
  const at = joined.slice(0, 10);
  // Both ends belong to the range, and an empty end leaves that side open. From 05/03/2026 becomes
  // 2026-03-05, which equals the day of somebody who joined at any hour of 5 March, so that person
  // passes.
  return (!from || at >= day(from)) && (!to || at <= day(to));
};

/**
 * `paid` holds the words for a confirmed and an unconfirmed person, as the reports name them
 * differently. AdjustedToID is the place in the tree, the parent, who need not be the sponsor.
 */
const row = (person: Member, member: Member, paid: [yes: string, no: string]) => ({
  Name: person.name,
  ID: person.number,
  Status: person.confirmed ? paid[0] : paid[1],
  DOJ: person.joined,
  Level: levelOf(member, person),
  JoiningPackage: person.package.name,
  CurrentPackage: person.package.name,
  ConfirmDate: person.confirmed ?? '',
  AdjustedToID: person.parent?.number ?? null,
  PositionWRTMe: positionOf(member, person),
});

/**
 * `total` is the count before paging and goes through `secret`. MyDirect does not use this helper,
 * since it sends its count as plain text.
 */
const counted = (reply: unknown, total: number) => ({ ...envelope(reply), c: secret(total) });

/** The same figures under the names of the downline's summary. */
function twoLegs(member: Member, world: World) {
  const { left, right } = member;
  const all = { ...figures('Left', leg(left), world, member), ...figures('Right', leg(right), world, member), ...figures('Own', [member], world, member) };
  // Drops the PV and Sale fields of the legs and the member's own count, then renames the rest:
  // ConfirmLeftCount becomes MDD_ConfLeftCnt and ConfirmLeftBV becomes MDD_ConfLeftBV, while
  // ConfirmLeftPV is left out.
  const names: [name: string, value: string | number][] = Object.entries(all)
    .filter(([name]) => !/(Left|Right)(PV|Sale)|OwnCount/.test(name))
    .map(([name, value]) => [`MDD_${name.replace('Confirm', 'Conf').replace('Count', 'Cnt')}`, value]);
  return Object.fromEntries(names);
}

function directRow(person: Member, member: Member, world: World) {
  const { left, right } = person;
  // The legs are those of the recruit, but the reader of the report is passed as the last
  // argument, as the price of the package below is also in the reader's currency.
  const { ConfirmLeftCount, ConfirmLeftPV, ConfirmLeftBV, ConfirmLeftSale } = figures('Left', leg(left), world, member);
  const { ConfirmRightCount, ConfirmRightPV, ConfirmRightBV, ConfirmRightSale } = figures('Right', leg(right), world, member);
  // The confirmation day is turned round, from 2026-03-05 to 05/03/2026, with a dash for an
  // unconfirmed person. The two counts pass through Number before they are added, as figures may
  // be texts and "3" + "4" would make "34".
  return {
    mpd_name: person.name,
    mjd_memno: person.number,
    mjd_DOJ: person.joined,
    confirmdate: person.confirmed ? person.confirmed.slice(0, 10).split('-').reverse().join('/') : '-',
    PackName: person.package.name,
    mjd_amount: money(person.package.price, member.currency),
    SponsorName: member.name,
    SponsorNo: member.number,
    AdjustedToName: person.parent?.name ?? null,
    Position_wrt_Me: positionOf(member, person),
    MobileNo: person.mobile,
    EmailID: person.email,
    MPD_Country: person.country,
    mpd_city: person.city,
    ConfLeftBV: ConfirmLeftBV,
    ConfRightBV: ConfirmRightBV,
    ConfLeftPV: ConfirmLeftPV,
    ConfRightPV: ConfirmRightPV,
    ConfLeftSale: ConfirmLeftSale,
    ConfRightSale: ConfirmRightSale,
    ConfLeftCnt: ConfirmLeftCount,
    ConfRightCnt: ConfirmRightCount,
    TotalConfCnt: Number(ConfirmLeftCount) + Number(ConfirmRightCount),
  };
}

const directRequest = {
  start: 0, StartIndex: 0, length: 0, dateFrom: '', dateTo: '', country: '', state: '', city: '', package: '', Position_ID: '', RightSelectedField: [],
};

interface GenerationRequest {
  StartIndex: number;
  FromDate: string;
  ToDate: string;
  isFilterApply: boolean;
  PayoutNoList?: unknown[];
}

/**
 * These lists go out empty with each generation report, and the app has to bring them back when it
 * asks for a later page.
 */
const noLists = { PayoutStartDateList: [], PayoutEndDateList: [], PayoutNoList: [], PlanTypeList: [], PositionList: [] };
const packageList = packages.map(({ id, name }) => ({ Text: name, Value: String(id) }));

/** The reports about everybody below a member: the people and figures of the trees. */
export const downline: Call[] = [
  get('/CommonUtility/GetPlansettingmain', {}, () => 3),

  post('/MyNetwork/MyDirect', { s: json(directRequest) }, ({ s }, member, world) => {
    const country = countries.find(({ id }) => String(id) === s.country);
    // Looked up inside the chosen country, so a state without a known country has no effect. An id
    // that matches nothing leaves its filter open instead of emptying the list.
    const state = country?.states.find(({ id }) => String(id) === s.state);
    // Members carry the names of their country and city but no state, so a state is tested by
    // whether one of its cities has the member's city.
    const wanted = newestFirst(member.recruits)
      .filter(joinedWithin(s.dateFrom, s.dateTo))
      .filter((person) => (!country || person.country === country.name) && (!state || state.cities.some(({ name }) => name === person.city)) && (!s.city || person.city === s.city) && (!s.package || String(person.package.id) === s.package));
    const reply = {
      dataTable: page(wanted, s.start, s.length).map((person) => directRow(person, member, world)),
      CountryList: countries.map(({ id, name }) => ({ Key: name, Value: id })),
      PackageList: packages.map(({ id, name }) => ({ Key: name, Value: id })),
      PositionList: [],
      LeftFieldList: [],
    };
    return { ...envelope(reply), c: String(wanted.length) };
  }),

  get(
    '/MyNetwork/MyDownline',
    {
      startIndex: '', length: '', frmDate: '', toDate: '', frmLevel: '', toLevel: '', ddProduct: '', positionId: '', selectedPayoutValue: '', selectedPlanType: '',
    },
    ({ startIndex, frmDate, toDate }, member, world) => {
      const wanted = newestFirst(everyoneBelow(member)).filter(joinedWithin(frmDate, toDate));
      const dataTable = page(wanted, Number(startIndex), length).map((person) => ({ ...row(person, member, ['Paid', 'Unpaid']), 'Sponsor ID': person.sponsor?.number }));
      // The summary covers the whole of both legs whatever dates were asked for; the rows and the
      // count follow the dates.
      return counted({ TotalBinarydataTable: [twoLegs(member, world)], dataTable }, wanted.length);
    },
  ),

  get('/MyNetwork/IDWiseDownline', { start: '', MemID: '', dateFrom: '', dateTo: '', MemNo: '', SearchFirstName: '' }, ({ start, MemID }, member, world) => {
    const wanted = newestFirst(everyoneBelow(member)).filter(({ memberId }) => !MemID || String(memberId) === MemID);
    // Four sets of figures are worked out for each person, which is why this runs on the rows of
    // the page and not on everybody. An empty MemID above keeps all members.
    const rows = page(wanted, Number(start), length).map((person) => ({
      Name: person.name,
      ID: person.number,
      Status: person.confirmed ? 'Paid' : 'Unpaid',
      ...figures('Left', leg(person.left), world, member),
      ...figures('Right', leg(person.right), world, member),
      ...figures('Own', [person], world, member),
      ...figures('Downline', everyoneBelow(person), world, member),
    }));
    return counted(rows, wanted.length);
  }),

  post('/MyNetwork/GenerationDownline', anything<GenerationRequest>(), (request, member, world, { report }) => {
    // The first page starts at 0 and has no earlier reply to bring back, so the lists are expected
    // from the second page on.
    if (request.StartIndex && !request.PayoutNoList) report('the lists of the last reply did not come back');
    // The dates count only when the filter is switched on; otherwise they are ignored even if they
    // are filled in.
    const wanted = newestFirst(team(member)).filter(request.isFilterApply ? joinedWithin(request.FromDate, request.ToDate) : () => true);
    const reply = {
      TotalBinarydataTable: [{ ...figures('Downline', team(member), world, member), ...figures('Own', [member], world, member) }],
      dataTable: page(wanted, request.StartIndex, length).map((person) => ({ ...row(person, member, ['Prosumer', 'Referrals']), SponsorID: person.sponsor?.number })),
      PackageList: packageList,
      ...noLists,
    };
    return counted(reply, wanted.length);
  }),
];
