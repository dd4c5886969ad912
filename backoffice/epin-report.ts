/*
 * Answers a member's questions about e-pins: lists by state, stock per voucher, the revealing of a
 * code and the past of a single pin. Dates and transfers are read from the events in each pin's
 * `story`. For a list, the tab name in the request steers everything: pinsOf selects and sorts by
 * it, dayOf gives the day to filter by, and details adds the matching columns. The one thing
 * changed here is `isRevealed`, which codeFor reads when the next list is built.
 */
import { anything, envelope, get, json, optional, page, post, Refusal } from './call.ts';
import { choicesOf } from './epin-order.ts';
import { eventOf, expiryOf, ownerOf, stateOf, vouchers, type Pin, type PinEvent, type Voucher } from './world/epins.ts';
import type { Member } from './world/members.ts';
import { inUnits, say } from './world/products.ts';
import { dateText, type Moment } from './world/time.ts';
import type { World } from './world/world.ts';

const phrases = {
  unknown: { en: 'There is no e-pin with this code and number.', fr: 'Aucun e-pin ne porte ce code et ce numéro.' },
  Issued: { en: 'Issued', fr: 'Émis' },
  Transferred: { en: 'Transferred', fr: 'Transféré' },
  Active: { en: 'Active', fr: 'Actif' },
  Used: { en: 'Used', fr: 'Utilisé' },
  Blocked: { en: 'Blocked', fr: 'Bloqué' },
  Expired: { en: 'Expired', fr: 'Expiré' },
};

export const stateText = (pin: Pin, member: Member) => say(phrases[stateOf(pin)], member);

const query = {
  pageIndex: 0, pageSize: 0, PinDetailsStatusAction: '' as string | null, pinDetailsStatus: optional(anything<string | number>()), WebApiFlag: optional(true),
  HFromDate: '', HToDate: optional(''), HTodate: optional(''), RequestNo: '' as string | null, SerialNo: '' as string | null,
  PintypeId: anything<number | string>(), VoucherId: anything<number | string>(), SealedAction: optional(''),
  MemberSideFlag: optional(true), FromDate: optional(''), ToDate: optional(''),
};

type Tab = 'Active' | 'Used' | 'Blocked' | 'Expired' | 'TransferredPin';

/** Whoever has not had the code revealed, or holds the pin no more, does not get it. */
const codeFor = (pin: Pin, member: Member) => (pin.isRevealed && ownerOf(pin) === member ? pin.code : '********');

/**
 * Finds the latest transfer in which the member gave or got the pin, or -1 without one. The giver
 * is the member of the event before, so a story must not begin with a transfer. For Issued to A,
 * Transferred to B, Transferred to C, A gets 1, while B and C get 2.
 */
const passing = (pin: Pin, member: Member) =>
  pin.story.findLastIndex((event, at) => event.what === 'Transferred' && (event.member === member || pin.story[at - 1].member === member));

/** The day that counts for each tab. */
const dayOf: Record<Tab, (pin: Pin, member: Member) => Moment | undefined> = {
  Active: (pin) => eventOf(pin, 'Issued', 'Transferred')?.at,
  Used: (pin) => eventOf(pin, 'Used')?.at,
  Blocked: (pin) => eventOf(pin, 'Blocked')?.at,
  Expired: expiryOf,
  // Needs a pin with such a transfer, as there is no event at -1; pinsOf filters for that before
  // it sorts.
  TransferredPin: (pin, member) => pin.story[passing(pin, member)].at,
};

const person = ({ name, number }: Member) => `${name} (${number})`;

/**
 * All the entries are built before `[tab]` picks one, so each must cope with a pin of any tab.
 * Hence the fallback for a missing remark and the `at > 0` guard.
 */
function details(pin: Pin, tab: Tab, member: Member) {
  const SecretCode = codeFor(pin, member);
  const date = dateText(dayOf[tab](pin, member));
  const at = passing(pin, member);
  return {
    Active: { SecretCodeMAPP: pin.isRevealed ? pin.code : '', EpinReceivedDate: date, EpinExpiredDate: dateText(expiryOf(pin)) },
    Used: { SecretCode, EpinUsedDate: date, UserInfo: eventOf(pin, 'Used')?.remark ?? '' },
    Blocked: { SecretCode, EpinBlockedDate: date },
    Expired: { SecretCode, EpinExpiredDate: date },
    TransferredPin: at > 0 && {
      SecretCode, EpinTransferredDate: date, TransferFrom: person(pin.story[at - 1].member), TransferTo: person(pin.story[at].member),
    },
  }[tab];
}

const voucherText = ({ name, type, price }: Voucher, member: Member) => ({ VoucherName: name, EpinType: say(type.name, member), Amount: inUnits(price, member) });

function stockRow(voucher: Voucher, own: Pin[], member: Member) {
  const count = (state: ReturnType<typeof stateOf>) => own.filter((pin) => pin.voucher === voucher && stateOf(pin) === state).length;
  return { ...voucherText(voucher, member), Active: count('Active'), Used: count('Used'), Blocked: count('Blocked'), Expired: count('Expired') };
}

