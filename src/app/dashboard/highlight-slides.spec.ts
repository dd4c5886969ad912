import { highlightSlides } from './highlight-slides';

describe('highlight slides', () => {
  const highlights = { EWalletBalance: '₹5', IncomeReceived: '₹7', DownlineCount: 3, ProsumerCount: 2, ReferralsCount: 1 };

  it.each([
    [{}, {}, []],
    [{}, { IncomeReceivedSetting: true }, ['₹7', 2, 1]],
    [{ KycDocumentStatusSetting: true, KycDocumentStatus: 'Pending' }, { EwalletSetting: true, DownlineCountSetting: true }, ['Pending', '₹5', 3]],
  ])('%j with %j', (data, switches, values) => {
    expect(highlightSlides(data, { ...highlights, ...switches }).map(({ value }) => value)).toEqual(values);
  });
});
