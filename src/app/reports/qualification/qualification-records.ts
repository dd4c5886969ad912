/*
 * Describes the data that the qualification reports exchange with the server and show on their
 * cards. The three payout reports share paging lists through PayoutCycleLists, and the two by plan
 * also share PlanPayoutReportModel. Rank, award and scheme replies stand apart from these. Many
 * figures are typed as number or string, so convert them before calculating.
 */
import type { Choice } from '../../core/server/records/address-records';
import type { PayoutCycleLists } from '../../core/server/records/report-records';

export interface LevelReportRow {
  Name: string;
  ID: string;
  FromID: string;
  LevelNo: number | string;
  LevelAmount: number | string;
}

export interface LevelReconciliationModel extends PayoutCycleLists {
  levelReportList: LevelReportRow[];
  PayoutNo: number | string;
  PayoutStartDate: string;
  PayoutEndDate: string;
}

export interface PlanPayoutReportModel extends PayoutCycleLists {
  PlanTypeList: Choice[];
  SelectedPlanType: number | string;
  SelectedPayoutNo: number | string;
  PayoutStartDate: string;
  PayoutEndDate: string;
}

export interface MatchingIncomeRow {
  Name: string;
  Id: string;
  InComeEarning: number | string;
  Income: number | string;
  Percentage: number | string;
}

export interface MatchingIncomeModel extends PlanPayoutReportModel {
  MatchingIncomeReconsulationReportDetails: MatchingIncomeRow[];
}

export interface LapsePairRow {
  Id: string;
  PayoutNo: number | string;
  /**
   * May be missing or null as well as a number or text, so handle absence before showing it.
   */
  LapsePairNo?: number | string | null;
}

export interface LapsePairModel extends PlanPayoutReportModel {
  LapsePairReportDetails: LapsePairRow[];
}

export interface RankQualificationRow {
  RankName?: string | null;
  TransactionDate: string;
  RankStatus: string;
}

export interface RankQualificationReply {
  levelReportList: RankQualificationRow[];
}

export interface RankDetailRow {
  RankName?: string | null;
  /**
   * RankPage shows the part before the first space, and a dash when there is none.
   */
  RQ_DateTime?: string | null;
}

export interface AwardRow {
  AwardName: string;
  Status: string;
  AchievementDate: string;
  RequiredLeftCount: number | string;
  RequiredRightCount: number | string;
  ActualLeftCount: number | string;
  ActualRightCount: number | string;
  Claiming: string;
  ClaimingDate: string;
  OATSerialNo: number | string;
}

export interface AwardDetailsReply {
  AwardBasedOn: number;
  JM_Name: string;
  ClaimingApplicable: boolean;
  awardDetailsdataList: AwardRow[];
}

/**
 * Combined with three prefixes in SchemeRow. A goal added here adds three fields there, and each
 * needs its own entry in the captions of SchemesAndOffersPage to be shown.
 */
type Goals = 'Downline' | 'Group' | 'Own' | 'Direct';

/**
 * The template type yields twelve names, such as Own, ActualOwn and RequiredOwn. With the five
 * written out, that makes seventeen optional fields.
 */
export interface SchemeRow extends Partial<
  Record<
    | 'OfferName' | 'SchemeBaseOn' | 'SchemeSubType' | 'OfferDescription' | 'SchemeAchievementPercentage' | `${'' | 'Actual' | 'Required'}${Goals}`,
    string | number | null
  >
> {
  SMName: string;
  Status: string;
}

export interface SchemeOfferRequest {
  /**
   * Absent before the filter is first used, null when it is cleared, otherwise the chosen scheme
   * as text.
   */
  ddlScheme?: string | null;
}

export interface SchemeOfferReply {
  SearchResult?: string | null;
  SchemeList?: Choice[] | null;
  dataTable?: SchemeRow[] | null;
}

/**
 * The cast lets the scheme hold numeric ids too. The page and its filter dialog share this object,
 * so copy it rather than change it.
 */
export const allSchemes = { scheme: '' as string | number };
