/*
 * Gathers the server calls for addresses, orders, shipments and returns. Each field joins a
 * controller and an action with a reader for the answer and, where the call needs input, a
 * function that maps arguments to the request. Pages call a field like a method and check for ok
 * before they use the data; the address page also hands two of them on as values.
 */
import { Service } from '@angular/core';
import { Action, Controller } from '../../core/server/app-constants';
import type { Answer } from '../../core/server/base-api-provider';
import { StringDecryption } from '../../core/server/cipher';
import type { CustomerAddress } from '../../core/server/records/address-records';
import { clearMessage, errorOrResult, errorOrText, plain, readEnvelope, resultFirst, verdict, type Outcome } from '../../core/server/reply';
import { json, ServerCalls, text } from '../../core/server/server-calls';
import type { StepLists } from '../../core/widgets/steps';
import type * as Order from './order-history-types';

/**
 * Ids come as numbers from the server's rows and as text from a route, so both are taken.
 */
type Id = number | string;

/** The record is the reply itself, unless that holds an error text in its place. */
const plainUnlessError = <T extends object>(answer: Answer): Outcome<T> => {
  // The error text has to be looked for first, because reading the body as a plain record would
  // pass an error off as data. The answer is then read a second time for the record itself.
  const message = clearMessage(answer);
  return message.ok ? plain(answer) : message;
};

/** An error text counts only without a message. */
export const messageIfAny = (answer: Answer): Outcome<string> => readEnvelope(answer, 'resultIfAny', (r) => (r ? StringDecryption(r) : ''));

/** The address book, the orders of a member, and what has been sent back. */
@Service()
export class OrderHistoryService extends ServerCalls {
  // Addresses
  readonly getAddressApi = this.get(Controller.customers, Action.addresses, errorOrResult<Order.AddressList>);
  /**
   * The same action as the call below: fetched it gives the model for a new address, posted it
   * saves one.
   */
  readonly getAddAddressModel = this.get(Controller.customers, Action.AddressAdd, resultFirst<Order.AddressModel>);
  /**
   * The parameter is capitalised because the shorthand makes its name the key in the JSON;
   * renaming it would change what the server gets.
   */
  readonly addAddressApi = this.post(Controller.customers, Action.AddressAdd, messageIfAny, (Address: CustomerAddress) => ({ s: json({ Address }) }));
  readonly editAddressApi = this.post(Controller.customers, Action.addressEdit, messageIfAny, (Address: CustomerAddress) => ({ s: json({ Address }) }));

  // Orders
  readonly getOrderlist = this.get(Controller.Orders, Action.orders, plainUnlessError<Order.OrderListReply>,
    (startRowIndex: number, maximumRows: number) => ({ startRowIndex, maximumRows }));
  readonly getOrderDetail = this.get(Controller.Orders, Action.Details, plainUnlessError<{ orderDetails?: Order.OrderDetailRecord[] }>,
    (orderId: Id) => ({ orderId }));

  // Shipments
  readonly getShipmentDetails = this.get(Controller.Orders, Action.ShipmentDetails, errorOrResult<Order.ShipmentDetailRecord>,
    (id: number, orderId: number) => ({ id, orderId, customerId: this.values.customerId, languageId: this.values.fetchedLanguageId ?? 0 }));
  /**
   * The arguments come as order, then tracking number, while the body holds the number under c and
   * the order under a.
   */
  readonly getShipmentTracking = this.post(Controller.Orders, Action.ShipmentOrderTrackingDetails, plainUnlessError<StepLists>,
    (orderId: number, trackingNumber: string) => ({ c: text(trackingNumber), a: text(orderId) }));
  /**
   * The order id comes separately because the invoice does not hold it. Two names change on the
   * way: VendorInvoiceId goes out as OI_OrderToCustomerId, and Invoiceno as InvoiceNo.
   */
  readonly OrderInvoiceDownloadPFDDocument = this.get(Controller.Orders, Action.GetOrderPdfInvoice, errorOrText,
    (orderId: Id, invoice: Order.ShipmentInvoice) => ({
      orderId,
      OI_OrderToCustomerId: invoice.VendorInvoiceId,
      AddressId: invoice.AddressId,
      InvoiceNo: invoice.Invoiceno,
      OI_Id: invoice.OI_Id,
      OI_ShipmentId: invoice.OI_ShipmentId,
    }));

  // Returns
  readonly getReturnRequestDetail = this.get(Controller.Orders, Action.ReturnRequest, plainUnlessError<Order.ReturnRequestDetail>,
    (orderId: Id) => ({ orderId }));
  /**
   * Uses once where the other writing calls use post, since a repeated request would ask for a
   * second return. The model goes out as it is.
   */
  readonly postReturnRequest = this.once(Controller.Orders, Action.ReturnRequestSubmit, verdict,
    (request: Order.ReturnRequestSubmitModel) => request);
  /**
   * The customer and the language are read when the call is made, not when the service is built,
   * so a later change of either counts.
   */
  readonly getReturnReqHistory = this.get(Controller.Orders, Action.CustomerReturnRequests,
    plainUnlessError<{ Items?: Order.CustomerReturnRequestRow[] }>,
    () => ({ customerId: this.values.customerId, memberLanguageId: this.languageId }));
}
