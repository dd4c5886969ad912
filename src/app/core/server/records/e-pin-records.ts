import type { ServerRecord } from '../../state/values';
import type { Choice } from './address-records';

export interface EPinLogin {
  txtNewPassword: string;
}

export interface EPinPassword {
  txtNewPassword: string;
  txtConfirmPassword: string;
}

export interface RedeemPinRow extends ServerRecord {
  Id: number;
  VoucherName: string;
  Amount: number | string;
  SerialNo: string;
  TransferDate: string;
  EpinType: string;
  Selected?: boolean;
}

/** What is asked for; after a reply it is the reply that goes back, with the filter written over it. */
export interface RedeemPinListModel extends ServerRecord {
  StartIndex: number;
  Length: number;
  CurrentcustomerId: number;
  VoucherListName: string;
  PriceId: string;
  SerialNoSearch: string;
  SelectOption: number;
}

export interface RedeemPins extends ServerRecord {
  VoucherList: Choice[];
  PriceList: Choice[];
  epinDataTabletransferEpin: RedeemPinRow[];
}

export interface EPinTransferModel {
  /** Ids, each followed by a comma; null for none. */
  SelectedEpins: string | null;
  SearchFirstName: string;
  MemId: string;
  OriginalMemberName: string;
  CurrentcustomerId: number;
}

export interface EPinMemberMatch {
  Name: string;
  MJD_MemID: number | string;
  CustomerId: number;
}

export interface TraderMatch {
  Id: number;
  label: string;
}
