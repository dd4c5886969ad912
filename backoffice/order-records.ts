/*
 * Turns orders, shipments and returns into the records that the app reads, with amounts in the
 * currency of the order's member. The functions read the world without writing to it themselves.
 * How many pieces can still go back is not stored but worked out from the list of returns at each
 * call; canBeReturned and returnForm share that sum and so agree. Lines are identified by their
 * position in the order, which the return form and the route that takes it both rely on.
 */
import { chosenAttributes, paymentMethods, shippingMethods } from './checkout-records.ts';
import { addressRecord } from './places.ts';
import { points } from './product-records.ts';
import type { Return, Shipment } from './world/areas/orders.ts';
import { returnActions, returnReasons } from './world/areas/orders.ts';
import { money } from './world/company.ts';
import type { Member } from './world/members.ts';
import type { Order, OrderLine } from './world/orders.ts';
import type { Words } from './world/price-list.ts';
import { say } from './world/products.ts';
import { clock, dateText, day, later, momentText } from './world/time.ts';
import type { World } from './world/world.ts';

/**
 * The Record type asks for an entry for each status of an order, so a new status does not compile
 * until it has a number and texts here.
 */
const statuses: Record<Order['status'], Words & { id: number }> = {
  'Pending': { id: 10, en: 'Pending', fr: 'En attente' },
  'Processing': { id: 20, en: 'Processing', fr: 'En cours' },
  'Completed': { id: 30, en: 'Completed', fr: 'Terminée' },
  'Cancelled': { id: 40, en: 'Cancelled', fr: 'Annulée' },
  'In Transit': { id: 120, en: 'In transit', fr: 'En transit' },
};

/**
 * Pending and Credited are spelled like the statuses of a return, because returnRow uses the
 * status itself as the key.
 */
const phrases = {
  notShipped: { en: 'Not yet shipped', fr: 'Pas encore expédiée' },
  shipped: { en: 'Shipped', fr: 'Expédiée' },
  delivered: { en: 'Delivered', fr: 'Livrée' },
  paid: { en: 'Paid', fr: 'Payée' },
  unpaid: { en: 'Pending', fr: 'En attente' },
  voided: { en: 'Voided', fr: 'Annulé' },
  Pending: { en: 'Pending', fr: 'En attente' },
  Credited: { en: 'Credited', fr: 'Créditée' },
} satisfies Record<string, Words>;

/**
 * Points come from the product's price, not from the price of the line: a product with 12 points,
 * ordered three times, adds 36. Without lines the sum is 0.
 */
const volume = (lines: OrderLine[], name: 'PVPoint' | 'BVPoint') =>
  lines.reduce((sum, { product, quantity }) => sum + points(product.price)[name] * quantity, 0);

/** The list names the status in English, whatever the member reads. */
export const orderRow = ({ id, placed, total, status, lines, member }: Order) => ({
  Id: id,
  CreatedDate: dateText(placed),
  OrderTotal: money(total, member.currency),
  BV: volume(lines, 'BVPoint'),
  PV: volume(lines, 'PVPoint'),
  OrderStatus: status,
});

function paymentStatus({ status, paidBy }: Order): Words {
  // Comes first, so that a cancelled order shows as voided even if it was paid online.
  if (status === 'Cancelled') return phrases.voided;
  // The E-wallet and online payment count as paid from the start. With another method the order
  // has to be Completed or In Transit, so one in Processing still shows as pending.
  const isPaid = paidBy === 'E-wallet' || paidBy === 'Online payment' || status === 'Completed' || status === 'In Transit';
  return isPaid ? phrases.paid : phrases.unpaid;
}

/**
 * The part that order and shipment share; they add the quantity under different names. A price of
 * 250 and a quantity of 2 give a SubTotal of 500.
 */
const lineRecord = (line: OrderLine, { member }: Order) => ({
  ProductName: say(line.product.name, member),
  AttributeInfo: chosenAttributes(line, member),
  UnitPrice: money(line.price, member.currency),
  SubTotal: money(line.price * line.quantity, member.currency),
});

/** Pieces of a line that have not been sent back yet. */
const returnable = (order: Order, line: OrderLine, { returns }: World) =>
  line.quantity - returns.reduce((sum, each) => (each.order === order && each.line === line ? sum + each.quantity : sum), 0);

/**
 * Counted from the placing of the order, not from its delivery.
 */
const returnTime = 120 * day;

/**
 * One line with pieces left is enough. Requests count whatever their status: of 4 pieces, returns
 * of 1 and 2 leave 1, and a further return of 1 closes the line.
 */
export const canBeReturned = (order: Order, world: World): boolean =>
  order.status === 'Completed' && order.placed > later(clock(), -returnTime) && order.lines.some((line) => returnable(order, line, world) > 0);

