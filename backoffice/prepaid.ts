/*
 * Sells electricity, bill and fine payments and vouchers to members, and lists what they bought. A
 * Confirm request is checked against its product or amount, brought to hundredths and passed to
 * confirm, which hands it to buy together with a function that stores the purchase. Stored
 * purchases live in world.prepaid in the order of buying, and the histories read them from there.
 * Both the result of a purchase and its line in the history come from prepaidRecord, so the two
 * look the same to the app.
 */
import { anything, checkCustomer, envelope, get, json, optional, page, post, type Call } from './call.ts';
import { buy, isWithin, phrases, refusal, standing, type Payment } from './purchases.ts';
import { billProviders, remarkOf, voucherSellers, type PrepaidKind, type PrepaidPurchase, type VoucherProduct } from './world/areas/prepaid.ts';
import { converted, money } from './world/company.ts';
import type { Member } from './world/members.ts';
import { inUnits } from './world/products.ts';
import { clock, day, later } from './world/time.ts';
import type { World } from './world/world.ts';

/**
 * These numbers leave as TypeId in the records, and an electricity purchase must arrive with its
 * own number or it is refused.
 */
const types: Record<PrepaidKind, number> = { electricity: 14, bill: 15, fine: 16, voucher: 17, ownVoucher: 18, storeVoucher: 19 };

/**
 * An electricity purchase is stored without a seller, so prepaidRecord puts this name in the place
 * of the operator's.
 */
const utility = 'City Power';

/** Twenty digits that go with a purchase, and no other. */
const tokenOf = (id: number, at = 0): string => String(id * 7_919 + at * 104_729).padStart(9, '4').repeat(3).slice(0, 20).replace(/(.{4})(?=.)/g, '$1 ');

/** Whom the utility knows a meter by. */
const consumer = ({ name, city, country }: Member, meter: string) => ({ name, address: `${meter.slice(-3)} Main Road, ${city}, ${country}`, standNumber: meter.slice(-3) });

function electricitySale({ id, member, at, amount, number }: PrepaidPurchase) {
  // The amount already includes 15 % tax, so the tax is 15 parts of 115: an amount of 11500
  // contains 1500.
  const tax = Math.round((amount * 15) / 115);
  return {
    reference: `VE${id}`,
    consumer: consumer(member, number),
    amount: inUnits(amount, member),
    amountString: money(amount, member.currency),
    dateTime: at,
    utility,
    utilityVatNumber: '4220 118 603',
    meter: { meterNumber: number },
    tokens: [
      {
        token: tokenOf(id),
        tokenDescription: 'Units for your meter',
        type: 'Credit',
        receiptNumber: String(id * 3),
        amount: inUnits(amount, member),
        amountString: money(amount, member.currency),
        tax: money(tax, member.currency),
        tariffName: 'Home',
        units: [{ quantity: (amount / 15_000).toFixed(1), unit: 'kWh', free: 0 }, { quantity: '0.5', unit: 'kWh', free: 1 }],
      },
    ],
    debts: [],
    notes: ['Enter the token on your meter and press the blue key.'],
  };
}

const instructions = 'Open the app, choose "Redeem" and enter the token.';

/**
 * Fills one of two fields and sets the other to null: a voucher of the member's own amount is a
 * single one with one token, while a voucher at a fixed price can be bought several at a time. A
 * purchase without a quantity counts as one.
 */
function voucherDetails({ id, kind, member, at, amount, product, quantity = 1 }: PrepaidPurchase) {
  const name = product?.name ?? '';
  if (kind === 'ownVoucher') {
    const VariableVoucher = {
      productName: name, dateTime: at, serialNumber: `S${id}`, token: tokenOf(id), expiryDateTime: later(at, 365 * day), amount: inUnits(amount, member),
      amountString: money(amount, member.currency), reference: `VV${id}`, productInstructions: instructions, productHelp: 'Call 0800 555 010, day and night.',
      customerMessage: 'A voucher cannot be given back.',
    };
    return { FixedVoucher: null, VariableVoucher };
  }
  // The place in the purchase keeps the vouchers apart. Two vouchers of purchase 300001 get the
  // references VV300001-1 and VV300001-2, the serial numbers S3000010 and S3000011, and different
  // tokens.
  const tokens = Array.from({ length: quantity }, (_, place) => ({ reference: `VV${id}-${place + 1}`, serialNumber: `S${id}${place}`, token: tokenOf(id, place) }));
  // This is the price of one voucher, whereas the amount of the purchase covers all of them.
  const details = [{ productName: name, productAmount: inUnits((product as VoucherProduct).price, member), productInstructions: instructions, tokens }];
  return { FixedVoucher: { dateTime: at, details }, VariableVoucher: null };
}

