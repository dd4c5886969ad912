import type { ServerRecord } from '../../state/values';
import type { Choice } from './address-records';

export interface MemberSearchMatch {
  Name: string;
  MJD_MemID: number | string;
  MJD_MemNo: string;
}

/** Three lists side by side: a payout has its dates at its own position. */
export interface PayoutCycleLists {
  PayoutNoList: Choice[];
  PayoutStartDateList: Choice[];
  PayoutEndDateList: Choice[];
}

export interface LevelReportRow {
  Name: string;
  ID: string;
  FromID: string;
  LevelNo: number | string;
  LevelAmount: number | string;
}

export interface LevelReconciliationModel extends ServerRecord, PayoutCycleLists {
  levelReportList: LevelReportRow[];
  PayoutNo: number | string;
  PayoutStartDate: string;
  PayoutEndDate: string;
}

export interface PlanPayoutReportModel extends ServerRecord, PayoutCycleLists {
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
  LapsePairNo?: number | string | null;
}

export interface LapsePairModel extends PlanPayoutReportModel {
  LapsePairReportDetails: LapsePairRow[];
}

export interface RankQualificationReply {
  levelReportList: { RankName: string; TransactionDate: string; RankStatus: string }[];
}

export interface RankDetailRow {
  RankName?: string | null;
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

export interface SchemeOfferRequest {
  ddlScheme?: string | null;
}

export interface SchemeOfferReply {
  SearchResult?: string | null;
  SchemeList: Choice[];
  dataTable: (ServerRecord & { SMName: string; Status: string })[];
}
