/*
 * Types the upgrade of a member's package: the form, the member search, the amount and the table
 * of upgrades.
 */
import type { ServerRecord } from '../../state/values';
import type { Choice } from './address-records';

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

/** The upgrade form. Goes back whole. */
export interface UpgradeTransactionModel extends ServerRecord {
  JoiningPackage: string;
  ddlpkgList: Choice[];
  ddlPaymodeList: Choice[];
}

export interface UpgradeMemberMatch {
  label: string;
  /**
   * Number or text: convert before a strict comparison.
   */
  MJD_MemID: number | string;
}

/**
 * Both members match `UpgradeTransactionModel` in name and type, so they fit over the form.
 */
export interface UpgradeMemberDetails {
  JoiningPackage: string;
  ddlpkgList: Choice[];
}

/**
 * Only `UpgradationAmount` is sure to be text; the other two amounts need converting before
 * arithmetic.
 */
export interface UpgradeAmount {
  UpgradationAmount: string;
  OriginalAmtUpgrade: number | string;
  UpgradeAmountWithoutCurrency: number | string;
  ImageUrl: string;
}
