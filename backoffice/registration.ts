/*
 * Takes a newcomer from an empty form to a place in the team. One model travels back and forth:
 * the form is handed out with sponsor and leg filled in, PaymentSetting checks the place halfway
 * and returns the model, and the final post checks everything and then calls `join`. Whether a
 * member or a guest registers decides which settings apply, and these switch single checks on or
 * off. Place, payment and person are checked before `join` changes members, profile, papers and
 * wallet, and `join` relies on those checks. Deviations in the model's shape are reported without
 * stopping the request.
 */
import { anything, json, open, refusal, text, type Refusal, type Visit } from './call.ts';
import { opensWallet, walletRefusals } from './wallet-payment.ts';
import { bankDetails, profileOf, type Filed, type Profile } from './world/areas/profile.ts';
import { company, currencies, money } from './world/company.ts';
import { packages, type Member } from './world/members.ts';
import { enrol, type Leg } from './world/newcomers.ts';
import { clock, type Moment } from './world/time.ts';
import { balanceOf, book } from './world/wallet.ts';
import type { World } from './world/world.ts';

/**
 * Joins the settings for guests and for members, all of them optional. One that is absent reads as
 * undefined and so counts as off, which is why `join` turns them into true or false for its reply.
 */
type Settings = Partial<World['newcomerSettings']['guests'] & World['newcomerSettings']['members']>;
/**
 * Derived from blankModel, so a field added there is known here at once. The two extra members are
 * not in blankModel and are therefore outside the order that checkRecord compares.
 */
type Model = typeof blankModel & { customerSettings: Settings; KYCDocumentNames?: unknown };
interface Envelope {
  registerModels: Model;
  memid: unknown;
}

/**
 * The value is null but the type is wider. With a plain null, the model derived from it could not
 * hold the text that the form fills in.
 */
const anyText = null as string | null;
const anyValue = null as string | number | null;

/** What the form knows nothing of; it comes back as it went. */
const untouched = {
  SignUpModelId: 0, StreetAddress: anyText, ZipPostalCode: anyText, Latitude: 0, Longitude: 0, Campaign: { Source: 'app', Waves: [3, 1, 2] },
};

/**
 * The order of the members matters, because checkRecord compares it with what comes back. The
 * object is built once on loading, so package prices are written in the first currency whoever
 * asks.
 */
const blankModel = {
  ...untouched,
  memid: anyText, IsContinue: false, IsShowReceipt: true, Company: anyText,
  JoiningDay: anyValue, JoiningMonth: anyValue, JoiningYear: anyValue, ddlMyHours: anyValue, ddlMyMinutes: anyValue, ddlTimeZone: anyText,
  MJD_Introducer: anyText, lblsponname: anyText, CompanyIdMemno: '', CompanyIdName: company.name, SponsorNameEnabled: false,
  MJD_AdjustedTo: anyText, lblAdjustedtoName: anyText, MJD_LR: anyText,
  PositionList: [{ Value: 'L', Text: 'Left' }, { Value: 'R', Text: 'Right' }],
  PackageList: packages.map(({ id, name, price }) => ({ Value: String(id), Text: `${name}, ${money(price, currencies[0])}` })),
  ddlProduct: anyText,
  PaymodeList: [
    { Value: 'Payments.CashOnDelivery', Text: 'Cash on delivery' },
    { Value: 'Payments.BankTransfer', Text: 'Bank transfer' },
    { Value: 'Payments.EWallet', Text: "Sponsor's e-wallet" },
    { Value: 'Payments.CheckMoneyOrder', Text: 'Cheque' },
  ],
  ddlPaymode: anyText, ImageURLPayment: anyText, txtAccHolder: anyText, txtPassword: anyText, txtUniqueCode: anyText,
  BankName: anyText, BranchName: anyText, ChequeDDNo: anyText, HChequeDDDate: anyText,
  MPD_Title: anyText, Gender: anyText, MPD_FirmType: anyText, MPD_FirmDetail: anyText, FirstName: anyText, LastName: anyText,
  DateOfBirthDay: anyText, DateOfBirthMonth: anyText, DateOfBirthYear: anyText,
  Email: anyText, EnterEmailOTP: anyText, CountryCode: anyText, CountryCodeId: anyValue, CountryId: anyValue,
  Phone: anyText, EnterSMSOTP: anyText, OTPFor: anyText,
  Username: anyText, MPD_ApplyPan: false, MPD_PanCardNo: anyText, MPD_Extra18: false, MPD_AadhaarNo: anyText, gstCode: anyText,
  MPD_nomName: anyText, nomDateOfBirthDay: anyValue, nomDateOfBirthMonth: anyValue, nomDateOfBirthYear: anyValue, MPD_nomRel: anyText,
  MPD_ChqPayTo: anyText, MPD_AccNo: anyText, MPD_Bank: anyText, MPD_Branch: anyText, MPD_BankAddress: anyText, MPD_IFSDCode: anyText,
  AvailableAccountTypes: ['Savings', 'Current', 'Other'].map((type) => ({ Value: type, Text: type })), MPDAccountType: anyText, AccountType: anyText,
  AVSFlag: anyText, AVSNumber: anyText,
  Password: anyText, ConfirmPassword: anyText, EwalletPassword: anyText, EpinPassword: anyText,
};

