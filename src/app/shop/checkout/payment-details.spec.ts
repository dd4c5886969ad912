import { PaymentMethods } from '../../core/server/app-constants';
import type { CheckoutRecord } from '../catalogue/cart-types';
import { missingDetails } from './payment-details';

it.each<[method: string, entered: object, missing: string[]]>([
  [PaymentMethods.COD, {}, []],
  ['Payments.SomethingNew', {}, []],
  [PaymentMethods.EPin, { txtUniqueCode: '' }, ['txtUniqueCode']],
  [PaymentMethods.EPin, { txtUniqueCode: ' ' }, []],
  [PaymentMethods.EWallet, { txtAccHolder: '' }, ['txtAccHolder', 'txtPassword']],
  [PaymentMethods.CreditEWallet, { txtAccHolder: 'VM1', txtPassword: 'x' }, []],
  [PaymentMethods.ChequeOrder, { BranchName: 'Pune', txtPassword: 'x' }, ['BankName', 'ChequeDDNo', 'HChequeDDDate']],
  [PaymentMethods.ChequeOrder, { BypassPaymentMethodSelectionIfOnlyOne: true }, []],
])('%s with %j lacks %j', (PaymentMethodSystemName, entered, missing) => {
  expect(missingDetails({ PaymentMethodSystemName, ...entered } as CheckoutRecord)).toEqual(missing);
});
