/*
 * Lets a member fill a cart with vouchers and place it as an order for e-pins. The cart lives in
 * the world under its member, and each change replaces its array of lines. Before an order is
 * placed, the app sends back the record it was shown; the server works out the totals again from
 * its own cart and compares. An order is then checked, paid if the e-wallet is chosen, recorded,
 * and either delivered at once or left pending. For an order that exists already, a receipt can be
 * uploaded.
 */
import { anything, checkCustomer, envelope, file, get, guarded, header, json, page, post, secret, verdict, type Visit } from './call.ts';
import { payFromWallet } from './wallet-payment.ts';
import { company } from './world/company.ts';
import { issue, orderRemark, pinPayments, pinTotals, pinTypes, vouchers, type PinLine, type PinOrder, type Voucher } from './world/epins.ts';
import { keepFile } from './world/files.ts';
import type { Member } from './world/members.ts';
import type { Words } from './world/price-list.ts';
import { inUnits, say } from './world/products.ts';
import { clock } from './world/time.ts';
import type { World } from './world/world.ts';

const phrases = {
  emptyCart: { en: 'There is nothing in this order.', fr: 'Cette commande est vide.' },
  enoughToday: { en: 'You have reached today’s limit for e-pin orders.', fr: 'Vous avez atteint la limite de commandes d’e-pins pour aujourd’hui.' },
  tooMany: { en: 'This is more than you may order of this voucher.', fr: 'Cette quantité dépasse le maximum autorisé pour ce bon.' },
  noTrader: { en: 'This member does not sell e-pins.', fr: 'Ce membre ne vend pas d’e-pins.' },
  noPayment: { en: 'Choose how you want to pay.', fr: 'Choisissez un mode de paiement.' },
  noCheque: { en: 'Something is missing about the cheque.', fr: 'Il manque une indication sur le chèque.' },
  issued: { en: 'Your e-pins are ready. Order number:', fr: 'Vos e-pins sont disponibles. Numéro de commande :' },
  waits: { en: 'Your order has been placed. Order number:', fr: 'Votre commande est enregistrée. Numéro :' },
  trader: { en: 'A trader', fr: 'Un revendeur' },
  noSuchOrder: { en: 'There is no such order.', fr: 'Cette commande n’existe pas.' },
};

const refused = (words: Words, member: Member) => verdict(0, say(words, member));

// The cart

const cartOf = (member: Member, { pinCarts }: World): PinLine[] => pinCarts.get(member) ?? [];
/**
 * Makes new lines and leaves the old ones untouched. An id that is not in the cart changes
 * nothing, so a quantity cannot bring in a voucher.
 */
const withQuantity = (lines: PinLine[], id: string, quantity: number) => lines.map((line) => (String(line.voucher.id) === id ? { ...line, quantity } : line));

/**
 * SubTotal comes from the same sum as a whole order, but with an order discount that would start
 * at an infinite amount. It is thus never reached, and the line shows the voucher's own discount
 * alone.
 */
export const cartLine = ({ voucher, quantity }: PinLine, member: Member) => ({
  VoucherDetailId: voucher.id,
  VoucherName: voucher.name,
  EpinType: say(voucher.type.name, member),
  NetAmount: (inUnits(voucher.price, member) * 100 * quantity) / 100,
  TotalDiscount: (inUnits(voucher.discount, member) * 100 * quantity) / 100,
  SubTotal: pinTotals([{ voucher, quantity }], { from: Infinity, percent: 0, most: 0 }, member.currency).payable / 100,
  Quantity: quantity,
});