/**
 * Tidies what people type: " ab12 " finds AB12, provided that members' numbers are kept in
 * capitals. Null finds nobody.
 */
const numbered = (number: string | null, { members }: World) => members.find((member) => member.number === number?.trim().toUpperCase());

/** The name, or a sign in its place. */
const nameOf = (member: Member | undefined, unknown: string) => (!member ? unknown : member.closed ? '2' : member.name);

/**
 * The checks for uniqueness send this number as it is: 0 means that no member has the value yet.
 */
const count = (world: World, isSame: (member: Member) => boolean) => world.members.filter(isSame).length;

function checkRecord(model: Model, { report }: Visit): void {
  const names = Object.keys(blankModel);
  // Compares just as many names as blankModel has, so customerSettings and the documents may
  // follow behind them.
  if (Object.keys(model).slice(0, names.length).join() !== names.join()) report('the members of the registration have changed their order');
  for (const [name, value] of Object.entries(untouched)) {
    // Campaign is a nested object and comes back as a new one, so values are compared as JSON text
    // rather than by identity.
    if (JSON.stringify(model[name as keyof Model]) !== JSON.stringify(value)) report(`${name} did not come back as it was sent`);
  }
}

/** The day and time that a member gives for the joining, from a clock of twelve hours. */
function joinedAt({ JoiningDay, JoiningMonth, JoiningYear, ddlMyHours, ddlMyMinutes, ddlTimeZone }: Model): Moment {
  // The remainder turns 12 into 0 before the afternoon is added: 12 AM gives 0, 12 PM gives 12 and
  // 3 PM gives 15.
  const hours = (Number(ddlMyHours) % 12) + (ddlTimeZone === 'PM' ? 12 : 0);
  // Month comes before day here, as the text below needs them. Padding gives every part two
  // digits, so 7 minutes become "07".
  const [month, day, hour, minute] = [JoiningMonth, JoiningDay, hours, ddlMyMinutes].map((part) => String(part).padStart(2, '0'));
  return `${JoiningYear}-${month}-${day}T${hour}:${minute}:00`;
}

const settingsFor = (registrar: Member | undefined, { newcomerSettings }: World): Settings => newcomerSettings[registrar ? 'members' : 'guests'];

/**
 * Under free registration no method counts as chosen, even if the model names one. wrongPayment
 * then asks for nothing and `join` books nothing.
 */
const paysBy = (method: string, { ddlPaymode }: Model, { AllowFreeRegistration }: Settings) => !AllowFreeRegistration && ddlPaymode === method;

/**
 * A missing or unknown product falls back to the first package. The check of the balance and the
 * booking both use this function, so they work with the same price.
 */
const packageOf = ({ ddlProduct }: Model) => packages.find(({ id }) => String(id) === ddlProduct) ?? packages[0];

const refuse = (message: string) => refusal(400, message, '');

/** Why somebody cannot join there. */
function wrongPlace(model: Model, settings: Settings, world: World): Refusal | undefined {
  const sponsor = numbered(model.MJD_Introducer, world);
  if (!sponsor || sponsor.closed) return refuse('There is no such sponsor.');
  // A placement has to exist only where the settings let people choose one. Otherwise an unknown
  // placement passes, and `join` uses the sponsor instead.
  return settings.AdjustedEnabled && !numbered(model.MJD_AdjustedTo, world) ? refuse('There is no such placement.') : undefined;
}

