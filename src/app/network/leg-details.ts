import { sampleRecords } from '../core/sample-data/sample-records-page';

export const legDetails = sampleRecords({
  title: 'Leg Details',
  records: (data) => data.getLegData(),
  head: 'name',
  end: 'ID',
  rows: [
    { label: 'Leg No.', text: 'legNo' },
    { label: 'Req. Leg Business', text: 'reqLegBuisiness' },
    { label: 'Pending Leg Business', text: 'pendingLegBuissiness' },
  ],
});
