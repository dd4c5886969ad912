/*
 * Supplies lists of invented members, schemes, orders and documents. Each method builds its list
 * anew from literals, and the records are flat, so a caller's changes reach nobody else. Members
 * that recur are constants at the end of the file, spread into new records; helpers beside them
 * turn positional values into records. The training and referral lists also put the base address
 * from `Values` into theirs.
 */
import { inject, Service } from '@angular/core';
import { Channel } from '../state/event-service';
import { Values } from '../state/values';

/** Made-up records for screens that have no data of their own yet. Each call gives a list that the caller may change. */
@Service()
export class AppDataService {
  private readonly values = inject(Values);

  /** Unused so far: messages talk through the channel of the same name in `EventService`. */
  readonly fooSubject = new Channel<{ dataOption: { isDeleteMove: boolean; isMove: boolean; isDelete: boolean } }>();

  /**
   * Amounts and ids are text here, so sorting needs `Number()` first: as strings, '8400' comes
   * after '12500' and '112046' before '48213'.
   */
  getDirectBusinessReportData() {
    return [
      { status: 'Paid', name: 'Ishaan Verrick', id: '48213', mobileNumber: '9000012345', directBusiness: '12500' },
      { status: 'Paid', name: 'Leona Marchetti', id: '50977', mobileNumber: '9000023456', directBusiness: '8400' },
      { status: 'Paid', name: 'Tobias Nkemelu', id: '112046', mobileNumber: '9000034567', directBusiness: '21000' },
    ];
  }

  /**
   * The array only sets the number of rows; `map` builds a separate object for each, where `fill`
   * would repeat a single one. The figures agree: 126 points at 35.25 make 4441.50.
   */
  getCommissionPointDetails() {
    return [1, 2, 3].map(() => ({
      incomeType: 'Car fund',
      heighestLegBV: '48200',
      secondHeighestLegBV: '31750',
      qualificationFactor: '1.50',
      totalPoints: '126',
      pointValue: '35.25',
      income: '4441.50',
    }));
  }

  /**
   * The same names carry other ids in other lists, so records cannot be joined across methods by
   * id.
   */
  getFreshQualificationReport() {
    return [
      { name: 'Odile Farrow', id: '40718265', qualificationDate: '14-03-2025' },
      { name: 'Manav Kestrel', id: '40655193', qualificationDate: '02-04-2025' },
    ];
  }

  /**
   * The amounts keep a pattern that new rows should follow. For an order of 4200 the bonus is 5
   * percent, 210.00; TDS and admin take 5 and 10 percent of that, 10.50 and 21.00, which leaves
   * 178.50 net.
   */
  getReferrelBonusBusinessReport() {
    return [
      bonus(tobias, 'VLMOF3140C', 'Odile Farrow', '70412', '05-03-2025', ['4200', '210.00', '10.50', '21.00', '178.50']),
      bonus(tobias, 'VLMMK2791T', 'Manav Kestrel', '70588', '19-03-2025', ['1850.50', '92.53', '4.63', '9.25', '78.65']),
      bonus(leona, 'VLMSA0416W', 'Sunniva Adair', '71003', '07-04-2025', ['9600', '480.00', '24.00', '48.00', '408.00']),
    ];
  }

  /**
   * Ids count from '1' by position, so a suffix put in the middle renumbers those behind it. The
   * first record is named 'VLMTN0027R_2023-24', and its download is the same with `.pdf`.
   */
  getTDSDocuments() {
    return ['2023-24', '2024-25', 'Q1', 'Q2', 'Q3', 'Certificate'].map((suffix, at) => ({
      FiledId: String(at + 1),
      FiledName: `${tobias.id}_${suffix}`,
      DownloadFiles: `${tobias.id}_${suffix}.pdf`,
    }));
  }

  getFasttrackSchemeQualifiers() {
    return [
      { ...ishaan, qualificationDate: '11-02-2025', rank: 'Rank value', year: '2025', month: 'feb' },
      { ...leona, qualificationDate: '23-03-2025', rank: 'Rank value', year: '2025', month: 'mar' },
    ];
  }

  getFasttrackSchemeDetails() {
    // Shared by the three rows. None of its keys recurs in the member constants or in the rows, so
    // the order of the spreads decides nothing.
    const rest = { rank: 'Rank value', year: '2025', status: 'Active' };
    return [
      { ...ishaan, ...rest, transactionDate: '04-01-2025', requiredGroupBV: '5000', actualBV: '5320', month: 'jan' },
      { ...leona, ...rest, transactionDate: '11-02-2025', requiredGroupBV: '5000', actualBV: '4875', month: 'feb' },
      { ...tobias, ...rest, transactionDate: '23-03-2025', requiredGroupBV: '10000', actualBV: '12140', month: 'mar' },
    ];
  }

