/*
 * Lists the pins a member can still use and lets them go, either to another member or into the
 * wallet for their worth. Both lists start from activeOf, and both actions pass through `chosen`,
 * which checks the selection again before anything is changed. Each action then appends an event
 * to the `story` of the pin, the same record that the reports read. Redeeming also books an amount
 * in the wallet.
 */
import { envelope, get, guarded, json, page, post, verdict } from './call.ts';
import { choicesOf } from './epin-order.ts';
import { stateText } from './epin-report.ts';
import { money } from './world/company.ts';
import { eventOf, ownerOf, stateOf, type Pin } from './world/epins.ts';
import type { Member } from './world/members.ts';
import { inUnits, say } from './world/products.ts';
import { clock, dateText } from './world/time.ts';
import { book } from './world/wallet.ts';
import type { World } from './world/world.ts';

/**
 * The first three are answers to a failed request; `redeemed` is stored in the pin's story as a
 * remark.
 */
const phrases = {
  none: { en: 'Select at least one e-pin.', fr: 'Sélectionnez au moins un e-pin.' },
  gone: { en: 'Some of these e-pins are no longer yours to use.', fr: 'Certains de ces e-pins ne sont plus à votre disposition.' },
  nobody: { en: 'There is no such member.', fr: 'Ce membre n’existe pas.' },
  redeemed: { en: 'Paid into the e-wallet', fr: 'Versé sur le portefeuille' },
};

/** Pins that the member can still do something with, the latest first. */
const activeOf = (member: Member, { pins }: World) => pins.filter((pin) => ownerOf(pin) === member && stateOf(pin) === 'Active').reverse();
const received = (pin: Pin) => eventOf(pin, 'Issued', 'Transferred')?.at;

/** What a pin brings when it is redeemed: no more than was paid for it. */
const worth = ({ voucher }: Pin) => voucher.price - voucher.discount;

const pinRow = (pin: Pin, member: Member) => ({
  Id: pin.id, VoucherName: pin.voucher.name, SerialNo: pin.serial, EpinType: say(pin.voucher.type.name, member), Selected: false,
});

const transferQuery = {
  StartIndex: 0, Length: 0, CurrentcustomerId: 0, VoucherListName: '', HFromDate: '', HToDate: '', EpinTypeId: '', PageNumber: 0,
  EpinTypeIdList: [] as object[], VoucherList: [] as object[], EPinList: [] as object[], isFilterClear: true, isFilterApply: true,
};
const redeemQuery = {
  StartIndex: 0, Length: 0, CurrentcustomerId: 0, VoucherListName: '', PriceId: '', SerialNoSearch: '', PageNumber: 0, SelectOption: 0,
  PriceList: [] as object[], VoucherList: [] as object[], EPinList: [] as object[], isFilterClear: true, isFilterApply: true,
};
/**
 * `SelectedEpins` holds pin ids joined by commas. Redeeming uses the same shape, but with `MemId`
 * as text.
 */
const chosenPins = { SelectedEpins: '' as string | null, SearchFirstName: '', MemId: 0, OriginalMemberName: '', CurrentcustomerId: 0 };

/** "02 Nov 2025" as 2025-11-02. */
const dayIn = (text: string) => text && new Date(`${text} UTC`).toISOString().slice(0, 10);

/** The pins that a request names, or why they cannot be had. */
function chosen(ids: string | null, member: Member, world: World) {
  // Empty parts are dropped, so `3,7,` asks for two pins, and null asks for none.
  const wanted = (ids ?? '').split(',').filter(Boolean);
  const found = activeOf(member, world).filter(({ id }) => wanted.includes(String(id)));
  if (!wanted.length) return phrases.none;
  // All or nothing: one pin that is used, blocked or given away spoils the whole selection. A
  // repeated id does too, since `5,5` asks for two and finds one.
  return found.length === wanted.length ? found : phrases.gone;
}

