/**
 * Label keys for returning order items, with reason and comments, and for the history of returns.
 */
export const returnorder = [
  'admin.orders.fields.id',
  'order.returnitems',
  'orderreturn.label.reason',
  'order.fields.action',
  'account.customerreturnrequests.comments',
  'account.customerreturnrequests.date',
  'Web.Catalog.MemberMenu.returnOrderHistory',
  'account.customerreturnrequests',
];