export function orderDetails(order: Order, world: World) {
  const { id, lines, total, status, member } = order;
  // Compares the objects themselves, so order has to be the one held in the world, not a copy.
  const parcels = world.shipments.filter((shipment) => shipment.order === order);
  // An order keeps the English name of its payment method, from which the system name is found
  // backwards. A name missing from paymentMethods would make this line throw.
  const [systemName, method] = Object.entries(paymentMethods).find(([, { en }]) => en === order.paidBy)!;
  // ShippingStatus tests for no parcels first, because every is true for an empty list and would
  // report a delivery. With one of two parcels delivered it says shipped. Subtotal and total are
  // the same amount, as delivery costs 0 and no tax is added.
  return {
    Id: id,
    OrderStatusId: statuses[status].id,
    OrderStatus: say(statuses[status], member),
    BillingAddress: addressRecord(order.billTo),
    ShippingAddress: addressRecord(order.shipTo),
    ShippingMethod: say(shippingMethods['Shipping.Courier'], member),
    ShippingStatus: say(phrases[!parcels.length ? 'notShipped' : parcels.every(({ delivered }) => delivered) ? 'delivered' : 'shipped'], member),
    Shipments: parcels.map(({ id, tracking, shipped, delivered }) => ({
      Id: id,
      TrackingNumber: tracking,
      ShippedDate: shipped,
      DeliveryDate: delivered ?? null,
    })),
    Items: lines.map((line) => ({ ...lineRecord(line, order), Quantity: line.quantity })),
    PayProofPictureUrl: order.proof ?? null,
    PaymentMethodSystemName: systemName,
    IsReturnRequestAllowed: canBeReturned(order, world),
    PaymentMethod: say(method, member),
    PaymentMethodStatus: say(paymentStatus(order), member),
    OrderSubtotal: money(total, member.currency),
    OrderShipping: money(0, member.currency),
    Tax: null,
    OrderTotal: money(total, member.currency),
    StreetAddress2ByGoogleMaps: false,
    OrderInfo: { DeliveryCharges: 0, DeliveryChargesString: money(0, member.currency) },
    TotalOrderPV: volume(lines, 'PVPoint'),
    TotalOrderBV: volume(lines, 'BVPoint'),
    IsPVEnabled: true,
    IsBVEnabled: true,
    ISGstsettingOn: false,
    PdfInvoiceDisabled: false,
    IsInvoiceNoSettingConfirmation: false,
  };
}

/** The texts have a slash once there is a date. */
export const shipmentDetails = ({ id, order, shipped, delivered, lines }: Shipment) => ({
  Id: id,
  ShippedDate: momentText(shipped),
  ShippedDateUtc: shipped,
  DeliveryDate: delivered ? momentText(delivered) : say(phrases.shipped, order.member),
  DeliveryDateUtc: delivered ?? null,
  Items: lines.map((line) => ({ ...lineRecord(line, order), QuantityOrdered: line.quantity })),
  CustomerOrderList: [invoiceOf(id, order)],
});

/**
 * The order of these fields matters: the invoice route joins the values and compares them with the
 * keys it receives. Shipment 7 of order 41 with billing address 5 gives '0,5,INV-7,41,7'.
 */
export const invoiceOf = (shipmentId: number, { id, billTo }: Order) => ({
  VendorInvoiceId: 0,
  AddressId: billTo.id,
  Invoiceno: `INV-${shipmentId}`,
  OI_Id: id,
  OI_ShipmentId: shipmentId,
});

/**
 * Object.entries gives the keys as text, hence Number. Whole-number keys come out in ascending
 * order, however the list is written.
 */
const choices = (list: Record<number, Words>, member: Member) =>
  Object.entries(list).map(([id, words]) => ({ Id: Number(id), Name: say(words, member) }));

/** Numbers the lines of an order. */
export const lineId = (order: Order, at: number): number => order.id * 10 + at;

/**
 * Lines with nothing left stay in the form with Quantity 0, because the app's answer is matched to
 * the order's lines by position. The second line of order 41 has the id 41 * 10 + 1 = 411;
 * positions below 10 keep the ids of neighbouring orders apart.
 */
export const returnForm = (order: Order, world: World) => ({
  Items: order.lines.map((line, at) => {
    const { ProductName, UnitPrice } = lineRecord(line, order);
    return { Id: lineId(order, at), ProductName, Quantity: returnable(order, line, world), UnitPrice };
  }),
  AvailableReturnReasons: choices(returnReasons, order.member),
  AvailableReturnActions: choices(returnActions, order.member),
});

/**
 * A return may lack an action, which then shows as an empty text; a reason has to be there.
 */
export const returnRow = ({ id, order, line, quantity, reason, action, comment, status, at }: Return) => {
  return {
    Id: id,
    ReturnRequestStatus: say(phrases[status], order.member),
    ProductName: `${say(line.product.name, order.member)} x ${quantity}`,
    ReturnReason: say(returnReasons[reason], order.member),
    ReturnAction: action ? say(returnActions[action], order.member) : '',
    Comments: comment,
    CreatedUTCOn: dateText(at),
  };
};
