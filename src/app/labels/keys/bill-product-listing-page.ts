/**
 * Label keys for paying a bill: the provider's name, whom to pay today and partial payment.
 */
export const billProductListingPage = [
  'recharge.bill.payment',
  'recharge.make.payment.service.provider.name',
  'recharge.bill.payment.providernamelabel',
  'bill.product.listing.Whom.would.like.to.pay.today',
  'bill.product.listing.allows.partial.bill.payment',
  'bill.product.listing.does.allows.partial.bill.payment',
];