/** The pins of a tab, the latest first. */
function pinsOf(tab: Tab, member: Member, { pins }: World): Pin[] {
  // A transferred pin may belong to someone else by now, so that tab asks for a transfer, not for
  // ownership. The other tab names are compared with the state itself, and a name that fits no
  // state gives an empty list.
  const fits = (pin: Pin) => (tab === 'TransferredPin' ? passing(pin, member) > 0 : ownerOf(pin) === member && stateOf(pin) === tab);
  const day = (pin: Pin) => dayOf[tab](pin, member) ?? '';
  return pins.filter(fits).sort((one, other) => day(other).localeCompare(day(one)));
}

/** The member's own pins, and what any pin has been through. */
export const epinReport = [
  post('/EPinIssue/EpinReportByPinDetailsStatusWiseMemberMobileApp', { s: json(query) }, ({ s }, member, world) => {
    const { pageIndex, pageSize, HFromDate, HToDate, RequestNo, SerialNo, PintypeId, VoucherId, SealedAction } = s;
    const isStock = s.PinDetailsStatusAction === 'StockInfo';
    // 0 stands for any voucher. Any type is 0 in the tabs but 1 in the stock view, where PintypeId
    // 1 lets all types through; in a tab it means type 1 alone.
    const fitsVoucher = ({ id, type }: Voucher) => [0, id].includes(Number(VoucherId)) && [isStock ? 1 : 0, type.id].includes(Number(PintypeId));
    const fitsNumber = ({ serial, order }: Pin) =>
      (!RequestNo || String(order.id) === RequestNo.trim()) && (!SerialNo || SerialNo === '0' || serial === SerialNo.trim());
    // `Sealed` keeps pins whose code is still hidden, any other text keeps the revealed ones, and
    // no text keeps both.
    const fitsSeal = ({ isRevealed }: Pin) => !SealedAction || (SealedAction === 'Sealed') !== isRevealed;
    // `rowTotal` counts all that was found, not just the page. Pages count from 0: page 2 with 10
    // rows starts at 20.
    const answer = <T>(all: T[], row: (entry: T) => object) => {
      const { vouchers: VoucherList, types: PinTypesList } = choicesOf(member);
      return { isPasswordSet: false, VoucherList, PinTypesList, dataTable: page(all, pageIndex * pageSize, pageSize).map(row), rowTotal: all.length };
    };
    // The stock view ends here, so the filters for serial, request, seal and day do not touch it.
    if (isStock) {
      const own = world.pins.filter((pin) => ownerOf(pin) === member);
      return answer(vouchers.filter((voucher) => fitsVoucher(voucher) && own.some((pin) => pin.voucher === voucher)), (voucher) => stockRow(voucher, own, member));
    }
    const tab = (s.PinDetailsStatusAction ?? 'Expired') as Tab;
    // Days are compared as text, so both sides must read like 2025-11-02. Both ends are included.
    // A pin without a day fails any start day but passes an end day.
    const fitsDay = (day = '') => (!HFromDate || day >= HFromDate) && (!HToDate || day <= HToDate);
    const found = pinsOf(tab, member, world).filter(
      (pin) => fitsVoucher(pin.voucher) && fitsNumber(pin) && fitsSeal(pin) && fitsDay(dayOf[tab](pin, member)?.slice(0, 10)),
    );
    return answer(found, (pin) => ({ SerialNo: pin.serial, ...voucherText(pin.voucher, member), ...details(pin, tab, member) }));
  }),
  get('/EPinIssue/GenrateUniqeCodeOnPinDetails', { serialNo: '' }, ({ serialNo }, member, { pins }, { report }) => {
    const pin = pins.find(({ serial }) => serial === serialNo);
    if (!pin || ownerOf(pin) !== member) report('this e-pin is not the member’s to reveal');
    else pin.isRevealed = true;
    return true;
  }),

  get('/EPin/GetCheckEPin', {}, (_, member, { pinSettings }) => envelope({ IsHideMemberSide: pinSettings.hidesCheck })),
  post('/EPin/PinCurrentStatus', { SerialNo: '', SecretCode: '' }, ({ SerialNo, SecretCode }, member, { pins }) => {
    // The typed code is put in upper case, so a stored code must be upper case to match.
    const pin = pins.find(({ serial, code }) => serial === SerialNo.trim() && code === SecretCode.trim().toUpperCase());
    if (!pin) return new Refusal(400, say(phrases.unknown, member));
    // Writes the story as one text, such as `['Issued','Used']`. The lists below run over the same
    // events, so one position means the same event in each.
    const list = (text: (event: PinEvent) => string) => `[${pin.story.map((event) => `'${text(event)}'`).join()}]`;
    return {
      MemberName: ownerOf(pin).name,
      MemberNo: ownerOf(pin).number,
      Expiry: dateText(expiryOf(pin)),
      status: stateText(pin, member),
      PinStatusList: list(({ what }) => say(phrases[what], member)),
      MemberNameList: list((event) => event.member.name),
      MemberNoList: list((event) => event.member.number),
      PinStatusDateList: list(({ at }) => dateText(at)),
    };
  }),
];
