import { allPayouts } from '../../core/forms/payout-choice';
import type { Sought } from '../../core/forms/search-field';
import type { Choice } from '../../core/server/records/address-records';
import type { PayoutCycleLists } from '../../core/server/records/report-records';

/** A row of any bonus report; each shows its own fields. */
export type BonusRow = Partial<
  Record<
    | 'ID' | 'Id' | 'Name' | 'PayoutNo' | 'LevelNo' | 'Sale' | 'FromID' | 'LevelAmount' | 'RankName' | 'business'
    | 'InComeEarning' | 'Percentage' | 'Income',
    string | number | null
  >
>;

/** Days that narrow a report. Each has two names. */
interface ReportDays {
  ddlOption?: string;
  HDatewiseFrom?: string;
  DatewiseFrom?: string;
  HDatewiseTo?: string;
  DatewiseTo?: string;
}

/** What a bonus report asks with and gets back: each reply is the next request. */
export interface PayoutReportModel extends ReportDays, Partial<PayoutCycleLists> {
  StartRowIndex: number;
  NumRows: number;
  IsFilter?: boolean;
  SelectedPlanType?: string | number;
  SelectedPayoutNo?: string | number;
  PayoutNo?: string | number;
  PayoutStartDate?: string;
  PayoutEndDate?: string;
  PlanTypeList?: Choice[] | null;
  levelReportList?: BonusRow[];
  MatchingIncomeReconsulationReportDetails?: BonusRow[];
}

export interface LedgerRow {
  PayoutNo?: string;
  StartDate: string;
  EndDate: string;
  /** Number of the plan; with `dtcode` it names the row's voucher. */
  itype: string | number;
  dtcode: string;
  TotalIncome: string;
  TotalDeduction: string;
  BFAmount: string;
  CFAmount: string;
  NetAmount: string;
}

export interface LedgerModel extends ReportDays {
  PM_ID?: string | number;
  PN_ID?: string | number;
  PlanTypeList?: Choice[] | null;
  PayoutNoList?: Choice[] | null;
  commissionList?: LedgerRow[] | null;
}

/** The ledger without a filter, which is one of days until the member changes that. */
export const wholeLedger = { ...allPayouts, selectedOption: '0', fromDate: '', toDate: '' };

interface VoucherLine {
  Key: string;
  Value: string;
}

/** The statement of one payout. All values are texts for people. */
export interface Voucher extends Partial<
  Record<
    | 'payoutNumber' | 'lblmemPay' | 'startDate' | 'endDate' | 'amtPayable' | 'broughtForward' | 'TotalAmyPay' | 'carriedForward' | 'NetAmount'
    | `${'bf' | 'new' | 'Total' | 'Paid' | 'cf'}${'Left' | 'Right' | 'Total'}`,
    string | number | null
  >
> {
  AmountEarningDetails?: VoucherLine[];
  AmountDeductionDetails?: VoucherLine[];
}

export interface TaxRow {
  PayoutNo: string | number;
  TotAmt: string;
  StartDate: string;
  EndDate: string;
  PDesc: string;
  Cycle: string;
  Ded2: string;
  DAmt: string;
}

export interface TaxModel {
  planList?: Choice[];
  tDSDdetailsReportDetails?: TaxRow[];
  DailyBinaryFlag?: boolean;
  BinaryIcomeType?: number | string;
}

/** The server wants a whole row of nothing beside the plan that was chosen. */
export const taxRequest = {
  srNo: 0, ddltype: 0 as string | number, isFilter: false, BinaryIcomeType: 0, PayoutNo: 0, StartDate: null, EndDate: null, PDesc: null, TotAmt: null,
  Ded2: null, DailyBinaryFlag: false, DAmt: null, Cycle: null, planList: [], tDSDdetailsReportDetails: [],
};

export const allPlans = { plan: 0 as string | number };

export const allDocuments = {
  FinacialYear: { text: '' } as Sought<string>,
  Quarterly: { text: '' } as Sought<string>,
};
