/*
 * Describes the five bonus reports as data, so that one page can show them all. Two bases hold
 * what the reports by payout and those by plan have in common, and each entry spreads one of them
 * and adds what is its own. The request is built from `blank` and the rows are read from the field
 * named in `list`, so these two must fit the reply of the method named in `call`.
 */
import type { RecordRow } from '../../core/widgets/record-card';
import { LabelGroup } from '../../labels/label-group';
import type { BonusRow, PayoutReportModel } from './commission-records';
import type { MyCommissionService } from './my-commission-service';

/** What makes one of the bonus reports different from the others. */
export interface Bonus {
  title: string;
  labels: LabelGroup;
  /**
   * The page looks the method up on the service by this name and calls it with its request, so
   * each of them has to take and return a `PayoutReportModel`.
   */
  call: 'getRefferlBonusReport' | 'getTeamPerformenceBonusReport' | 'getRankReport' | 'getMentoringBonusReport' | 'getGroupBonusReport';
  /** Where the reply has its rows. */
  list: 'levelReportList' | 'MatchingIncomeReconsulationReportDetails';
  /** The request before there is a reply. */
  blank: PayoutReportModel;
  /** A payout is chosen among those of a plan. */
  hasPlans?: true;
  /** Without a filter there are rows: page by page, in one reply, or none. */
  unfiltered: 'pages' | 'reply' | 'nothing';
  /**
   * The field whose value heads a row's card. Case counts: the team report reads `ID`, the plan
   * reports `Id`.
   */
  name: keyof BonusRow;
  rows: RecordRow<BonusRow>[];
}

/**
 * Ends in a dot because the last part of a label key is put straight behind it, as in `matching +
 * 'Income'`.
 */
const matching = 'Dashboard.MyCommission.MatchingIncomeReconsulationReport.';
const level = 'Admin.PayoutReports.LevelReport.';

const shares: RecordRow<BonusRow>[] = [
  { label: matching + 'Percentage', text: 'Percentage' },
  { label: matching + 'Income', text: 'Income' },
];

/**
 * Without `as const` the type of `list` would widen to string and no longer fit `Bonus`. The
 * `blank` object is the same one in each report that spreads this base, so it must not be written
 * to.
 */
const byPayout = {
  list: 'levelReportList',
  blank: { PayoutEndDate: '', PayoutNo: 0, PayoutStartDate: '', StartRowIndex: 0, NumRows: 10 },
} as const;

/**
 * `satisfies` checks these fields without making them optional, so an entry that spreads them
 * needs only a title and a call to be a whole `Bonus`.
 */
const byPlan = {
  labels: LabelGroup.mentoringBonusReport,
  list: 'MatchingIncomeReconsulationReportDetails',
  blank: { SelectedPlanType: '', SelectedPayoutNo: 0, NumRows: 10, StartRowIndex: 0, IsFilter: false },
  hasPlans: true,
  unfiltered: 'reply',
  name: 'Id',
  rows: [{ label: matching + 'InComeEarning', text: 'InComeEarning' }, ...shares],
} satisfies Partial<Bonus>;

/**
 * The keys are what a route may name as its bonus. `satisfies` keeps them as literal types, which
 * a `Record` annotation would lose, and ties `call` to the members of the service: renaming a
 * method there stops the build here.
 */
export const bonuses = {
  team: {
    ...byPayout,
    title: 'Web.Catalog.MemberMenu.MatchingIncomeReconsulationReport',
    labels: LabelGroup.teamPerformanceBonusReport,
    call: 'getTeamPerformenceBonusReport',
    unfiltered: 'pages',
    name: 'ID',
    rows: [
      { label: level + 'PayoutNoo', text: 'PayoutNo' },
      { label: level + 'LevelNo', text: 'LevelNo' },
      { label: level + 'LI_Count', text: 'Sale' },
      ...shares,
    ],
  },
  referral: {
    ...byPayout,
    title: 'Admin.PayoutReports.ReferralBonusReport',
    labels: LabelGroup.referralBonusReportLabels,
    call: 'getRefferlBonusReport',
    unfiltered: 'nothing',
    name: 'Name',
    rows: [
      { label: 'admin.notification.fields.id', text: 'ID' },
      { label: 'levelreconcilition.label.FromID', text: 'FromID' },
      { label: matching + 'Income', text: 'LevelAmount' },
    ],
  },
  rank: {
    ...byPayout,
    title: 'Admin.PayoutReports.RankIncomeReport',
    labels: LabelGroup.rankIncomeReportLabels,
    call: 'getRankReport',
    unfiltered: 'nothing',
    name: 'Name',
    rows: [
      { label: 'admin.notification.fields.id', text: 'ID' },
      { label: 'commission.fields.rankname', text: 'RankName' },
      { label: 'admin.payoutreports.levelreport.business', text: 'business' },
      ...shares,
    ],
  },
  mentoring: { ...byPlan, title: 'Dashboard.MyCommission.MentoringBonusReport', call: 'getMentoringBonusReport' },
  group: { ...byPlan, title: 'Dashboard.MyCommission.GroupDevelopmentBonusReport', call: 'getGroupBonusReport' },
} satisfies Record<string, Bonus & { call: keyof MyCommissionService }>;
