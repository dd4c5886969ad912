import type { Choice } from '../core/server/records/address-records';

export interface UpgradeRow {
  OldPkg: string;
  NewPkg: string;
  UpgradeDate: string;
  ConfirmDate: string;
  Status: string;
  UpgradeTO?: string | null;
  UpgradeBy?: string | null;
  /** "-" when there is no payment proof. */
  PictureThumbnailUrl: string;
  UtId: number;
}

export interface UpgradeDetails {
  rowTotal: number;
  dataTable: UpgradeRow[];
}

/** What a member has, and what is above it. */
export interface UpgradeMemberDetails {
  JoiningPackage: string;
  ddlpkgList: Choice[];
}

export interface UpgradeAmount {
  UpgradationAmount: string;
  OriginalAmtUpgrade: number | string;
  UpgradeAmountWithoutCurrency: number | string;
  ImageUrl: string;
}

/** The request for an upgrade, and what its form offers. Goes back whole. */
export interface UpgradeTransactionModel extends UpgradeMemberDetails {
  /** Another member can be upgraded, whom the member has to find. */
  Upgradsetting: boolean;
  showErrMessage: boolean;
  Message: string | null;
  /** There is something to fill in at all. */
  ShowPnl: boolean;
  ShowPackage: boolean;
  ShowUpgradeAmount: boolean;
  ShowPaymode: boolean;
  ManualDateEnabled: boolean;
  Mempkgamt: number | string;
  ddlPaymodeList: Choice[] | null;
  txtAccHolder: string | null;
}

export interface UpgradeMemberMatch {
  label: string;
  MJD_MemID: number | string;
}
