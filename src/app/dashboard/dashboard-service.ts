import { Service } from '@angular/core';
import { Action, Controller } from '../core/server/app-constants';
import type { Answer } from '../core/server/base-api-provider';
import { envelope, resultUnlessError, success, textFirst, type Outcome } from '../core/server/reply';
import { json, ServerCalls } from '../core/server/server-calls';
import type { ServerRecord } from '../core/state/values';

/** What the dashboard shows. The server wants the record back as it came. */
export interface DashboardSettingsModel {
  MyAwardStatus?: boolean;
  MyRoyaltyStatus?: boolean;
  ForthComingPayoutcounts?: boolean;
  getPlanType?: number | string;
}

export interface Highlights {
  HighRankName?: string;
  EWalletBalance?: string | number;
  IncomeReceived?: string | number;
  DownlineCount?: string | number;
  ProsumerCount?: string | number;
  ReferralsCount?: string | number;
  EwalletSetting?: boolean;
  IncomeReceivedSetting?: boolean;
  DownlineCountSetting?: boolean;
}

export interface CurrentStatus {
  MystatusName?: string;
  MyStatusConfDate?: string;
  MystatusImagepath?: string;
}

export interface Business {
  BussinessName: string;
  BussinessProcessDate: string;
}

export interface Award {
  /** "Qualified" once achieved. */
  AchivStatusName: string;
  OfferName: string;
  OAT_AchDt: string;
}

/** Also called a royalty. */
export interface Reward {
  AchivStatus: boolean;
  OfferName: string;
  OAT_AchDt: string;
}

export interface Renewal {
  RenewalAmount: string | number;
  RenewalDate: string;
  ActualRenewalDate: string;
  JoiningDate: string;
  Remark: string;
}

/** Figures by their label keys. Only the first record counts. */
export type CountTable = Record<string, string | number | null>[] | null;

/** The one record of all dashboard calls; each fills the members that its callers read. */
export interface DashboardModel {
  dashboradSettings?: DashboardSettingsModel;
  hightlightModel?: Highlights;
  myCurrentStatus?: CurrentStatus;
  BussinesList?: Business[];
  KycDocumentStatusSetting?: boolean;
  KycDocumentStatus?: string;
  myAwardstatusList?: Award[];
  myRewardstatusList?: Reward[];
  BinaryDownlineListToday?: { dataTableBinaryDownlineTodays?: CountTable };
  BinaryDownlineListTotal?: { dataTableBinaryDownlineTotal?: CountTable };
  GenerationdownlineListToday?: { dataTableGenerationTodays?: CountTable };
  GenerationdownlineListTotal?: { dataTableGenerationTotal?: CountTable };
  appForthComingPayout?: CountTable;
  renewDetails?: { myRenewStatusList?: Renewal[] };
}

export interface RecentJoiningRow {
  /** Below the site base, from "~/" on. */
  recentjoinImgpath?: string;
  MemstatusName: string;
  MemberName: string;
  ID: string;
  MemberJoiningdate: string;
  City: string;
}

/** What the member looks for among the Form 16 documents. */
export interface Form16Query {
  FileName: string;
  FinacialYear: string;
  PancardNo: string;
  Quarterly: string;
  selectedIds: number;
  isFilter?: boolean;
}

export interface Form16Document extends Omit<Form16Query, 'selectedIds' | 'isFilter'> {
  /** By this the document is asked for. */
  selectedIds: string | number;
}

/** What a reply leaves out counts as empty, be it the whole record. */
const record = (answer: Answer): Outcome<DashboardModel> => {
  const outcome = envelope<DashboardModel | null>(answer);
  return outcome.ok ? success(outcome.data ?? {}) : outcome;
};
const joinings = (answer: Answer): Outcome<RecentJoiningRow[]> => {
  const outcome = envelope<RecentJoiningRow[] | null>(answer);
  return outcome.ok ? success(outcome.data ?? []) : outcome;
};
const withSettings = (settings: ServerRecord) => ({ s: json(settings) });

/** The data of the dashboard and its detail screens, and the member's Form 16 documents. */
@Service()
export class DashboardService extends ServerCalls {
  readonly getMyDashboard = this.get(Controller.Dashboard, Action.DashboardDetail, record);
  readonly getMyAwardStatusAndMyRoyaltyStatus =
    this.post(Controller.Dashboard, Action.GetMyAwardStatusAndMyRoyaltyStatus, record, withSettings);
  readonly getDownline = this.post(Controller.Dashboard, Action.getDownline, record, withSettings);
  readonly getForthComming = this.post(Controller.Dashboard, Action.GetForthComming, record, withSettings);
  readonly getRenewDetails = this.post(Controller.Dashboard, Action.GetRenewDetails, record, withSettings);
  readonly getRecentJoinings = this.get(Controller.Dashboard, Action.getRecentJoinings, joinings);

  readonly getFormDocuments = this.post(
    Controller.MyDetails,
    Action.UploadForm16Document,
    resultUnlessError<{ UploadForm16DocumentDetails?: Form16Document[] }>,
    (query: Form16Query) => ({ s: json(query) }),
  );
  /** Answers with the document's address. */
  readonly downloadFile = this.get(Controller.MyDetails, Action.Download, textFirst, (id: string | number) => ({ id }));
  readonly getquarterlyList = this.get(Controller.MyDetails, Action.BindQuarterly, resultUnlessError<string[]>, (term: string) => ({ term }));
  readonly getfinacialYearlyList =
    this.get(Controller.MyDetails, Action.BindFinacialYear, resultUnlessError<string[]>, (term: string) => ({ term }));
}
