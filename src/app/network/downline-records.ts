import type { Sought } from '../core/forms/search-field';
import type { Choice } from '../core/server/records/address-records';
import type { MemberSearchMatch } from '../core/server/records/report-records';
import type { Figure, Own, Sides } from './tree-records';

// Records have only the figures that count for the member.

export interface MyDirectRequest {
  /** The first row wanted. */
  start: number;
  StartIndex: 0;
  length: number;
  dateFrom: string;
  dateTo: string;
  country: string;
  state: string;
  city: string;
  package: string;
  Position_ID: 'All';
  RightSelectedField: [];
}

/** An entry of a list to choose from: `Key` is shown, `Value` goes out. */
export interface KeyedChoice {
  Key: string;
  Value: Figure;
}

/** A member whom the signed-in one has brought in. */
export interface MyDirectRecord extends Partial<
  Record<
    | 'UpgradePakage' | 'Paymode' | 'PackName' | 'mjd_amount' | 'PV_Name' | 'SponsorName' | 'SponsorNo' | 'AdjustedToName' | 'Position_wrt_Me'
    | 'MobileNo' | 'EmailID' | 'PancardNo' | 'DateofBirth' | 'mpd_Address' | 'MPD_Country' | 'mpd_State' | 'mpd_city' | 'mpd_Pincode'
    | 'PV_BVPts' | 'PV_PVPts' | `${'Conf' | 'TotalConf'}${'BV' | 'PV' | 'Sale' | 'Cnt'}` | `Conf${'Left' | 'Right'}${'BV' | 'PV' | 'Sale' | 'Cnt'}`,
    Figure | null
  >
> {
  mpd_name?: string | null;
  mjd_memno?: string | null;
  mjd_DOJ?: string | null;
  /** "-" when there is none. */
  confirmdate?: string | null;
}

export interface MyDirectReply {
  dataTable: MyDirectRecord[];
  CountryList: KeyedChoice[];
  PackageList: KeyedChoice[];
  PositionList: KeyedChoice[];
  LeftFieldList: unknown[];
}

type Downline<Name extends string> = Record<`${'' | 'Confirm'}Downline${Name}`, Figure>;

export type DownlineSummary = Partial<Downline<'Count' | 'PV' | 'BV' | 'Sale'> & Own<'PV' | 'BV' | 'Sale'>>;

export interface GenerationDownlineRow {
  Name?: string | null;
  ID?: string | null;
  Status?: string | null;
  SponsorID?: string | null;
  DOJ?: string | null;
  Level?: Figure | null;
  JoiningPackage?: string | null;
  CurrentPackage?: string | null;
  ConfirmDate?: string | null;
  AdjustedToID?: string | null;
  PositionWRTMe?: string | null;
}

/** Lists that come with each reply and go back with the next request. */
export interface GenerationDownlineLists {
  PackageList: Choice[];
  PayoutStartDateList: Choice[];
  PayoutEndDateList: Choice[];
  PayoutNoList: Choice[];
  PlanTypeList: Choice[];
  PositionList: Choice[];
}

export interface GenerationDownlineReply extends GenerationDownlineLists {
  dataTable: GenerationDownlineRow[];
  /** The first is the only one. */
  TotalBinarydataTable: DownlineSummary[];
}

export interface GenerationDownlineRequest extends Omit<GenerationDownlineLists, 'PayoutNoList'> {
  StartIndex: number;
  Length: number;
  selectOptions: Choice[];
  ddlOption: Figure;
  FromDate: string;
  ToDate: string;
  FromLevel: string;
  ToLevel: string;
  ProductId: string;
  FilterOptionId: Figure;
  PlanType: string;
  Position: string;
  PayoutValue: string;
  PayoutStartDate: string;
  PayoutEndDate: string;
  payoutNoList: [];
  /** There once a reply has brought it. */
  PayoutNoList?: Choice[];
  isFilterApply: boolean;
  isFilterClear: boolean;
}

export interface MyDownlineRow extends Omit<GenerationDownlineRow, 'SponsorID'> {
  'Sponsor ID'?: string | null;
}

type TwoLegs = Record<`MDD_${'' | 'Conf'}${'Left' | 'Right'}${'Cnt' | 'BV'}` | `MDD_${'' | 'Conf'}Own${'PV' | 'BV' | 'Sale'}`, Figure>;

export interface MyDownlineReply {
  dataTable: MyDownlineRow[];
  /** The first is the only one; which of the two it is goes by the plan. */
  TotalBinarydataTable: (Partial<TwoLegs> & DownlineSummary)[];
}

export interface IdWiseDownlineRecord
  extends Partial<Sides<'Count' | 'PV' | 'BV' | 'Sale'> & Own<'PV' | 'BV' | 'Sale'> & Downline<'Count' | 'PV' | 'BV'>> {
  Name?: string | null;
  ID?: string | null;
  Status?: string | null;
}

/** The one way in which days narrow a report. */
export const dateWise: Choice[] = [{ Text: 'Date-Wise', Value: '0' }];

export const allDays = { ddlOption: '0', from: '', to: '' };

/** Directs without a filter. The ids of the places are kept for the next time the filter opens. */
export const allDirects = {
  package: '' as Figure,
  dateFrom: '',
  dateTo: '',
  country: null as number | null,
  state: null as number | null,
  cityId: null as number | null,
  city: '',
};

export interface DirectChoices {
  countries: Choice[];
  packages: Choice[];
}

export const everyone = { member: { text: '' } as Sought<MemberSearchMatch> };
