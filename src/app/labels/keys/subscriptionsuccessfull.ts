/**
 * Label keys confirming that a subscription was made, edited, updated or cancelled, and for going
 * on to home, history or review.
 */
export const subscriptionsuccessfull = [
  'subscription.successfull',
  'subscription.is.edite.successfull',
  'subscription.cancelled.successfull',
  'subscription.is.updated.successfull',
  'subscription.cancelled.successfully',
  'subsctiption.is.redirect.home.page',
  'subsctiption.is.redirect.subsctiption.history.page',
  'subsctiption.is.redirect.subsctiption.review.page',
  'order.shipments.viewdetails',
];
