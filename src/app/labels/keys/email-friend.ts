/**
 * Label keys for a form that emails a product to a friend: both addresses, the personal message,
 * hints, errors and the button.
 */
export const EmailFriend = [
  'pagetitle.productemailafriend',
  'products.emailafriend.friendemail',
  'products.emailafriend.friendemail.required',
  'products.emailafriend.youremailaddress',
  'products.emailafriend.youremailaddress.hint',
  'products.emailafriend.youremailaddress.required',
  'products.emailafriend.personalmessage',
  'products.emailafriend.personalmessage.hint',
  'products.emailafriend.personalmessage.invalid',
  'products.emailafriend.button',
  'admin.common.wrongemail',
];
