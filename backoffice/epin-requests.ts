/*
 * Shows members their own e-pin orders: a paged list by status, the summary of one order, and its
 * lines. The list gives each order a key made by keyOf, and the other two calls take that key to
 * find the order again. The last call also expects the whole summary back and compares it with a
 * fresh one. Nothing here changes an order.
 */
import { anything, envelope, get, guarded, json, optional, page, post } from './call.ts';
import { cartLine } from './epin-order.ts';
import { picture } from './pictures.ts';
import { company } from './world/company.ts';
import { pinPayments, pinTotals, type PinLine, type PinOrder } from './world/epins.ts';
import type { Member } from './world/members.ts';
import { inUnits, say } from './world/products.ts';
import { momentText } from './world/time.ts';
import type { World } from './world/world.ts';

const noSuchOrder = { en: 'There is no such order.', fr: 'Cette commande n’existe pas.' };

/**
 * The position makes the number used in requests and answers, counted from 1: Pending is 1 and
 * Expired is 4. Reordering this list changes the meaning of both.
 */
const statuses: PinOrder['status'][] = ['Pending', 'Complete', 'Rejected', 'Expired'];
/**
 * An order has one decision time, so at most one of the two date columns is filled and the other
 * stays empty.
 */
const decidedAt = ({ decided, status }: PinOrder, wanted: PinOrder['status']) => (decided && status === wanted ? momentText(decided) : '');
/**
 * Order 12 gets the key R84. The key is never turned back into an id: `found` builds it anew for
 * each order and compares.
 */
const keyOf = ({ id }: PinOrder) => `R${id * 7}`;
const paymentOf = ({ paidBy }: PinOrder, member: Member) => (paidBy ? say(pinPayments[paidBy], member) : '-');
/**
 * Another member's key finds nothing, just like a key that does not exist.
 */
const found = (key: string, member: Member, { pinOrders }: World) => pinOrders.find((order) => order.member === member && keyOf(order) === key);

const orderRow = (order: PinOrder, member: Member) => ({
  RequestNo: order.id,
  HRequestNo: keyOf(order),
  PinRequestDateTime: momentText(order.at),
  ComplitedDate: decidedAt(order, 'Complete'),
  RejectedDate: decidedAt(order, 'Rejected'),
  RequestedOn: order.trader?.name ?? company.name,
  RequestedName: member.name,
  RequestedQuantity: order.lines.reduce((sum, { quantity }) => sum + quantity, 0),
  Paymode: paymentOf(order, member),
});

const hasProof: PinOrder['paidBy'][] = ['Payments.BankTransfer', 'Payments.CheckMoneyOrder'];

function orderSummary(order: PinOrder, member: Member) {
  // The totals come in hundredths. The order discount and the payable sum can hold fractions of
  // these, so they are rounded first: 1234.5 becomes 1235 and goes out as 12.35.
  const { net, voucherDiscount, orderDiscount, payable } = pinTotals(order.lines, order.discount, member.currency);
  return {
    RequestNo: order.id,
    HRequestNo: keyOf(order),
    RequestStatus: statuses.indexOf(order.status) + 1,
    NetAmount: net / 100,
    VoucherWiseTotalDiscount: voucherDiscount / 100,
    OrderTotalDiscount: Math.round(orderDiscount) / 100,
    PaybleAmount: Math.round(payable) / 100,
    Paymode: paymentOf(order, member),
    Remark: order.remark ?? null,
    ImageUrl: order.proof ?? (hasProof.includes(order.paidBy) && order.decided ? picture(`Receipt ${order.id}`) : null),
  };
}

/**
 * The summary as it comes back from the client. Its fields follow orderSummary, so a field added
 * there belongs here too.
 */
const summaryForm = {
  RequestNo: 0, HRequestNo: '', RequestStatus: 0, NetAmount: 0, VoucherWiseTotalDiscount: 0, OrderTotalDiscount: 0, PaybleAmount: 0, Paymode: '', Remark: '',
  ImageUrl: '',
};

const orderLine = (order: PinOrder, line: PinLine, member: Member) => {
  const { VoucherName, EpinType, NetAmount, TotalDiscount, Quantity } = cartLine(line, member);
  return {
    VoucherName,
    EpinType,
    NetAmount,
    DiscountAmount: inUnits(line.voucher.discount, member),
    TotalDiscount,
    RequestedQuantity: Quantity,
    IssuedQuantity: order.status === 'Complete' ? Quantity : 0,
  };
};

const orderQuery = {
  pageIndex: 0, pageSize: 0, RequestStatus: 0, WebApiFlag: true, HFromDate: optional(''), HToDate: optional(''), RequestNo: optional(''),
  TraderName: optional(''), TraderId: optional(anything<number | string>()),
};

/** What became of orders. */
export const epinRequests = [
  post('/EpinRequest/IssueEpinRequestDetailsByPinStatusApp', { s: json(orderQuery) }, ({ s }, member, { pinOrders }) => {
    const { RequestStatus, HFromDate, HToDate, RequestNo, TraderId, pageIndex, pageSize } = s;
    // Status 2 picks `statuses[1]`, Complete; 0 or a number past the end picks undefined and gives
    // an empty list. The filters make a new array, so `reverse` leaves the stored orders as they
    // are.
    const rows = pinOrders
      .filter((order) => order.member === member && order.status === statuses[RequestStatus - 1])
      .filter(({ at }) => (!HFromDate || at.slice(0, 10) >= HFromDate) && (!HToDate || at.slice(0, 10) <= HToDate))
      .filter(({ id, trader }) => (!RequestNo || String(id) === RequestNo.trim()) && (!TraderId || trader?.customerId === Number(TraderId)))
      .reverse();
    const dataTable = page(rows, pageIndex * pageSize, pageSize).map((order) => orderRow(order, member));
    return guarded(member.pinPassword, { rowTotal: rows.length, RequestStatus, dataTable });
  }),
  get('/EpinRequest/TraderEpinRequestDetailsSummery', { RequestNo: '', WebApiFlag: '' }, ({ RequestNo }, member, world) => {
    const order = found(RequestNo, member, world);
    return order ? { e: '', r: JSON.stringify(orderSummary(order, member)) } : { e: say(noSuchOrder, member), r: '' };
  }),
  post('/EpinRequest/EpinRequestReportByRequestNoWiseApp', { s: json(summaryForm) }, ({ s }, member, world, { report }) => {
    const order = found(s.HRequestNo, member, world);
    if (!order) return { e: say(noSuchOrder, member), r: '' };
    // Compares JSON texts, so a different order of fields counts as a difference just as a changed
    // value does. The answer below is built from the stored order, not from what was sent.
    if (JSON.stringify(s) !== JSON.stringify(orderSummary(order, member))) report('the order did not come back as it was sent');
    return envelope({ dataTable: order.lines.map((line) => orderLine(order, line, member)) });
  }),
];