function wrongPayment(model: Model, settings: Settings, world: World): Refusal | undefined {
  // The proof must be a path such as uploads/12/ followed by a name. A missing one is read as
  // empty text and fails the pattern.
  if (paysBy('Payments.BankTransfer', model, settings) && !/^uploads\/\d+\//.test(model.ImageURLPayment ?? '')) {
    return refuse('The payment proof is missing.');
  }
  if (!paysBy('Payments.EWallet', model, settings)) return undefined;
  // The wallet is that of whoever txtAccHolder names, which need not be the sponsor or the member
  // who registers.
  const payer = numbered(model.txtAccHolder, world);
  // An unknown payer and a wrong password get the same answer, tied to the password's field.
  if (!payer || !opensWallet(model.txtPassword, payer)) return refusal(400, walletRefusals.password.en, 'txtPassword');
  // A balance that equals the price is enough; just a smaller one is refused.
  return balanceOf(payer, world.wallet) < packageOf(model).price ? refuse(walletRefusals.tooLittle.en) : undefined;
}

/** The codes stay good for another try. */
function wrongPerson(model: Model, settings: Settings, { codes, members }: World): Refusal | undefined {
  const { Email, Phone, EnterEmailOTP, EnterSMSOTP, Username } = model;
  // A username is optional, so an empty one is not compared. The comparison is exact, including
  // capitals.
  if (Username && members.some(({ username }) => username === Username)) return refuse('This username is taken.');
  // Missing values become empty text, so a code that was never entered is tested like a wrong one.
  const isRight = (to: string | null, code: string | null) => codes.isRight('registration', to ?? '', code ?? '');
  if (settings.enableOTPForRegistrationEmail && !isRight(Email, EnterEmailOTP)) return refuse('The code for the email address is wrong.');
  return settings.enableOTPForRegistrationSMS && !isRight(Phone, EnterSMSOTP) ? refuse('The code for the phone is wrong.') : undefined;
}

const registrationQuery = {
  id: '', signUpModelId: '', adjustedToId: '', adjustedToMemNo: '', adjustedToMemName: '', memPosition: '',
  EpinSrNo: '', EpinUniqueCode: '', Amount: '',
};