  /**
   * One direct member stands in two rows, on 03/03/2025 and 29/03/2025, so `directId` does not
   * identify a row.
   */
  getMonthlySchemeDetails() {
    return [
      { ...tobias, directId: 'VLMOF3140C', directName: 'Odile Farrow', transactionDate: '03/03/2025', groupBV: '1250.00' },
      { ...tobias, directId: 'VLMMK2791T', directName: 'Manav Kestrel', transactionDate: '08/03/2025', groupBV: '940.50' },
      { ...tobias, directId: 'VLMSA0416W', directName: 'Sunniva Adair', transactionDate: '12/03/2025', groupBV: '2105.00' },
      { ...tobias, directId: 'VLMBO4902H', directName: 'Bram Okonjo', transactionDate: '21/03/2025', groupBV: '610.25' },
      { ...tobias, directId: 'VLMOF3140C', directName: 'Odile Farrow', transactionDate: '29/03/2025', groupBV: '1480.00' },
    ];
  }

  getRepurchaseSchemeQualifiersDetails() {
    // Day first: '03/01/2025' is 3 January, with one day for each month up to May. `Date` usually
    // reads such text month first.
    const days = ['03/01/2025', '01/02/2025', '04/03/2025', '02/04/2025', '05/05/2025'];
    return days.map((qualificationDate) => ({ ...tobias, qualificationDate, count: '1', status: 'In-Process' }));
  }

  getMonthlySchemeQualifications() {
    const offer = { schemeName: 'Monsoon scheme', offerName: 'Weekend in the hills' };
    // Month ends within the Monsoon scheme, whose dates and offer name stand in
    // `getDashboardSchemeDetails` too; keep them in step.
    return ['31/07/2025', '31/08/2025', '30/09/2025'].map((qualificationDate) => ({ ...tobias, qualificationDate, ...offer }));
  }

  /**
   * The first record is written out because `scheme` sets no offer name and repeats the name as
   * description. 18500 pending of 75000 means 56500 is done; where both figures are equal, nothing
   * is.
   */
  getDashboardSchemeDetails(): SchemeRecord[] {
    return [
      {
        name: 'Monsoon scheme',
        startDate: '01/07/2025',
        endDate: '30/09/2025',
        schemeDescription: 'Monsoon scheme, July to September 2025',
        offerName: 'Weekend in the hills',
        groupBV: 75000,
        pendingGroupBV: 18500,
        numberOfLeg: 4,
      },
      scheme('Harvest scheme', '01/10/2025', '30/11/2025', 60000, 60000, 3),
      scheme('Festival scheme', '15/10/2025', '15/11/2025', 40000, 12750, 2),
      scheme('New year scheme', '01/12/2025', '31/01/2026', 90000, 90000, 4),
      scheme('Spring scheme', '01/03/2026', '30/04/2026', 50000, 34200, 3),
      scheme('Anniversary scheme', '01/05/2026', '31/05/2026', 100000, 71000, 5),
    ];
  }

  /**
   * `legNo` runs 0, 1, 3, 4, so it is no index into the list. Row 0 requires nothing; the others
   * show a leg that is complete, one with 28600 of 75000 still pending, and one not begun.
   */
  getLegData() {
    return [
      { legNo: 0, ID: 'VLM0000001', name: 'Velmora', reqLegBuisiness: 0, pendingLegBuissiness: 0 },
      { legNo: 1, ID: 'VLMOF3140C', name: 'Odile Farrow', reqLegBuisiness: 75000, pendingLegBuissiness: 0 },
      { legNo: 3, ID: 'VLMMK2791T', name: 'Manav Kestrel', reqLegBuisiness: 75000, pendingLegBuissiness: 28600 },
      { legNo: 4, ID: 'VLMSA0416W', name: 'Sunniva Adair', reqLegBuisiness: 75000, pendingLegBuissiness: 75000 },
    ];
  }

  getRepurchaseScheme() {
    return [{ groupBV: 100, count: 5, couponAmount: 500 }];
  }

  getFastTrackScheme() {
    return [
      { rank: 1, BV: 50 },
      { rank: 2, BV: 100 },
    ];
  }

  getCurrentBusiness() {
    return [
      business('VLMRA4821K', 'Asha Verghese', 'Director', 'Senior director', 184200, 1052600),
      business('VLMTC7390B', 'Tomas Celik', 'Manager', 'Manager', 42150, 39800),
      business('VLMNO1257F', 'Nadia Oyelaran', 'Director', 'Director', 96400, 101300),
      business('VLMPH6604D', 'Paolo Hendricks', 'Associate', 'Manager', 8700, 27950),
      business('VLMSK9138M', 'Sunita Karanja', 'Associate', 'Associate', 0, 1200),
    ];
  }

  /** Unused so far: comments and reviews come from the server. */
  getNewsCommentsList() {
    return [
      {
        userName: 'Odile',
        userImageUrl: 'assets/face.svg',
        createDate: '12/03/2025 10:24 AM',
        CommentTitle: 'Just as described',
        commentContent: 'It came two days early and well packed. I would order it again.',
      },
      {
        userName: 'Manav',
        userImageUrl: 'assets/face.svg',
        createDate: '02/04/2025 06:05 PM',
        CommentTitle: 'Good value',
        commentContent: 'My whole family uses it by now.',
      },
    ];
  }

