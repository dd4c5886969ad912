/*
 * Serves the address book, the orders with their shipments and invoices, and the returns. Routes
 * for a single order find it through ownOrder, so somebody else's order gets the same answer as
 * one that does not exist. For a return the app first fetches a form with an id for each line,
 * then sends these ids back with quantities. Accepted requests are added to world.returns, which
 * lowers what the next form offers.
 */
import { anything, checkCustomer, envelope, envelopeError, envelopeText, get, json, open, post, refusal, text, verdict } from './call.ts';
import { document } from './documents.ts';
import { canBeReturned, invoiceOf, lineId, orderDetails, orderRow, returnForm, returnRow, shipmentDetails } from './order-records.ts';
import { addressRecord, emptyAddress, readAddress, type SentAddress } from './places.ts';
import { keepAddress } from './world/addresses.ts';
import { returnActions, returnReasons, type Return } from './world/areas/orders.ts';
import type { Member } from './world/members.ts';
import type { Order } from './world/orders.ts';
import type { Words } from './world/price-list.ts';
import { say } from './world/products.ts';
import { clock, dateText } from './world/time.ts';
import type { World } from './world/world.ts';

const phrases = {
  added: { en: 'The address has been added.', fr: 'L’adresse a été ajoutée.' },
  changed: { en: 'The address has been changed.', fr: 'L’adresse a été modifiée.' },
  noOrder: { en: 'There is no such order.', fr: 'Cette commande n’existe pas.' },
  nothing: { en: 'Please choose what you want to return.', fr: 'Veuillez choisir ce que vous souhaitez retourner.' },
  packed: { en: 'Packed', fr: 'Emballée' },
  shipped: { en: 'Shipped', fr: 'Expédiée' },
  delivered: { en: 'Delivered', fr: 'Livrée' },
} satisfies Record<string, Words>;

/** The address book takes places that are in no list. */
const otherCountry = { Text: 'Other', Value: '-1' };
/**
 * Used for the stored addresses and for the blank form, so both offer the same countries, with
 * Other at the end.
 */
const AvailableCountries = [...emptyAddress.AvailableCountries, otherCountry];

const sentAddress = { s: json({ Address: anything<SentAddress>() }) };

/**
 * Compares ids as text: '041' finds nothing, although Number would read it as 41.
 */
const ownOrder = (id: string, member: Member, { orders }: World) => orders.find((order) => String(order.id) === id && order.member === member);

/**
 * AvailableQuntity has one entry for each line of the order, with line id and quantity joined by
 * an underscore: '411_2' sends back two pieces of the second line of order 41.
 */
interface SentReturn {
  ReturnRequestReasonId: string;
  ReturnRequestActionId?: string;
  AvailableQuntity: string[];
  Remark?: string;
  OrderId: string;
}

/** A request for each line of which something goes back. */
function returned(sent: SentReturn, order: Order): Omit<Return, 'id'>[] {
  const { ReturnRequestReasonId: reason, ReturnRequestActionId: action, Remark: comment } = sent;
  return order.lines.flatMap((line, at) => {
    // Takes the entry by the position of the line, so the list has to cover the lines that stay,
    // too, with a quantity of 0.
    const quantity = Number(sent.AvailableQuntity[at].split('_')[1]);
    // The empty list makes flatMap leave the line out. A quantity that is no number ends here as
    // well, since NaN is falsy.
    if (!quantity) return [];
    // A missing action stays missing, where Number alone would make it NaN.
    const choice = { reason: Number(reason), action: action && Number(action) } as Pick<Return, 'reason' | 'action'>;
    // Reason, action and comment are the same for the lines sent together. The id is given later,
    // when the request joins the list.
    return [{ order, line, quantity, ...choice, comment, status: 'Pending' as const, at: clock() }];
  });
}

