import { sampleRecords } from '../core/sample-data/sample-records-page';

export const currentBusiness = sampleRecords({
  title: 'Current Business',
  records: (data) => data.getCurrentBusiness(),
  head: 'name',
  end: 'ID',
  rows: [
    { label: 'Last Payout Rank', text: 'lastPayoutRank' },
    { label: 'Current Payout Rank', text: 'currentPayoutRank' },
    { label: 'Last Payout BV ', text: 'lastPayoutBV' },
    { label: 'Current Payout BV', text: 'currentPayoutBV' },
  ],
});

export const fastTrackScheme = sampleRecords({
  title: 'Fast Track Scheme Details',
  records: (data) => data.getFastTrackScheme(),
  rows: [
    { label: 'Rank (1st Day Of Month)', text: 'rank' },
    { label: 'BV', text: 'BV' },
  ],
});

export const repurchaseScheme = sampleRecords({
  title: 'Repurchase Scheme Details',
  records: (data) => data.getRepurchaseScheme(),
  rows: [
    { label: 'Group BV', text: 'groupBV' },
    { label: 'Count', text: 'count' },
    { label: 'Coupon Amount', text: ({ couponAmount }) => `₹${couponAmount}` },
  ],
});
