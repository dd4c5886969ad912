import type { RecordRow } from '../core/widgets/record-card';
import type { RechargeHistoryRecord } from './recharge-types';

type Field = keyof RechargeHistoryRecord;

const line = (label: string, text: Field, when?: (record: RechargeHistoryRecord) => boolean): RecordRow<RechargeHistoryRecord> => ({
  label,
  text,
  when: (record) => record[text] !== undefined && record[text] !== null && (when?.(record) ?? true),
});
const isFine = ({ AllowFinePayment }: RechargeHistoryRecord) => !!AllowFinePayment;
const isBill = (record: RechargeHistoryRecord) => !isFine(record);

/** What there is to tell of earlier purchases, kind by kind. */
export const told = {
  electricity: [
    line('plugins.shipping.fedex.fields.meternumber', 'ReferenceAccountNumber'),
    line('admin.customers.customers.fields.transactionid', 'RechargeReferenceId'),
  ],
  bill: [
    line('recharge.bill.payment.noticenumber', 'ReferenceAccountNumber', isFine),
    line('admin.customerreport.accountnumber', 'ReferenceAccountNumber', isBill),
    line('recharge.mobile.refrenceid', 'RechargeReferenceId'),
    line('account.fields.totalpv', 'TotalPVPoints', isBill),
  ],
  voucher: [
    line('recharge.voucher.options', 'ProductName'),
    line('recharge.mobile.refrenceid', 'RechargeReferenceId'),
    line('quantity', 'Quantity'),
    line('account.fields.totalpv', 'TotalPVPoints'),
  ],
  store: [
    line('admin.customers.customers.fields.transactionid', 'RechargeReferenceId'),
    line('Admin.Catalog.Products.Fields.PV', 'TotalPVPoints'),
    line('recharge.shoprite.voucher.purpose', 'Purpose'),
  ],
};