function cartRecord(member: Member, world: World) {
  const lines = cartOf(member, world);
  // The totals cover all lines, although Data below holds just a page of them. Amounts come in
  // hundredths and are divided by 100 for the app. Without an order discount the rate is 0, and
  // `rate && …` then sends 0 as the maximum too; with a rate and a limit of 2000 it sends 20.
  const { quantity, net, voucherDiscount, rate, limit } = pinTotals(lines, world.pinSettings.discount, member.currency);
  return {
    Data: page(lines, 0).map((line) => cartLine(line, member)),
    epinRequestTotalDetails: {
      SumTotalQuantity: quantity,
      SumNetAmount: net / 100,
      SumVoucherWiseTotalDiscount: voucherDiscount / 100,
      OrderTotalDiscount: rate,
      UsePercentage: rate > 0,
      MaximumDiscountAmount: rate && limit / 100,
    },
  };
}

/** The record of an order: it goes out blank and comes back with the member's choices and the totals that the app has shown. */
const orderForm = {
  RequestByCustomerId: 0,
  RequestBy: '',
  RequestTo: anything<string | number>(),
  RequestToList: [] as object[],
  TraderEPinSetting: true,
  TraderId: anything<number | string | null>(),
  TraderName: '' as string | null,
  MaxRequestAllowed: 0,
  PaymodeList: [] as object[],
  Paymode: '',
  ChequeBank: '' as string | null,
  ChequeBranch: '' as string | null,
  ChequeNo: '' as string | null,
  ChequeDate: '' as string | null,
  txtAccHolder: '',
  txtPassword: '' as string | null,
  HTotalQuantity: 0,
  HNetAmount: 0,
  HVoucherwiseTotalDiscount: 0,
  HOrderTotalDiscount: 0,
  HPaybleAmount: 0,
  HActualOrderTotalUsePercentage: true,
  HActualOrderTotalQuantity: 0,
  HActualOrderTotalDiscountAmount: 0,
  HActualOrderTotalDiscountPercentage: 0,
  HActualOrderTotalMaximumDiscountAmount: 0,
  UsePercentage: true,
  WebApiFlag: true,
  epinRequestModelList: anything<ReturnType<typeof cartRecord>>(),
};

/**
 * Turns the description of the form into the type of what arrives. A field described by an object
 * with `data`, as `anything` makes, takes the type held there; every other field keeps the type of
 * its sample value.
 */
type OrderForm = { [K in keyof typeof orderForm]: (typeof orderForm)[K] extends { data: infer T } ? T : (typeof orderForm)[K] };

/**
 * All fields of the form are set to null first, and the ones the server knows are written over
 * them, so the spread has to stay on top. The choices offer "1" for the company and "2" for a
 * trader, but a placed order names the trader by customer id. `cart` is null when the form is
 * opened without the lines.
 */
const orderRecord = (member: Member, { pinSettings }: World, cart: object | null) => ({
  ...Object.fromEntries(Object.keys(orderForm).map((name) => [name, null])),
  RequestToList: [
    { Text: company.name, Value: '1' },
    { Text: say(phrases.trader, member), Value: '2' },
  ],
  TraderEPinSetting: true,
  MaxRequestAllowed: pinSettings.mostOfAVoucher,
  PaymodeList: Object.entries(pinPayments).map(([Value, words]) => ({ Text: say(words, member), Value })),
  epinRequestModelList: cart,
});

// Placing the order

const isToday = ({ at }: PinOrder) => at.slice(0, 10) === clock().slice(0, 10);
/**
 * Counts orders whatever their status, so a pending one uses up the day's allowance as a completed
 * one does.
 */
const ordersToday = (member: Member, { pinOrders }: World) => pinOrders.filter((order) => order.member === member && isToday(order)).length;

/** Ordered and not yet delivered. */
const orderedOf = (voucherId: string, member: Member, { pinOrders }: World): number =>
  pinOrders
    .filter((order) => order.member === member && order.status === 'Pending')
    .flatMap(({ lines }) => lines)
    .reduce((sum, { voucher, quantity }) => (String(voucher.id) === voucherId ? sum + quantity : sum), 0);

