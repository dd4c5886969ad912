/*
 * Defines report screens that show sample data from AppDataService instead of asking the server.
 * Each export describes its title, records, card heading and rows, and inMenu hands this to
 * sampleRecords, which makes the routes that routes.ts loads by export name. Plain fields go
 * through rows and money through amounts. Some screens add a filter dialog, either the shared
 * fixed one with its choices or the payout filter.
 */
import cloudDownloadOutline from 'ionicons/cloud-download-outline.svg';
import documentTextOutline from 'ionicons/document-text-outline.svg';
import personCircleOutline from 'ionicons/person-circle-outline.svg';
import { money } from '../../core/forms/money';
import type { AppDataService } from '../../core/sample-data/app-data-service';
import { sampleRecords, type SampleScreen } from '../../core/sample-data/sample-records-page';
import type { RecordRow } from '../../core/widgets/record-card';
import { type FixedFilter, fixedFilters } from './fixed-filter-page';

/**
 * Derived from the getter's result, so a field renamed in the sample data shows up as a compile
 * error in the rows below.
 */
type Point = ReturnType<AppDataService['getCommissionPointDetails']>[number];
/**
 * One record of the referral bonus list, used to check the field names in both of its groups of
 * rows.
 */
type Bonus = ReturnType<AppDataService['getReferrelBonusBusinessReport']>[number];

/** Rows of caption and field. */
const rows = <T>(fields: Record<string, keyof T>): RecordRow<T>[] => Object.entries(fields).map(([label, text]) => ({ label, text }));
/**
 * Like rows, but the text is worked out for each record: '250' becomes the number 250 and is
 * formatted with the rupee sign. Null counts as 0, while text that is no number reaches money as
 * NaN. Captions appear in the order they are written.
 */
const amounts = <T>(fields: Record<string, keyof T>): RecordRow<T>[] =>
  Object.entries(fields).map(([label, field]) => ({ label, text: (record) => money(Number(record[field]), '₹') }));

/**
 * Sets inMenu for all screens here; the Omit keeps a screen from passing its own value.
 */
const inMenu = <T extends object>(screen: Omit<SampleScreen<T>, 'inMenu'>) => sampleRecords({ ...screen, inMenu: true });
/**
 * The dialog is imported when it is opened, but its choices are needed while the screens are being
 * defined, which is why fixedFilters is imported directly.
 */
const fixedFilter = (choices: FixedFilter) => ({ dialog: () => import('./fixed-filter-page').then((file) => file.FixedFilterPage), choices });

/**
 * The export name is the key that routes.ts passes to samples, so the two have to change together.
 * This holds for each screen below.
 */
export const fasttrackSchemeQualifiers = inMenu({
  title: 'Fast Track Scheme Qualifiers',
  // Receives the data service as an argument, since code at module level cannot inject it.
  records: (data) => data.getFasttrackSchemeQualifiers(),
  head: 'name',
  end: 'id',
  rows: rows({ 'Rank': 'rank', 'Qualification Date': 'qualificationDate', 'Year': 'year', 'Month': 'month' }),
});

/**
 * Required and actual group BV stand next to each other for comparison; the actual figure is read
 * from actualBV.
 */
export const fasttrackSchemeDetails = inMenu({
  title: 'Fast Track Scheme Details',
  records: (data) => data.getFasttrackSchemeDetails(),
  head: 'name',
  end: 'id',
  rows: rows({
    'Rank': 'rank', 'Transaction Date': 'transactionDate', 'Year': 'year', 'Month': 'month',
    'Required Group BV': 'requiredGroupBV', 'Actual Group BV': 'actualBV', 'Status': 'status',
  }),
});

/**
 * The heading shows the record's own name and id, while the direct's name and id are ordinary
 * rows.
 */
