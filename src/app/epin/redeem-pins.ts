import type { RecordRow } from '../core/widgets/record-card';
import type { RedeemPinRow, RedeemPins } from './epin-records';

/** What a reply brings for the list of redeemable pins. */
export const redeemPinsIn = ({ VoucherList, PriceList, epinDataTabletransferEpin }: RedeemPins) => ({
  VoucherList,
  PriceList,
  EPinList: epinDataTabletransferEpin,
});

export const redeemRows: RecordRow<RedeemPinRow>[] = [
  { label: 'account.login.fields.serialno', text: 'SerialNo' },
  { label: 'Admin.Customers.Customers.Fields.TransferDate', text: 'TransferDate' },
  { label: 'Admin.Customers.Customers.Fields.Pintype', text: 'EpinType' },
];