/** Why there can be no such order. */
function wrongOrder(form: OrderForm, lines: PinLine[], trader: Member | undefined, member: Member, world: World): Words | undefined {
  // The checks run in this order and the first that fails gives the answer.
  const { ordersADay, mostOfAVoucher } = world.pinSettings;
  if (!lines.length) return phrases.emptyCart;
  // With a limit of 3, the third order still passes, as 2 are counted by then, and the fourth is
  // refused.
  if (ordersToday(member, world) >= ordersADay) return phrases.enoughToday;
  // What is still pending counts towards the limit: with at most 10 of a voucher and 7 on the way,
  // 3 more pass and 4 do not. Delivered orders no longer count.
  if (lines.some(({ voucher, quantity }) => quantity + orderedOf(String(voucher.id), member, world) > mostOfAVoucher)) return phrases.tooMany;
  // The text "1" stands for the company, which needs no trader; for anything else a trader must
  // have been found under that customer id.
  return form.RequestTo === '1' || trader ? undefined : phrases.noTrader;
}

/** Why an order cannot be paid so. */
function wrongPayment({ Paymode, ChequeBank, ChequeBranch, ChequeNo, ChequeDate }: OrderForm, payable: number): Words | undefined {
  // An order that costs nothing must come without a way of paying; a choice made all the same is
  // refused.
  if (!payable) return Paymode ? phrases.noPayment : undefined;
  if (!(Paymode in pinPayments)) return phrases.noPayment;
  // A cheque needs its bank, branch, number and date, all four; the other ways of paying have no
  // such fields to fill.
  return Paymode === 'Payments.CheckMoneyOrder' && !(ChequeBank && ChequeBranch && ChequeNo && ChequeDate) ? phrases.noCheque : undefined;
}

/** What the e-wallet pays is delivered at once; all else waits until the company has seen the money. */
function placeOrder(form: OrderForm, member: Member, world: World) {
  const { pinOrders, pins, pinSettings, traders } = world;
  const { discount } = pinSettings;
  const lines = cartOf(member, world);
  // Worked out from the server's own cart and settings, in hundredths of the member's currency.
  // This sum is what gets charged, not the one in the form.
  const { payable } = pinTotals(lines, discount, member.currency);
  const trader = traders.find(({ customerId }) => customerId === Number(form.RequestTo));
  // The app sends units: 18.5 becomes 1850 and must meet a payable of 1850. The small tolerance
  // takes up the rounding of binary fractions and no real difference. A mismatch means that the
  // member has seen another price, so nothing is ordered, and the -1 sets this apart from an
  // ordinary refusal.
  if (Math.abs(form.HPaybleAmount * 100 - payable) > 0.001) return verdict(-1, 'Discount updated from administrator');
  // The payment is looked at only when the order itself has no fault.
  const fault = wrongOrder(form, lines, trader, member, world) ?? wrongPayment(form, payable);
  if (fault) return refused(fault, member);

  // An empty Paymode becomes undefined, which from here on means that there was nothing to pay.
  // The cast holds because `wrongPayment` has let through known names only.
  const paidBy = (form.Paymode || undefined) as PinOrder['paidBy'];
  // The new id is one above that of the last order, so the list must never be empty and must stay
  // in the order of its ids. The discount is kept with the order beside its lines.
  const order: PinOrder = { id: pinOrders.at(-1)!.id + 1, member, at: clock(), trader, lines, discount, paidBy, status: 'Pending' };
  if (paidBy === 'Payments.EWallet') {
    // The order exists before it is recorded because the remark is made from it. Paying comes
    // before the order is added and the cart removed, so a refusal leaves both as they were and
    // the member can try again. The amount is converted by the currency's rate and rounded: 1000
    // at a rate of 1.25 takes 1250.
    const refusal = payFromWallet(world, form.txtPassword, { member, amount: Math.round(payable * member.currency.rate), remark: orderRemark(order) });
    if (refusal) return refused(refusal, member);
  }
  pinOrders.push(order);
  // This removes the entry of the cart, not its array, which lives on as the lines of the order.
  world.pinCarts.delete(member);
  const isPaid = !paidBy || paidBy === 'Payments.EWallet';
  if (isPaid) {
    // Once complete, the order no longer counts as pending in `orderedOf`, and its pins are issued
    // with the moment of the order itself.
    Object.assign(order, { status: 'Complete', decided: order.at });
    issue(pins, order, order.at);
  }
  // `verdict` supplies the success, and the `r` written after it replaces the one it brings, so
  // the order of the two matters.
  return { ...verdict(1), r: secret({ ResponseNo: order.id, SuccessMsg: `${say(isPaid ? phrases.issued : phrases.waits, member)} ${order.id}` }) };
}