export const monthlySchemeDetails = inMenu({
  title: 'Monthly Scheme Details',
  records: (data) => data.getMonthlySchemeDetails(),
  head: 'name',
  end: 'id',
  rows: rows({ 'Direct Id': 'directId', 'Direct Name': 'directName', 'Transaction date': 'transactionDate', 'Group BV': 'groupBV' }),
});

export const monthlySchemeQualifiers = inMenu({
  title: 'Monthly Scheme Qualifiers',
  records: (data) => data.getMonthlySchemeQualifications(),
  head: 'name',
  end: 'id',
  rows: rows({ 'Offer name': 'offerName', 'Qualification date': 'qualificationDate', 'Scheme name': 'schemeName' }),
});

export const repurchaseSchemeQualifiers = inMenu({
  title: 'Repurchase Scheme Qualifiers',
  records: (data) => data.getRepurchaseSchemeQualifiersDetails(),
  head: 'name',
  end: 'id',
  rows: rows({ 'Qualification date': 'qualificationDate', 'Count': 'count', 'Status': 'status' }),
});

/**
 * Has a picture and no end field, so the id moves into the rows. These captions carry their own
 * colon.
 */
export const directBusinessReport = inMenu({
  title: 'Direct Business Report',
  records: (data) => data.getDirectBusinessReportData(),
  head: 'name',
  picture: personCircleOutline,
  rows: rows({ 'ID:': 'id', 'Group Business:': 'directBusiness', 'Mobile number:': 'mobileNumber' }),
  filter: fixedFilter(fixedFilters.directBusiness),
});

/**
 * The filter takes the freshBusiness choices, the same set that the route fresh-business-filter
 * uses.
 */
export const freshBusinessQualification = inMenu({
  title: 'Fresh Business Qualification Report',
  records: (data) => data.getFreshQualificationReport(),
  head: 'name',
  end: 'id',
  rows: rows({ 'Qualification Date': 'qualificationDate' }),
  filter: fixedFilter(fixedFilters.freshBusiness),
});

/**
 * Names no head field, so a card consists of its rows alone.
 */
export const pointDetails = inMenu({
  title: 'Point Details',
  // Two groups are joined because only Income is money. The type is given to each helper
  // explicitly, which checks the field names against Point.
  records: (data) => data.getCommissionPointDetails(),
  rows: [
    ...rows<Point>({
      'Income Type': 'incomeType', 'Heighest Leg BV': 'heighestLegBV', 'Second Heighest Leg BV': 'secondHeighestLegBV',
      'Qualification Factor': 'qualificationFactor', 'Total points': 'totalPoints', 'Point value': 'pointValue',
    }),
    ...amounts<Point>({ Income: 'income' }),
  ],
  filter: fixedFilter(fixedFilters.points),
});

/** The payout filter of the referral bonus, without payouts to choose from. */
export const referrrelBusinessReport = inMenu({
  title: 'Referral Bonus Report',
  // The field names follow the sample records, such as referrelBouns and netamount, and do not
  // compile when spelled otherwise. The five amounts come after the order's number and date.
  records: (data) => data.getReferrelBonusBusinessReport(),
  head: 'name',
  end: 'distributorID',
  rows: [
    ...rows<Bonus>({ 'Order no': 'orderNo', 'Order Date': 'orderDate' }),
    ...amounts<Bonus>({
      'Order Amount': 'orderAmount', 'Referrel Bonus': 'referrelBouns', 'TDS Amount': 'TDSamount', 'Admin Bonus': 'adminAmount', 'Net Amount': 'netamount',
    }),
  ],
  filter: { dialog: () => import('../../core/report/payout-filter-page').then((file) => file.ReportFilterPage) },
});

/**
 * Puts an icon on both sides of the card, a document in front and a download sign at the end.
 */
export const downloadTds = inMenu({
  title: 'TDS Download Files',
  records: (data) => data.getTDSDocuments(),
  head: 'FiledName',
  picture: documentTextOutline,
  endPicture: cloudDownloadOutline,
  rows: rows({ 'Filed Id:': 'FiledId' }),
});
