import { anything, envelope, envelopeText, file, get, header, json, post, verdict } from './call.ts';
import { document } from './documents.ts';
import { picture } from './pictures.ts';
import { payFromWallet } from './wallet-payment.ts';
import { converted, money } from './world/company.ts';
import { ownerOf, stateOf } from './world/epins.ts';
import { keepFile } from './world/files.ts';
import { everyoneBelow, packages, type Member } from './world/members.ts';
import type { Words } from './world/price-list.ts';
import { inUnits, say } from './world/products.ts';
import { clock, dateText } from './world/time.ts';
import { upgradePayments, type Upgrade } from './world/upgrades.ts';
import type { World } from './world/world.ts';

const phrases = {
  noMember: { en: 'This member is not in your team.', fr: 'Ce membre ne fait pas partie de votre équipe.' },
  noPackage: { en: 'This package is not above the present one.', fr: 'Ce forfait n’est pas supérieur au forfait actuel.' },
  waits: { en: 'An upgrade of this member is already under way.', fr: 'Une mise à niveau de ce membre est déjà en cours.' },
  noPayment: { en: 'Something is missing about the payment.', fr: 'Il manque une indication sur le paiement.' },
  wrongPin: { en: 'This e-pin cannot pay for the upgrade.', fr: 'Cet e-pin ne peut pas payer la mise à niveau.' },
  choose: { en: 'Choose a package', fr: 'Choisissez un forfait' },
  pending: { en: 'Pending', fr: 'En attente' },
  confirmed: { en: 'Confirmed', fr: 'Confirmé' },
};

/** What a member has, and what is above it. */
const packagesOf = (person: Member, member: Member) => ({
  JoiningPackage: person.package.name,
  ddlpkgList: [
    { Value: '0', Text: say(phrases.choose, member) },
    ...packages.filter(({ price }) => price > person.package.price).map(({ id, name }) => ({ Value: String(id), Text: name })),
  ],
});

/** Whose package a member can raise. */
const upgradable = (member: Member) => [member, ...everyoneBelow(member)];

function upgradeForm(member: Member, { upgradeSettings }: World) {
  const { forOthers, asksForDate } = upgradeSettings;
  const hasMore = forOthers || member.package !== packages.at(-1);
  return {
    Upgradsetting: forOthers,
    showErrMessage: !hasMore,
    Message: hasMore ? null : say(phrases.noPackage, member),
    ShowPnl: hasMore,
    ...{ ShowPackage: true, ShowUpgradeAmount: true, ShowPaymode: true, ManualDateEnabled: asksForDate },
    ...packagesOf(member, member),
    ...{ ddlpkg: null, Mempkgamt: inUnits(member.package.price, member) },
    ...{ UpgradationAmount: null, OriginalAmtUpgrade: null, UpgradeAmountWithoutCurrency: null },
    ddlPaymodeList: Object.entries(upgradePayments).map(([Value, words]) => ({ Value, Text: say(words, member) })),
    ddlPaymode: null,
    ...{ ManualDay: null, ManualMonth: null, ManualYear: null, ManualHours: null, ManualMinutes: null, ManualTimeZone: null },
    MemId: member.memberId,
    ...{ BankName: null, BranchName: null, ChequeNumber: null, ChequeDate: null },
    ...{ txtAccHolder: member.number, EwalletPassword: null, UniqueCode: null },
  };
}

type Sent = { [K in keyof ReturnType<typeof upgradeForm>]: unknown } & { ddlPaymode: Upgrade['paidBy'] };

const dueFor = (person: Member, price: number, { currency }: Member) => converted(price - person.package.price, currency);

/** Why an upgrade cannot be paid so; takes the money where it is there at once. */
function pay(sent: Sent, upgrade: Upgrade, world: World): Words | undefined {
  const { by: member, from, id, to } = upgrade;
  if (sent.ddlPaymode === 'Payments.CheckMoneyOrder' && !(sent.BankName && sent.BranchName && sent.ChequeNumber && sent.ChequeDate)) return phrases.noPayment;
  if (sent.ddlPaymode === 'Payments.EWallet') {
    return payFromWallet(world, sent.EwalletPassword, { member, amount: to.price - from.price, remark: `Upgrade ${id}` });
  }
  if (sent.ddlPaymode !== 'Payments.EPin') return undefined;
  const pin = world.pins.find((each) => each.code === sent.UniqueCode && ownerOf(each) === member && stateOf(each) === 'Active');
  if (!pin || pin.voucher.price < to.price - from.price) return phrases.wrongPin;
  pin.story.push({ what: 'Used', at: clock(), member, remark: `Upgrade ${id}` });
  return undefined;
}