export const registration = [
  /** Members sponsor the newcomer themselves, unless they came from an empty place below somebody else. */
  open.get('/Customers/Registration', registrationQuery, ({ id, adjustedToMemNo, adjustedToMemName, memPosition }, member, world) => {
    // The id in the link is the member's memberId, not the number shown to people. When nobody
    // matches, the sponsor's fields stay null.
    const sponsor = world.members.find(({ memberId }) => String(memberId) === id);
    // Copies blankModel, so one visitor's sponsor never shows up in the next form. Without a
    // place, MJD_AdjustedTo becomes the text 'null', not the value. `numbered` looks for it as
    // "NULL", so it does not stand for a member and `join` falls back to the sponsor.
    const model = {
      ...blankModel,
      CompanyIdMemno: world.members[0].number,
      MJD_Introducer: sponsor?.number ?? null,
      lblsponname: sponsor?.name ?? null,
      SponsorNameEnabled: !!member,
      // A place among those whom somebody sponsors names the leg alone.
      MJD_AdjustedTo: adjustedToMemNo || (memPosition && sponsor?.number) || 'null',
      lblAdjustedtoName: adjustedToMemName || (memPosition && sponsor?.name) || null,
      MJD_LR: memPosition || null,
      customerSettings: settingsFor(member, world),
    };
    return { registerModels: [model], memid: member?.memberId ?? 0 };
  }),

  open.get('/Customers/BindSponsorName', { memno: '' }, ({ memno }, _, world) => nameOf(numbered(memno, world), '1')),
  open.get('/Customers/BindAdjustedName', { memno: '' }, ({ memno }, _, world) => nameOf(numbered(memno, world), '-1')),

  open.get('/Customers/checkUniqueEmail', { Email: '' }, ({ Email }, _, world) => count(world, ({ email }) => email === Email.toLowerCase())),
  open.get('/Customers/checkUniquePanCard', { panCardNo: '' }, ({ panCardNo }, _, world) => count(world, ({ pan }) => pan === panCardNo)),
  open.get('/Customers/checkUniqueAadhar', { aadharCardNo: '' }, ({ aadharCardNo }, _, world) =>
    count(world, ({ aadhaar }) => !!aadhaar && aadhaar === aadharCardNo),
  ),

  /** Gives the date back in numbers. */
  open.post('/Customers/PaymentSetting', anything<Envelope>(), ({ registerModels: model, memid }, registrar, world, visit) => {
    checkRecord(model, visit);
    if (!model.IsContinue) visit.report('IsContinue should be true');
    // Null is kept, because Number(null) would give 0 and turn an unanswered field into a real
    // value.
    const number = (part: string | number | null) => (part === null ? null : Number(part));
    const { JoiningDay, JoiningMonth, JoiningYear, ddlMyHours, ddlMyMinutes } = model;
    const date = { JoiningDay, JoiningMonth, JoiningYear, ddlMyHours, ddlMyMinutes };
    const numbers = Object.fromEntries(Object.entries(date).map(([name, part]) => [name, number(part)]));
    // The place is checked first, and the model goes back only if nothing is refused. The five
    // converted parts overwrite their originals; everything else returns as it came.
    return wrongPlace(model, settingsFor(registrar, world), world) ?? { registerModels: [{ ...model, ...numbers }], memid };
  }),

  open.post('/Customers/Registration', { s: json(anything<Model>()), c: text }, ({ s: model, c }, registrar, world, visit) => {
    checkRecord(model, visit);
    const noDocument = { DocumentName: '', ImageURL: '', MemberId: '', MineType: '' };
    if (JSON.stringify(model.KYCDocumentNames) !== JSON.stringify([noDocument])) visit.report('there should be one empty document');
    if (c !== '0' || model.IsContinue) visit.report('this is no registration that can be finished');
    if (registrar && model.memid !== String(registrar.memberId)) visit.report('memid should name the member who registers somebody');
    const settings = settingsFor(registrar, world);
    // The first refusal wins and later checks do not run, so a wallet password is not tried for a
    // place that does not exist.
    const refused = wrongPlace(model, settings, world) ?? wrongPayment(model, settings, world) ?? wrongPerson(model, settings, world);
    // `join` runs only when all three checks found nothing, since ?? does not evaluate its right
    // side after a refusal.
    return refused ?? { registerResultModels: [join(model, settings, world)] };
  }),
];

/**
 * Joins the parts in the order given, so callers pass the year first. Single digits are padded, 4
 * to "04".
 */
const dayOf = (...parts: (string | number | null)[]) => parts.map((part) => String(part).padStart(2, '0')).join('-');

/** What a newcomer has told of a person; the rest is as likely as anybody's. */
function personOf(model: Model, settings: Settings): Partial<Profile> {
  // Gender and birth are added only when given, so Object.assign in `join` keeps what the profile
  // already has. The other three are always present and always overwrite: even an undefined
  // nominee replaces an existing one.
  const { Gender, DateOfBirthYear, DateOfBirthMonth, DateOfBirthDay, MPD_nomName, MPD_nomRel, nomDateOfBirthYear, nomDateOfBirthMonth, nomDateOfBirthDay } = model;
  return {
    ...(Gender && { gender: Gender as Profile['gender'] }),
    ...(DateOfBirthYear && { born: dayOf(DateOfBirthYear, DateOfBirthMonth, DateOfBirthDay) }),
    gst: model.gstCode ?? '',
    paidBy: settings.AllowFreeRegistration ? '' : (model.ddlPaymode ?? ''),
    nominee: MPD_nomName
      ? { name: MPD_nomName, relation: MPD_nomRel ?? '', born: nomDateOfBirthYear ? dayOf(nomDateOfBirthYear, nomDateOfBirthMonth, nomDateOfBirthDay) : '' }
      : undefined,
  };
}

/**
 * For the account type 'Other' the text typed beside it is used. Missing values become empty text.
 */