/**
 * Store vouchers are left out: they have no product or seller, and their records carry no voucher
 * fields.
 */
const isVoucher = ({ kind }: PrepaidPurchase) => kind === 'voucher' || kind === 'ownVoucher';

/** One record serves the history and the result of a purchase. */
export function prepaidRecord(purchase: PrepaidPurchase): object {
  const { id, kind, member, at, amount, status, number, seller, product, quantity, purpose } = purchase;
  // Spreading false adds nothing, so fields that do not fit the kind are absent instead of null.
  // Tokens appear after a success alone. Checking for 'code' or 'id' tells the two sorts of seller
  // apart, and the empty number of a voucher becomes null.
  return {
    TypeId: types[kind],
    OperatorCode: seller && 'code' in seller ? seller.code : null,
    OperatorName: kind === 'electricity' ? utility : (seller?.name ?? null),
    ProductName: product?.name ?? null,
    ReferenceAccountNumber: number || null,
    RechargeReferenceId: `VP${id}`,
    ...standing({ member, at, amount, status }),
    ...(kind === 'electricity' && status === 'Success' && { ElectricitySalesResponse: electricitySale(purchase) }),
    ...((kind === 'bill' || kind === 'fine') && { AllowFinePayment: kind === 'fine' }),
    ...(purpose !== undefined && { Purpose: purpose }),
    ...(isVoucher(purchase) && {
      Quantity: quantity,
      VendorId: seller && 'id' in seller ? seller.id : null,
      ProductId: product?.id,
      IsOwnAmount: kind === 'ownVoucher',
      Product: JSON.stringify(productRecord(product as VoucherProduct, member)),
      ...(status === 'Success' && voucherDetails(purchase)),
    }),
  };
}

/**
 * Makes the history of one controller. Some lists count their pages from 0 and others from 1,
 * which firstPage evens out.
 */
const history = (controller: string, firstPage: 0 | 1, ...kinds: PrepaidKind[]): Call =>
  get(`/${controller}/TransactionHistory`, { customerId: '', languageId: '', startIndex: '', length: '' }, ({ customerId, startIndex, length }, member, world, visit) => {
    checkCustomer(customerId, member, visit);
    // Purchases are appended as they are made, so reversing puts the newest first. The status is
    // not looked at, so those without success are listed too.
    const own = world.prepaid.filter((purchase) => purchase.member === member && kinds.includes(purchase.kind)).reverse();
    // With pages from 1, index 2 and length 10 skip (2 - 1) * 10 = 10 purchases. The b field
    // counts all purchases of these kinds, not just those on the page.
    return { ...envelope(page(own, (Number(startIndex) - firstPage) * Number(length), Number(length)).map(prepaidRecord)), b: own.length };
  });

/**
 * Turns an amount in the member's currency into the whole hundredths in which purchases are
 * stored: 2.5 at a rate of 18 becomes 4500. Text that is no number gives NaN, which callers have
 * to refuse.
 */
const hundredths = (amount: number | string, { currency }: Member): number => Math.round(Number(amount) * 100 * currency.rate);

/** Buys what a request asks for, and keeps it. */
function confirm(s: Payment, wanted: Omit<PrepaidPurchase, 'id' | 'at' | 'status'>, world: World, visit: Parameters<typeof buy>[3]) {
  // Handed to buy, which supplies the status. The record can be built only here, because it needs
  // the id and the time that the purchase gets now.
  const keep = (status: PrepaidPurchase['status']) => {
    // Ids go up by one from the last stored purchase, and the first is 300001. References,
    // receipts and tokens are derived from the id, so it must not be used twice.
    const purchase: PrepaidPurchase = { ...wanted, status, at: clock(), id: (world.prepaid.at(-1)?.id ?? 300_000) + 1 };
    world.prepaid.push(purchase);
    return { ...purchase, record: prepaidRecord(purchase) };
  };
  return buy(s, { ...wanted, remark: remarkOf(wanted), keep }, world, visit);
}

