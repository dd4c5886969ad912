import type { RecordRow } from '../core/widgets/record-card';
import type { TransferPinRow, TransferPins } from './epin-records';

/** What a reply brings for the list of transferable pins. */
export const transferPinsIn = ({ VoucherList, Pintypes, epinDataTabletransferEpin }: TransferPins) => ({
  VoucherList,
  EpinTypeIdList: Pintypes,
  EPinList: epinDataTabletransferEpin,
});

export const transferRows: RecordRow<TransferPinRow>[] = [
  { label: 'account.login.fields.serialno', text: 'SerialNo' },
  { label: 'Admin.Customers.Customers.Fields.Pintype', text: 'EpinType' },
  { label: 'viewticket.label.createddate', text: 'GenerationDate' },
  { label: 'Admin.Epin.Fields.EpinReport.pinDetailsStatus', text: 'Status' },
];