/** Pins that go to another member, or back to the company for their value. */
export const epinTransfers = [
  post('/EPinTransfer/GetMemberEpinTransfer', { s: json(transferQuery) }, ({ s }, member, world) => {
    // An empty date stays empty and sets no limit. Text that is not a date throws in toISOString.
    const [from, to] = [dayIn(s.HFromDate), dayIn(s.HToDate)];
    const { vouchers: VoucherList, types: Pintypes } = choicesOf(member);
    // The day checked is that of the first event in the story, the same one shown as
    // GenerationDate, not the day this member received the pin.
    const found = activeOf(member, world)
      .filter(({ voucher }) => ['', String(voucher.id)].includes(s.VoucherListName) && ['', String(voucher.type.id)].includes(s.EpinTypeId))
      .filter(({ story: [{ at }] }) => (!from || at.slice(0, 10) >= from) && (!to || at.slice(0, 10) <= to));
    // `StartIndex` is a page number, not a row: 2 with a length of 10 starts at row 20.
    const epinDataTabletransferEpin = page(found, s.StartIndex * s.Length, s.Length).map((pin) => ({
      ...pinRow(pin, member),
      Amount: inUnits(pin.voucher.price, member),
      GenerationDate: dateText(pin.story[0].at),
      Status: stateText(pin, member),
    }));
    return guarded(member.pinPassword, { VoucherList, Pintypes, epinDataTabletransferEpin });
  }),
  get('/CommonUtility/SearchNameAutoCompleteWithCustomerId', { term: '' }, ({ term }, _, { members }) =>
    envelope(
      members
        .filter(({ name, number, closed }) => !closed && `${name} ${number}`.toLowerCase().includes(term.trim().toLowerCase()))
        .slice(0, 8)
        .map(({ name, number, memberId, customerId }) => ({ Name: `${name} (${number})`, MJD_MemID: memberId, CustomerId: customerId })),
    ),
  ),
  post('/EPinTransfer/MemberEpinTransfer', { s: json(chosenPins) }, ({ s }, member, world, { report }) => {
    // `MemId` is matched against `customerId`, which the name search hands out beside `memberId`.
    const receiver = world.members.find(({ customerId }) => customerId === s.MemId);
    if (receiver === member) report('nobody transfers e-pins to themselves');
    const pins = chosen(s.SelectedEpins, member, world);
    // A bad selection is named before a missing receiver when both are wrong. Nothing has been
    // changed up to here.
    if (!receiver || !Array.isArray(pins)) return verdict(0, say(Array.isArray(pins) ? phrases.nobody : pins, member));
    // Object.assign gives back the pin itself, so the event lands in its own story. Clearing
    // `isRevealed` hides the code until the new owner reveals it.
    for (const pin of pins) Object.assign(pin, { isRevealed: false }).story.push({ what: 'Transferred', at: clock(), member: receiver });
    return verdict(1);
  }),

  post('/EPinRedeem/GetMemberEpinRedeem', { s: json(redeemQuery) }, ({ s }, member, world) => {
    const all = activeOf(member, world);
    // Option 1 filters by voucher and 2 by price, where an empty choice means any; other options
    // use neither. The serial search applies in each case and accepts a part of the number.
    const found = all
      .filter(({ voucher }) => s.SelectOption !== 1 || ['', String(voucher.id)].includes(s.VoucherListName))
      .filter((pin) => s.SelectOption !== 2 || ['', String(worth(pin))].includes(s.PriceId))
      .filter(({ serial }) => serial.includes(s.SerialNoSearch.trim()));
    // Taken from all active pins, so the choice of prices does not shrink with the filters. Worths
    // of 1000, 450 and 1000 give 450 and 1000; without the numeric comparison they would sort as
    // text, 1000 first.
    const prices = [...new Set(all.map(worth))].sort((one, other) => one - other);
    return guarded(member.pinPassword, {
      VoucherList: choicesOf(member).vouchers,
      PriceList: prices.map((price) => ({ Text: money(price, member.currency), Value: String(price) })),
      epinDataTabletransferEpin: page(found, s.StartIndex * s.Length, s.Length).map((pin) => ({
        ...pinRow(pin, member), Amount: inUnits(worth(pin), member), TransferDate: dateText(received(pin)),
      })),
    });
  }),
  post('/EPinRedeem/PostMemberEpinRedeem', { s: json({ ...chosenPins, MemId: '' }) }, ({ s }, member, world) => {
    const pins = chosen(s.SelectedEpins, member, world);
    if (!Array.isArray(pins)) return verdict(0, say(pins, member));
    for (const pin of pins) {
      // Each pin gets its own booking, so the wallet remark can name its serial. A price of 1000
      // with a discount of 100 brings 900.
      book(world.wallet, { member, amount: worth(pin), remark: `E-pin ${pin.serial} redeemed` });
      // The remark is stored in the language of the moment and later shows as UserInfo in the Used
      // tab.
      pin.story.push({ what: 'Used', at: clock(), member, remark: say(phrases.redeemed, member) });
    }
    return verdict(1);
  }),
];