const payer = { PaymentMethodSystemName: '', EwalletPassword: optional('') };

/**
 * A price of 0 means that the member chooses the amount, between least and most. The same record
 * goes into the product list and, as JSON, into the purchases, and the seller is found again
 * through the product's id.
 */
const productRecord = ({ id, name, price, least, most }: VoucherProduct, member: Member) => ({
  id,
  name,
  amount: inUnits(price, member),
  minimumamount: inUnits(least, member),
  maximumamount: inUnits(most, member),
  ownamount: !price,
  vendorId: voucherSellers.find(({ products }) => products.some((product) => product.id === id))?.id,
});

export const prepaid: Call[] = [
  history('PrepaidElectricity', 0, 'electricity'),
  history('BillPayment', 1, 'bill', 'fine'),
  history('Voucher', 1, 'voucher', 'ownVoucher'),
  history('ShopriteVoucher', 1, 'storeVoucher'),

  post('/PrepaidElectricity/VerifyMeterNumber', { s: json({ ReferenceAccountNumber: '', Amount: 0 }) }, ({ s }, member) => {
    const meter = s.ReferenceAccountNumber;
    // Blanks between the digits are allowed, so '1234 5678 901' passes as eleven digits. The
    // number itself goes on as it was typed.
    if (!/^\d{11}$/.test(meter.replaceAll(' ', ''))) return refusal({ en: 'The utility does not know this meter', fr: 'Le fournisseur ne connaît pas ce compteur' }, member);
    return envelope({
      RequestModel: JSON.stringify({ meter_number: meter, amount: s.Amount }),
      ResponseModel: { utility, consumer: consumer(member, meter), reference: `M${meter.slice(-3)}` },
      CurrencySymbol: member.currency.symbol,
    });
  }),
  post(
    '/PrepaidElectricity/Confirm',
    {
      s: json({
        CustomerId: 0, ProviderId: 0, ...payer, VerificationRequest: anything<string | null>(), VerificationResponse: anything<string | null>(),
        Reference: anything<string | null>(), ReferenceAccountNumber: '', Amount: anything<number | string>(), TypeId: 0, totalamount: anything<number | string>(), OperatorName: '',
      }),
    },
    ({ s }, member, world, visit) => {
      const amount = hundredths(s.Amount, member);
      // Written as a negation because NaN > 0 is false: an amount that is no number is refused
      // along with zero and negative ones.
      if (!(amount > 0) || s.TypeId !== types.electricity) return refusal(phrases.amount, member);
      return confirm(s, { kind: 'electricity', member, amount, number: s.ReferenceAccountNumber }, world, visit);
    },
  ),

  get('/BillPayment/GetAllBillPaymentOperators', {}, (_, member) => ({
    ...envelope(
      billProviders.map(({ code, name, takesFines, products }) => ({
        Name: name,
        Code: code,
        AllowFinePayment: takesFines,
        BillPaymentProducts: products.map((product) => ({
          name: product.name,
          tenderTypes: product.tenders,
          partialPaymentAllowed: product.inParts,
          productId: product.id,
          minimumAmount: inUnits(product.least, member),
          maximumAmount: inUnits(product.most, member),
        })),
      })),
    ),
    b: member.currency.symbol,
  })),
  post('/BillPayment/VerifyAccount', { s: json({ ReferenceAccountNumber: '', ProductId: 0, VendorId: '', AllowFinePayment: false }) }, ({ s }, member) => {
    const number = s.ReferenceAccountNumber.trim();
    if (!/^\d{6,}$/.test(number)) return refusal({ en: 'This number is not known', fr: 'Ce numéro est inconnu' }, member);
    // The sum due follows from the last three digits, so the same account gives the same sum each
    // time. Number 123456 gives (456 + 100) * 100 = 55600 hundredths, which are then shown in the
    // member's currency.
    const amountDue = inUnits((Number(number.slice(-3)) + 100) * 100, member);
    const fine = { amountDue, offenceDateTime: '2026-11-02T08:15:00', offenceLocation: 'Harbour Road', vehicleOwnerIdNumber: '800101 5009', vehicleRegistrationNumber: 'ND 404-118' };
    // The app has to send this reference back as AeonTransactionId when it pays.
    return envelope({ reference: `B${number}`, amountDue, fine: s.AllowFinePayment ? fine : null });
  }),
  post(
    '/BillPayment/Confirm',
    {
      s: json({
        CustomerId: 0, ProviderId: 0, OperatorCode: '', OperatorName: '', PaymentMethodSystemName: '', Amount: anything<number | string>(), EwalletPassword: optional(''),
        ReferenceAccountNumber: '', VendorId: '', Product: '', ProductId: 0, AeonTransactionId: '', AllowFinePayment: false, TypeId: 0,
      }),
    },
    ({ s }, member, world, visit) => {
      const seller = billProviders.find(({ code }) => code === s.VendorId);
      const product = seller?.products.find(({ id }) => id === s.ProductId);
      // The reference must be the one that VerifyAccount gives for this very number. Anything else
      // is reported, not refused.
      if (s.AeonTransactionId !== `B${s.ReferenceAccountNumber}`) visit.report('an account is paid that was not verified');
      // An unknown provider leaves the product undefined too, so this check covers both before the
      // seller is used.
      if (!product || !isWithin(s.Amount, product, member)) return refusal(phrases.amount, member);
      // The provider decides whether this is a fine; the AllowFinePayment of the request is not
      // consulted.
      const kind = seller?.takesFines ? 'fine' : 'bill';
      return confirm(s, { kind, member, amount: hundredths(s.Amount, member), number: s.ReferenceAccountNumber, seller, product }, world, visit);
    },
  ),

  get('/Voucher/GetVoucherOperators', {}, (_, member) => ({ ...envelope(voucherSellers.map(({ id, name }) => ({ Id: id, Name: name }))), b: member.currency.symbol })),
  get('/Voucher/GetVoucherProducts', { i: '' }, ({ i }, member) => ({
    ...envelope((voucherSellers.find(({ id }) => String(id) === i)?.products ?? []).map((product) => productRecord(product, member))),
    b: member.currency.symbol,
  })),
  post(
    '/Voucher/Confirm',
    {
      s: json({
        CustomerId: 0, ProviderId: 0, ...payer, VendorId: 0, ProductId: 0, Quantity: 0, Amount: anything<number | string>(), TypeId: 0, totalamount: anything<number | string>(),
        IsOwnAmount: false, Product: '', ProductName: '', OperatorName: '',
      }),
    },
    ({ s }, member, world, visit) => {
      const seller = voucherSellers.find(({ id }) => id === s.VendorId);
      const product = seller?.products.find(({ id }) => id === s.ProductId);
      const price = product && converted(product.price, member.currency);
      // A fixed price must be matched exactly: at 1999 hundredths, three vouchers cost 59.97. The
      // division comes last, since multiplying decimals could miss by a rounding error. A price of
      // 0 leads to the check of the product's limits, and without a product the result is
      // undefined, which is refused as well.
      const isFair = price ? Number.isInteger(s.Quantity) && Number(s.Amount) === (price * s.Quantity) / 100 : product && isWithin(s.Amount, product, member);
      if (!isFair) return refusal(phrases.amount, member);
      const kind = price ? 'voucher' : 'ownVoucher';
      // The amount is the total for all vouchers. There is no account or meter here, hence the
      // empty number.
      return confirm(s, { kind, member, amount: hundredths(s.Amount, member), number: '', seller, product, quantity: s.Quantity }, world, visit);
    },
  ),

  post(
    '/ShopriteVoucher/Confirm',
    { s: json({ ReferenceAccountNumber: '', CustomerId: 0, ProviderId: 0, ...payer, Amount: anything<number | string>(), Purpose: optional(''), TypeId: 0 }) },
    ({ s }, member, world, visit) => {
      const amount = hundredths(s.Amount, member);
      // The number must be nine or ten digits without blanks. A bad number and a bad amount get
      // the same answer.
      if (!/^\d{9,10}$/.test(s.ReferenceAccountNumber) || !(amount > 0)) return refusal(phrases.amount, member);
      return confirm(s, { kind: 'storeVoucher', member, amount, number: s.ReferenceAccountNumber, purpose: s.Purpose }, world, visit);
    },
  ),
];
