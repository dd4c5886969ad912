import type { ServerRecord } from '../../state/values';
import type { Choice } from './address-records';

/** The profile comes in a list of one and goes back on its own. */
export interface ProfileReply extends ServerRecord {
  customerInfoModel: ServerRecord[];
}

export interface ProfileData extends ServerRecord {
  customerInfoModel: ServerRecord;
}

export interface MemberKycDocument {
  KYCDocumentName: string;
  ImageURL?: string | null;
  Status: string;
  Remark: string | null;
}

/** A document type with what the member has filed for it. Goes back whole. */
export interface KycDocumentRecord extends ServerRecord {
  KycDocumentId: number;
  Name: string;
  Status: number;
  DocumentId: string;
  DocumentImage1PictureId: number;
  DocumentImage2PictureId: number;
}

export interface KycDocuments {
  kycDocumentList: KycDocumentRecord[];
}

export interface KycRequest {
  CustomerRoleId: number;
}

/** A stored picture of a document: its id, and its path below the site base. */
export interface KycPicture {
  cid: number;
  a: string;
}

export interface BankBranch {
  BankName: string;
  BranchName: string;
}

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
  MJD_MemID: number | string;
}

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