  /** Unused so far: schemes and offers come from the server. */
  schemeOfferDetails() {
    return [
      {
        offerName: 'Weekend in the hills',
        schemeName: 'Monsoon scheme',
        schemeDescription: 'For a strong season with your team',
        groupBV: 75000,
        selfBV: 2500,
        referral: 3,
        status: 'Active',
        cashAmount: 15000,
        isProduct: 'yes',
      },
      {
        offerName: 'Starter kit',
        schemeName: 'First steps scheme',
        schemeDescription: 'For your first two legs',
        groupBV: 25000,
        selfBV: 500,
        referral: 2,
        status: 'Active',
        cashAmount: 2000,
        isProduct: 'yes',
      },
    ];
  }

  /**
   * Number and ending follow the place in the list, from `training/document-1.doc` to
   * `training/document-8.mp3`. Nothing is put between base address and path, so the base has to
   * bring its own slash.
   */
  getTraingDetails() {
    return ['doc', 'ppt', 'pdf', 'png', 'xls', 'txt', 'mp4', 'mp3'].map((kind, at) => ({
      traingName: `Training document ${at + 1}`,
      FileName: `${this.values.getBaseUrl()}training/document-${at + 1}.${kind}`,
    }));
  }

  getReferralLinkList() {
    const referralLink = `${this.values.getBaseUrl()}sign-in`;
    // Sponsors and referrals are paired by position, not by id, and `id` stays the sponsor's. With
    // fewer than three referrals, `referrals[at]` would be undefined and reading its name would
    // throw.
    const referrals = this.getRefferalList();
    return this.getSponsorList()
      .slice(0, 3)
      .map((sponsor, at) => ({ ...sponsor, referralName: referrals[at].referralName, referralId: referrals[at].referralId, referralLink }));
  }

  getSponsorList() {
    return [
      { id: '1', sponsorName: 'Ishaan Verrick', sponsorId: '4071826' },
      { id: '2', sponsorName: 'Leona Marchetti', sponsorId: '4065519' },
      { id: '3', sponsorName: 'Tobias Nkemelu', sponsorId: '4059002' },
      { id: '4', sponsorName: 'Wren Halloran', sponsorId: '4102387' },
      { id: '5', sponsorName: 'Pallavi Stroud', sponsorId: '4118840' },
      { id: '6', sponsorName: 'Emeric Sandoval', sponsorId: '4126655' },
    ];
  }

  getRefferalList() {
    return [
      { id: '1', referralName: 'Odile Farrow', referralId: '811340' },
      { id: '2', referralName: 'Manav Kestrel', referralId: '822791' },
      { id: '3', referralName: 'Sunniva Adair', referralId: '830416' },
      { id: '4', referralName: 'Bram Okonjo', referralId: '844902' },
      { id: '5', referralName: 'Yuna Castellane', referralId: '851177' },
      { id: '6', referralName: 'Idris Malmgren', referralId: '867043' },
    ];
  }
}

export interface SchemeRecord {
  name: string;
  startDate: string;
  endDate: string;
  schemeDescription: string;
  offerName?: string;
  groupBV: number;
  pendingGroupBV: number;
  numberOfLeg: number;
}

/**
 * These three objects outlive a call, so spread them into a new record and never return them as
 * they are: a caller's change would show in the next list.
 */
const ishaan = { name: 'Ishaan Verrick', id: 'VLMIV8265P' };
const leona = { name: 'Leona Marchetti', id: 'VLMLM5193G' };
const tobias = { name: 'Tobias Nkemelu', id: 'VLMTN0027R' };

const scheme = (
  name: string,
  startDate: string,
  endDate: string,
  groupBV: number,
  pendingGroupBV: number,
  numberOfLeg: number,
): SchemeRecord => ({ name, startDate, endDate, schemeDescription: name, groupBV, pendingGroupBV, numberOfLeg });

/**
 * Rank and BV are each given for the last payout first, then for the current one. Both have the
 * same type, so the compiler cannot notice a swap.
 */
const business = (
  ID: string,
  name: string,
  lastPayoutRank: string,
  currentPayoutRank: string,
  lastPayoutBV: number,
  currentPayoutBV: number,
) => ({ ID, name, lastPayoutRank, currentPayoutRank, lastPayoutBV, currentPayoutBV });

/**
 * The amounts are taken by position, and `string[]` checks neither order nor length: one left out
 * becomes an undefined field.
 */
const bonus = (
  earner: { name: string; id: string },
  distributorID: string,
  distributorName: string,
  orderNo: string,
  orderDate: string,
  [orderAmount, referrelBouns, TDSamount, adminAmount, netamount]: string[],
) => ({ ...earner, distributorID, distributorName, orderNo, orderDate, orderAmount, referrelBouns, TDSamount, adminAmount, netamount });