export const orders = [
  // Addresses
  get('/Customers/Addresses', {}, (_, { customerId }, { addresses }) => {
    const own = addresses.filter((address) => address.customerId === customerId).map(addressRecord);
    return envelope({ customerAddressListModel: [{ Addresses: own.map((address) => ({ ...address, AvailableCountries })) }] });
  }),
  open.get('/Customers/AddressAdd', {}, () => envelope({ Address: { ...emptyAddress, AvailableCountries } })),
  post('/Customers/AddressAdd', sentAddress, ({ s: { Address } }, member, { addresses }, visit) => {
    // A new address comes with the id 0. Another id is reported, and the address is kept all the
    // same.
    if (Address.Id !== 0) visit.report('a new address has a number already');
    keepAddress(addresses, readAddress(Address, member.customerId, visit));
    return envelopeText(say(phrases.added, member));
  }),
  post('/Customers/AddressEdit', sentAddress, ({ s: { Address } }, member, { addresses }, visit) => {
    // An id that is not among the member's own addresses is reported, and nothing is stored.
    const isOwn = addresses.some(({ id, customerId }) => id === Address.Id && customerId === member.customerId);
    if (!isOwn) visit.report('somebody changes an address that is not theirs');
    else keepAddress(addresses, readAddress(Address, member.customerId, visit));
    return envelopeText(say(phrases.changed, member));
  }),

  // Orders
  get('/Orders/orders', { startRowIndex: '', maximumRows: '' }, ({ startRowIndex, maximumRows }, member, { orders }) => {
    // filter makes a new list, so reverse does not disturb the order in the world. The orders
    // added last come first.
    const own = orders.filter((order) => order.member === member).reverse();
    // startRowIndex counts pages, not rows: 2 with a maximum of 10 starts at row 20. Past the end
    // the slice is empty.
    const first = Number(startRowIndex) * Number(maximumRows);
    const Orders = own.slice(first, first + Number(maximumRows)).map(orderRow);
    // OrderTotals counts the member's orders before the page is cut out.
    return { customerOrderList: [{ IsBvEnabled: true, IsPvEnabled: true, OrderTotals: own.length, Orders }] };
  }),
  get('/Orders/Details', { orderId: '' }, ({ orderId }, member, world) => {
    const order = ownOrder(orderId, member, world);
    return order ? { orderDetails: [orderDetails(order, world)] } : refusal(400, say(phrases.noOrder, member), 'Error');
  }),
  get('/Orders/ShipmentDetails', { id: '', orderId: '', customerId: '', languageId: '' }, ({ id, orderId, customerId }, member, world, visit) => {
    checkCustomer(customerId, member, visit);
    // Ties the shipment to the order and the order to the member. If the order is not found,
    // ownOrder gives undefined, which no shipment's order equals.
    const shipment = world.shipments.find((each) => String(each.id) === id && each.order === ownOrder(orderId, member, world));
    return shipment ? envelope(shipmentDetails(shipment)) : envelopeError(say(phrases.noOrder, member));
  }),
  get(
    '/Orders/GetOrderPdfInvoice',
    { orderId: '', OI_OrderToCustomerId: '', AddressId: '', InvoiceNo: '', OI_Id: '', OI_ShipmentId: '' },
    ({ orderId, ...keys }, member, world, { report }) => {
      const order = ownOrder(orderId, member, world);
      if (!order) return envelopeError(say(phrases.noOrder, member));
      // Built from the shipment number that the app sent, so the comparison shows whether its keys
      // fit together. orderId was taken out of keys beforehand, so that the remaining five line up
      // with the five fields of invoiceOf. A mismatch is reported without holding back the
      // invoice.
      const expected = Object.values(invoiceOf(Number(keys.OI_ShipmentId), order)).join();
      if (Object.values(keys).join() !== expected) report('an invoice is asked for by the wrong keys');
      return envelopeText(document(`Invoice ${keys.InvoiceNo}`));
    },
  ),
  post('/Orders/ShipmentOrderTrackingDetails', { c: text, a: text }, ({ c, a }, member, world) => {
    // As compared here, c is the tracking number and a the id of the order.
    const shipment = world.shipments.find(({ tracking, order }) => tracking === c && order === ownOrder(a, member, world));
    if (!shipment) return { e: say(phrases.noOrder, member), r: '' };
    const { order, shipped, delivered } = shipment;
    // The four lists in the answer are made from these steps, so entries at the same position
    // belong together. The last step is there once a delivery is known: two entries before it,
    // three after.
    const steps = [
      { name: say(phrases.packed, member), at: order.placed },
      { name: say(phrases.shipped, member), at: shipped },
      ...(delivered ? [{ name: say(phrases.delivered, member), at: delivered }] : []),
    ];
    // Writes a list as one text in the form of an array: Packed and Shipped become
    // ['Packed','Shipped'].
    const list = (texts: string[]) => `['${texts.join("','")}']`;
    return {
      e: '',
      r: '',
      PinStatusList: list(steps.map(({ name }) => name)),
      PinStatusDateList: list(steps.map(({ at }) => dateText(at))),
      MemberNameList: list(steps.map(() => member.name)),
      MemberNoList: list(steps.map(() => member.number)),
    };
  }),

  // Returns
  get('/Orders/ReturnRequest', { orderId: '' }, ({ orderId }, member, world) => {
    const order = ownOrder(orderId, member, world);
    return order ? returnForm(order, world) : refusal(400, say(phrases.noOrder, member), 'Error');
  }),
  post('/Orders/ReturnRequestSubmit', anything<SentReturn>(), (sent, member, world, { report }) => {
    const order = ownOrder(sent.OrderId, member, world);
    // Checked again on submitting, since an earlier request may have used up the pieces after the
    // form was fetched.
    if (!order || !canBeReturned(order, world)) return verdict(0, say(phrases.noOrder, member));
    // An action may be left out; '31' takes its place for this check alone, and returned still
    // passes it on as missing.
    const isKnown = sent.ReturnRequestReasonId in returnReasons && (sent.ReturnRequestActionId ?? '31') in returnActions;
    const ids = sent.AvailableQuntity.map((entry) => Number(entry.split('_')[0]));
    // The ids have to be those of the form in the same order, such as '410,411,412' for three
    // lines of order 41. A mismatch is reported and does not end the request.
    if (!isKnown || ids.join() !== order.lines.map((_, at) => lineId(order, at)).join()) report('a return names what is not there');
    const returns = returned(sent, order);
    // Here -1 means that no quantity was chosen, as distinct from 0 for an order that cannot be
    // returned.
    if (!returns.length) return verdict(-1, say(phrases.nothing, member));
    // The last id is read anew in each round, so the lines of one request get consecutive numbers:
    // after 7 come 8 and 9. The list needs at least one return to count from.
    for (const each of returns) world.returns.push({ ...each, id: world.returns.at(-1)!.id + 1 });
    return verdict(1);
  }),
  get('/Orders/CustomerReturnRequests', { customerId: '', memberLanguageId: '' }, ({ customerId }, member, { returns }, visit) => {
    checkCustomer(customerId, member, visit);
    // The filtered copy is reversed, which puts the latest requests first and leaves world.returns
    // in the order that numbering relies on.
    return { Items: returns.filter(({ order }) => order.member === member).reverse().map(returnRow) };
  }),
];