/** The lines are for the server to know; the app only hands them back. */
function checkCart({ epinRequestModelList }: OrderForm, member: Member, world: World, { report }: Visit): void {
  // Compares the lines alone, as JSON text, so the order of lines and keys counts. The totals
  // beside them are left to the check in `placeOrder`.
  if (JSON.stringify(epinRequestModelList.Data) !== JSON.stringify(cartRecord(member, world).Data)) report('the cart did not come back as it was sent');
}

/** What narrows a list of pins. */
export const choicesOf = (member: Member) => ({
  vouchers: vouchers.map(({ id, name }) => ({ Text: name, Value: String(id) })),
  types: pinTypes.map(({ id, name }) => ({ Text: say(name, member), Value: String(id) })),
});

const voucherRow = ({ id, name, type, price, discount }: Voucher, member: Member) => ({
  VoucherDetailId: id,
  VoucherName: name,
  NetAmount: inUnits(price, member),
  EpinType: say(type.name, member),
  DiscountAmountOrPercentage: inUnits(discount, member),
  PaybleAmount: inUnits(price - discount, member),
  Selected: false,
});

/**
 * Serves both the list of vouchers to choose from and the saving of the choice; the first reads
 * the two filters, the second the selected ids.
 */
const voucherRequest = {
  AppFilterStatus: 0, RequestByCustomerId: 0, RequestBy: '', VoucherId: anything<number | string>(), PintypeId: anything<number | string>(),
  WebApiFlag: true, SelectedVoucherIds: [] as number[], isFilterApply: false,
};

const buyer = { RequestBy: '', RequestByCustomerId: '', IsAdminTransaction: '', WebApiFlag: '' };

