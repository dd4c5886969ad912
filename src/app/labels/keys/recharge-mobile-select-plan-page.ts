/**
 * Label keys for choosing a fixed mobile plan or entering an own amount, with messages for a
 * missing amount and one not above zero.
 */
export const rechargeMobileSelectPlanPage = [
  'recharge.mobile.select.plan',
  'recharge.mobile.select.option',
  'recharge.mobile.select.plan.fixed.plans',
  'recharge.mobile.select.plan.enter.amount',
  'sevenspikes.smartproductcollections.admin.categorysettings.searchhere',
  'recharge.mobile.select.recharge.button.text',
  'own.amount.required',
  'recharge.mobile.mobile.enter.amount.should.be.greter.than.zero',
  'recharge.mobile.select.plan.enter.your.amount',
  'review.and.pay',
  'server.busy.error',
];