const bankOf = (model: Model): Filed['bank'] => ({
  account: model.MPD_AccNo ?? '',
  holder: model.MPD_ChqPayTo ?? '',
  type: (model.MPDAccountType === 'Other' ? model.AccountType : model.MPDAccountType) ?? '',
  ifsc: model.MPD_IFSDCode ?? '',
  bank: model.MPD_Bank ?? '',
  branch: model.MPD_Branch ?? '',
  proof: model.AVSFlag ?? '',
  proofNumber: model.AVSNumber ?? '',
});

/**
 * Expects a model that wrongPlace, wrongPayment and wrongPerson have let through and does not
 * check again. Enrolling comes before profile, papers and booking, because all three need the new
 * member.
 */
function join(model: Model, settings: Settings, world: World) {
  const { Email, Phone, EnterEmailOTP, EnterSMSOTP, Username } = model;
  // The cast holds because wrongPlace has refused models whose sponsor is unknown or closed.
  const sponsor = numbered(model.MJD_Introducer, world) as Member;
  // The results are not looked at: wrongPerson has already tested the codes that the settings
  // require.
  world.codes.check('registration', Email ?? '', EnterEmailOTP ?? '');
  world.codes.check('registration', Phone ?? '', EnterSMSOTP ?? '');
  const above = numbered(model.MJD_AdjustedTo, world) ?? sponsor;
  // Every value other than 'R', null included, means the left leg.
  const leg: Leg = model.MJD_LR === 'R' ? 'right' : 'left';
  const bought = packageOf(model);
  // False when the wallet is not the method; otherwise a member, since wrongPayment has refused
  // unknown payers. Both the confirmation and the booking below hang on it.
  const payer = paysBy('Payments.EWallet', model, settings) && numbered(model.txtAccHolder, world);
  // Payment from a wallet confirms the newcomer at once; with any other method `confirmed` stays
  // undefined. The country is the sponsor's, not the one in the form. If the password is null, the
  // codes issue one for signing in, and it has to be changed.
  const newcomer = {
    name: model.MPD_Title === 'M/s' ? (model.MPD_FirmDetail ?? '') : `${model.FirstName} ${model.LastName}`,
    email: (Email ?? '').toLowerCase(),
    mobile: `${model.CountryCode ?? ''} ${Phone ?? ''}`.trim(),
    city: '',
    country: sponsor.country,
    username: Username ?? undefined,
    password: model.Password ?? world.codes.issue('sign-in', Email ?? ''),
    mustChangePassword: !model.Password,
    walletPassword: model.EwalletPassword ?? undefined,
    pinPassword: model.EpinPassword ?? undefined,
    pan: model.MPD_PanCardNo ?? undefined,
    aadhaar: model.MPD_AadhaarNo ?? undefined,
    joined: settings.ManualDateEnabled ? joinedAt(model) : clock(),
    package: bought,
    confirmed: payer ? clock() : undefined,
  };
  // The reply further down reads the placement from member.parent rather than from `above`, so it
  // names the place that the newcomer really has.
  const member = enrol(world.members, newcomer, sponsor, above, leg);
  // Changes the profile object in place, so just the fields that personOf returns are replaced.
  Object.assign(profileOf(member, world), personOf(model, settings));
  // Otherwise whoever has paid would have shown all papers.
  world.documents.set(member, model.MPD_AccNo ? { [bankDetails]: { number: '', bank: bankOf(model), status: 'Pending', at: clock() } } : {});
  // The price is booked as a negative amount on the payer, not on the newcomer. The remark needs
  // the newcomer's number, which is known only after enrolling.
  if (payer) book(world.wallet, { member: payer, amount: -bought.price, remark: `${bought.name} for ${member.number}` });
  return {
    MemberName: member.name,
    MemberId: member.number,
    Username: member.username ?? member.number,
    UsernamesEnabled: !!settings.UsernamesEnabled,
    UsernamesasMembernoEnabled: !!settings.UsernamesasMembernumberEnabled,
    Sponsor: `${sponsor.name} (${sponsor.number})`,
    SponsorEnabled: !!settings.SponsorEnabled,
    Adjusted: `${member.parent!.name} (${member.parent!.number})`,
    AdjustedEnabled: !!settings.AdjustedEnabled,
    Position: leg === 'left' ? 'Left' : 'Right',
    PositionEnabled: !!settings.PositionEnabled,
    LoginPassword: member.password,
  };
}