/** Putting an order together, and placing it. */
export const epinOrder = [
  // The cart
  get('/EPin/GetEpinRequest', {}, (_, member, world) => guarded(member.pinPassword, orderRecord(member, world, null))),
  get('/EpinRequest/CheckNumberRequestOnSingleDay', { CustomerId: '', WebApiFlag: '' }, ({ CustomerId }, member, world, visit) => {
    checkCustomer(CustomerId, member, visit);
    // True means that the member may order no more today, by the same test that `wrongOrder`
    // applies later.
    return envelope(ordersToday(member, world) >= world.pinSettings.ordersADay);
  }),
  get('/EpinRequest/DeleteAllPinVoucherInPlaceOrder', buyer, ({ RequestByCustomerId }, member, { pinCarts }, visit) => {
    checkCustomer(RequestByCustomerId, member, visit);
    pinCarts.delete(member);
    return verdict(1);
  }),
  get('/EpinRequest/GetPinVoucherInPlaceOrderList', {
    pageIndex: '', pageSize: '', RequestByCustomerId: '', RequestBy: '', IsAdminTransaction: '', WebApiFlag: '',
  }, ({ RequestByCustomerId }, member, world, visit) => {
    checkCustomer(RequestByCustomerId, member, visit);
    return guarded(member.pinPassword, orderRecord(member, world, cartRecord(member, world)));
  }),
  get('/EpinRequest/GetTotalQuantityOfRequest', { VoucherId: '', CustomerId: '', WebApiFlag: '' }, ({ VoucherId }, member, world) =>
    envelope(orderedOf(VoucherId, member, world)),
  ),
  get('/EpinRequest/UpdateQuntityPinVoucherInPlaceOrder', {
    VoucherId: '', Quantity: '', RequestBy: '', RequestByCustomerId: '', IsAdminTrasaction: '', WebApiFlag: '',
  }, ({ VoucherId, Quantity }, member, world, { report }) => {
    // "0", "-2", "1.5" and "007" are all reported.
    if (!/^[1-9]\d*$/.test(Quantity)) report('a quantity is a whole number above 0');
    world.pinCarts.set(member, withQuantity(cartOf(member, world), VoucherId, Number(Quantity)));
    return verdict(1);
  }),
  get('/EpinRequest/DeletePinVoucherInPlaceOrder', { VoucherId: '', WebApiFlag: '' }, ({ VoucherId }, member, world) => {
    // Removing the last line leaves an empty array, which counts as an empty cart just like a
    // missing entry.
    world.pinCarts.set(member, cartOf(member, world).filter(({ voucher }) => String(voucher.id) !== VoucherId));
    return verdict(1);
  }),
  post('/EpinRequest/EpinRequestVoucherAddPopupList', voucherRequest, ({ VoucherId, PintypeId }, member) => {
    // A 0 in either filter fits everything: voucher 3 passes with VoucherId 3 and PintypeId 0, but
    // not with the id of another type.
    const fits = ({ id, type }: Voucher) => [0, id].includes(Number(VoucherId)) && [0, type.id].includes(Number(PintypeId));
    return {
      ...verdict(1),
      r: secret({
        VoucherId,
        PintypeId,
        VoucherList: choicesOf(member).vouchers,
        PinTypesList: choicesOf(member).types,
        Data: vouchers.filter(fits).map((voucher) => voucherRow(voucher, member)),
        Symbol: member.currency.symbol,
      }),
    };
  }),
  post('/EpinRequest/SaveEpinRequestVoucherAddPopup', voucherRequest, ({ SelectedVoucherIds }, member, world) => {
    const cart = cartOf(member, world);
    // Vouchers that are in the cart already are passed over, so choosing one again keeps its
    // quantity. New ones start at 1 and follow in the order of the catalogue, not in the order
    // they were ticked.
    const added = vouchers.filter(({ id }) => SelectedVoucherIds.includes(id) && !cart.some(({ voucher }) => voucher.id === id));
    world.pinCarts.set(member, [...cart, ...added.map((voucher) => ({ voucher, quantity: 1 }))]);
    return verdict(1);
  }),

  // The order
  get('/CommonUtility/SearchTermAutoCompleteTrader', { term: '' }, ({ term }, member, { traders }) =>
    envelope(
      traders
        .filter((trader) => trader !== member && `${trader.name} ${trader.number}`.toLowerCase().includes(term.trim().toLowerCase()))
        .map(({ customerId, name, number }) => ({ Id: customerId, label: `${name} (${number})` })),
    ),
  ),
  post('/EpinRequest/EpinRequestPlaceOrder', orderForm, (form, member, world, visit) => {
    checkCustomer(String(form.RequestByCustomerId), member, visit);
    // Has to come before `placeOrder`, which removes the cart that the sent lines are compared
    // with.
    checkCart(form, member, world, visit);
    return placeOrder(form, member, world);
  }),
  post(
    'EpinRequest/UploadReceipt',
    { 'Receipt': header, 'Content-Disposition': header, 'RequestNo': '', 'reqbody': json(orderForm), 'file': file },
    ({ RequestNo, file }, member, { files, pinOrders }) => {
      const order = pinOrders.find(({ id }) => String(id) === RequestNo);
      const { fault, path } = keepFile(files, file, ['image/jpeg']);
      // An unknown number and an order of somebody else get the same answer. A fault with the file
      // is named first.
      if (order?.member !== member || fault) return verdict(0, fault || say(phrases.noSuchOrder, member));
      // Notes where the receipt lies; the status of the order does not change here.
      order.proof = `/${path}`;
      return verdict(1, '', `(${RequestNo})`);
    },
  ),
];