/** The e-wallet and e-pins upgrade at once; all else waits until the company has seen the money. */
function requestUpgrade(sent: Sent, member: Member, world: World, proof?: string) {
  const refused = (words: Words) => verdict(0, say(words, member));
  const person = upgradable(member).find(({ memberId }) => memberId === Number(sent.MemId));
  const to = packages.find(({ id }) => String(id) === sent.ddlpkg);
  if (!person) return refused(phrases.noMember);
  if (!to || to.price <= person.package.price) return refused(phrases.noPackage);
  if (world.upgrades.some((upgrade) => upgrade.member === person && !upgrade.confirmed)) return refused(phrases.waits);
  if (sent.UpgradeAmountWithoutCurrency !== dueFor(person, to.price, member) / 100) return refused(phrases.noPayment);
  if (!(sent.ddlPaymode in upgradePayments)) return refused(phrases.noPayment);
  const at = clock();
  const upgrade: Upgrade = { id: world.upgrades.at(-1)!.id + 1, member: person, by: member, from: person.package, to, at, paidBy: sent.ddlPaymode, proof };
  const fault = pay(sent, upgrade, world);
  if (fault) return refused(fault);
  if (['Payments.EWallet', 'Payments.EPin'].includes(upgrade.paidBy)) {
    upgrade.confirmed = at;
    person.package = to;
  }
  world.upgrades.push(upgrade);
  return verdict(1);
}

const upgradeRow = ({ id, member: person, by, from, to, at, confirmed, proof }: Upgrade, member: Member) => ({
  UtId: id,
  OldPkg: from.name,
  NewPkg: to.name,
  UpgradeDate: dateText(at),
  ConfirmDate: dateText(confirmed) || '-',
  Status: say(confirmed ? phrases.confirmed : phrases.pending, member),
  UpgradeTO: person === member ? null : `${person.name} (${person.number})`,
  UpgradeBy: by === member ? null : `${by.name} (${by.number})`,
  PictureThumbnailUrl: proof ?? '-',
});

/** Higher packages, for the member and for others. */
export const upgrades = [
  get('/MyDetails/UpgradeTransaction', {}, (_, member, world) => {
    world.upgradeOf.delete(member);
    return envelope(upgradeForm(member, world));
  }),
  get('/MyDetails/SearchAutoCompleteForUpgrad', { term: '' }, ({ term }, member) => {
    const found = upgradable(member).filter(({ name, number, closed, confirmed }) => !closed && confirmed && `${number} ${name}`.toLowerCase().includes(term.trim().toLowerCase()));
    return envelope(found.slice(0, 10).map(({ memberId, name, number }) => ({ label: `${name} (${number})`, MJD_MemID: memberId })));
  }),
  get('/MyDetails/BindAllUpgradeDetails', { Id: '' }, ({ Id }, member, { upgradeOf }) => {
    const person = upgradable(member).find(({ memberId }) => String(memberId) === Id);
    if (!person) return { e: say(phrases.noMember, member), r: '' };
    upgradeOf.set(member, person);
    return envelope(packagesOf(person, member));
  }),
  get('/MyDetails/LoadUpgradeAmount', { pvCode: '', mempkgamt: '' }, ({ pvCode }, member, { upgradeOf }) => {
    const person = upgradeOf.get(member) ?? member;
    const chosen = packages.find(({ id }) => String(id) === pvCode);
    if (!chosen || chosen.price <= person.package.price) return { e: say(phrases.noPackage, member), r: '' };
    const due = dueFor(person, chosen.price, member) / 100;
    return envelope({
      UpgradationAmount: money(chosen.price - person.package.price, member.currency),
      OriginalAmtUpgrade: due,
      UpgradeAmountWithoutCurrency: due,
      ImageUrl: picture(chosen.name),
    });
  }),
  post('/MyDetails/UpgradeTransaction', { s: json(anything<Sent>()) }, ({ s }, member, world) => requestUpgrade(s, member, world)),
  post(
    'MyDetails/UpgradeTransactionWitReceipt',
    { 'Receipt': header, 'Content-Disposition': header, 'reqbody': json(anything<Sent>()), 'file': file },
    ({ reqbody, file }, member, world) => {
      const { fault, path } = keepFile(world.files, file, ['image/jpeg']);
      return fault ? verdict(0, fault) : requestUpgrade(reqbody, member, world, `/${path}`);
    },
  ),
  get('/MyDetails/UpgradeDetails', { startIndex: '', recordCount: '' }, ({ startIndex, recordCount }, member, world) => {
    const own = world.upgrades.filter((upgrade) => upgrade.by === member || upgrade.member === member).reverse();
    const first = Number(startIndex);
    return envelope({ rowTotal: own.length, dataTable: own.slice(first, first + Number(recordCount)).map((upgrade) => upgradeRow(upgrade, member)) });
  }),
  get('/MyDetails/UpgradePaymentProofImage', { UtId: '' }, ({ UtId }, _, world) => envelope(world.upgrades.find(({ id }) => String(id) === UtId)?.proof)),
  get('/Customers/GetUpgradeReciptPdf', { upgradetId: '' }, ({ upgradetId }) => envelopeText(document(`Upgrade receipt ${upgradetId}`))),
];
