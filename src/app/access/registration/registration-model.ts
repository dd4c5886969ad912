import type { ChosenFile } from '../../core/device/chosen-file';
import { isEmptyOrNull } from '../../core/forms/value-tests';
import { PaymentMethods } from '../../core/server/app-constants';
import type { Choice } from '../../core/server/records/address-records';

/** What a field holds, as the server or the newcomer wrote it. */
export type Entry = string | number | boolean | null | undefined;

export type EntryName =
  | 'JoiningDay' | 'JoiningMonth' | 'JoiningYear' | 'ddlMyHours' | 'ddlMyMinutes' | 'ddlTimeZone'
  | 'MJD_Introducer' | 'lblsponname' | 'CompanyIdMemno' | 'CompanyIdName' | 'isSponser' | 'Newlblsponname' | 'NewMJD_Introducer'
  | 'MJD_AdjustedTo' | 'lblAdjustedtoName' | 'MJD_LR' | 'SponsorNameEnabled'
  | 'ddlProduct' | 'ddlPaymode' | 'ImageURLPayment' | 'IsContinue'
  | 'txtAccHolder' | 'txtPassword' | 'txtUniqueCode' | 'BankName' | 'BranchName' | 'ChequeDDNo' | 'HChequeDDDate'
  | 'MPD_Title' | 'Gender' | 'MPD_FirmType' | 'MPD_FirmDetail' | 'FirstName' | 'LastName'
  | 'DateOfBirthDay' | 'DateOfBirthMonth' | 'DateOfBirthYear'
  | 'Email' | 'EnterEmailOTP' | 'Phone' | 'EnterSMSOTP' | 'OTPFor' | 'CountryCode' | 'CountryCodeId' | 'CountryId' | 'Fax' | 'Username'
  | 'MPD_ApplyPan' | 'MPD_PanCardNo' | 'MPD_Extra18' | 'MPD_AadhaarNo' | 'gstCode'
  | 'MPD_nomName' | 'MPD_nomRel' | 'nomDateOfBirthDay' | 'nomDateOfBirthMonth' | 'nomDateOfBirthYear'
  | 'MPD_ChqPayTo' | 'MPD_AccNo' | 'MPD_Bank' | 'MPD_Branch' | 'MPD_BankAddress' | 'MPDAccountType' | 'AccountType' | 'MPD_IFSDCode'
  | 'AVSFlag' | 'AVSNumber'
  | 'Password' | 'ConfirmPassword' | 'EwalletPassword' | 'EpinPassword'
  | 'Company' | 'IsShowReceipt' | 'memid';

/** The server's record of a newcomer. It goes back whole: what the app does not know of it stays as it came. */
export type RegistrationModel = Partial<Record<EntryName, Entry>> & {
  PackageList?: Choice[] | null;
  PaymodeList?: Choice[] | null;
  PositionList?: Choice[] | null;
  AvailableAccountTypes?: Choice[] | null;
  customerSettings?: CustomerSettings | null;
  KYCDocumentNames?: object[];
};

export type Switch =
  | 'ManualDateEnabled' | 'SponsorEnabled' | 'IDoNotHaveSponsorEnabled' | 'AdjustedEnabled' | 'PositionEnabled' | 'AllowFreeRegistration'
  | 'CustomerTitle' | 'GenderEnabled' | 'DateOfBirthEnabled' | 'DateOfBirthRequired'
  | 'EmailEnabled' | 'EmailRequired' | 'UniqueEmail' | 'enableOTPForRegistrationEmail'
  | 'PhoneEnabled' | 'PhoneRequired' | 'CountryEnabled' | 'enableOTPForRegistrationSMS' | 'FaxEnabled' | 'FaxRequired'
  | 'UsernamesasMembernumberEnabled' | 'UsernamesEnabled' | 'UsernamesEnabledInSignUp'
  | 'PancardEnabled' | 'ApplyPancardEnabled' | 'panrequired' | 'UniquePancardNo'
  | 'enableAadharCard' | 'ApplyAadharCard' | 'adharrequired' | 'UniqueAadhardNo' | 'enableGSTCodeonRegistration' | 'gstrequired'
  | 'CompanyEnabled' | 'CompanyRequired'
  | 'NomineeNameReg' | 'NomineeNameIsMProfile' | 'NomineeDOBReg' | 'NomineeDOBIsMProfile' | 'NomineeRelationReg' | 'NomineeRelationIsMProfile'
  | 'BankAccountHolderNameReg' | 'BankAccountHolderNameIsMProfile' | 'BankAccountNumberReg' | 'BankAccountNumberIsMProfile'
  | 'BankNameReg' | 'BankNameIsMProfile' | 'BankBranchNameReg' | 'BankBranchNameIsMProfile' | 'BankAddressReg' | 'BankAddressIsMProfile'
  | 'BankAccountTypeReg' | 'BankAccountTypeIsMProfile' | 'BankIFSCCodeReg' | 'BankIFSCCodeIsMProfile'
  | 'RegistrationPasswordEnabled' | 'EwalletPasswordEnabled' | 'EPinPasswordEnabled' | 'AcceptPrivacyPolicyEnabled';

/** How the server steers the form: which fields there are, and which must be filled. */
export type CustomerSettings = Partial<Record<Switch, boolean | null>> & {
  DateOfBirthMinimumAge?: number | null;
  PasswordMinLength?: number | null;
  PrivacyUrl?: string | null;
  TermsUrl?: string | null;
};

/** The numbers by which sections are known; the plan is open or closed on its own. */
export enum Section {
  None = -1,
  ManualDate = 0,
  Registration = 1,
  Plan = 2,
  Payment = 3,
  Personal = 4,
  Company = 6,
  Passwords = 8,
  Nominee = 9,
  Bank = 10,
}

/** How far a one-time code has come. */
export interface CodeState {
  isOTPReceivedInProgress: boolean;
  /** It was sent: it can be entered. */
  isOTPReceived: boolean;
  /** It was entered. Whether it is right, the server says in the end. */
  otpVerified: boolean;
  otpRequired: boolean;
}

const noCode: CodeState = { isOTPReceivedInProgress: false, isOTPReceived: false, otpVerified: false, otpRequired: false };

/** What the page knows of a newcomer besides the server's record. */
export const newPage = {
  dateOfBirthDate: '',
  nomineeDateOfBirthDate: '',
  isCountryCodeSelected: false,
  /** The newcomer has said that there is no sponsor. */
  isDisabledSponserName: false,
  /** The picture that proves the payment; it counts once the server has accepted it. */
  proof: null as ChosenFile | null,
  isfileUploaded: false,
  emailCode: noCode,
  smsCode: noCode,
  /** The second step shows. */
  showPaymentInfoCard: false,
  /** It has shown before: what was filled in there stays. */
  wasConfirmed: false,
  expandContentIndex: Section.Registration,
  expandPackageInfo: true,
  validSponsorId: false,
  sponsorInvalidError: '',
  validAdjustedToId: false,
  adjustedToInvalidError: '',
  isSelctAccountTypeOther: false,
  isPrivacyAccepted: false,
};

export type PageState = typeof newPage;

/** All that the form consists of. */
export interface Registration {
  model: RegistrationModel;
  settings: CustomerSettings;
  page: PageState;
}

/** Stricter than `isEmptyOrNull`: a text "null" is missing too. */
export const checkForRequiredValidation = (value: unknown): boolean => !isEmptyOrNull(value) && value !== 'null';

/** Companies have no gender and no birthday. */
export const isFirm = ({ MPD_Title }: RegistrationModel): boolean => MPD_Title === 'M/s';

/** The newcomer's record as it first shows. A sponsor who is known already can pay with the e-wallet, too. */
export function loadedModel(received: RegistrationModel): RegistrationModel {
  const settings = received.customerSettings ?? {};
  const { MJD_AdjustedTo, lblsponname, MJD_Introducer, txtAccHolder, SponsorNameEnabled, PackageList, PaymodeList } = received;
  return {
    ...received,
    ...(MJD_AdjustedTo === 'null' && { MJD_AdjustedTo: null }),
    customerSettings: SponsorNameEnabled === true ? { ...settings, SponsorEnabled: true } : settings,
    ddlTimeZone: 'AM',
    ...(!settings.AllowFreeRegistration && PackageList?.length && { ddlProduct: PackageList[0].Value }),
    ...(PaymodeList?.length && { ddlPaymode: PaymodeList[0].Value }),
    ...(isEmptyOrNull(txtAccHolder) && !isEmptyOrNull(MJD_Introducer) && { txtAccHolder: MJD_Introducer }),
    Newlblsponname: lblsponname,
    NewMJD_Introducer: MJD_Introducer,
  };
}

/** The page when a record has been loaded: nothing of the newcomer before stays. */
export function loadedPage({ PositionList, MJD_AdjustedTo, MJD_LR }: RegistrationModel, isMember: boolean): PageState {
  const isPlaced = !!PositionList?.length && MJD_AdjustedTo != null && MJD_LR != null && MJD_LR !== '';
  return { ...newPage, validSponsorId: isMember, validAdjustedToId: isPlaced };
}

/** What the second step begins with. */
const startingValues: RegistrationModel = { AVSFlag: '1', Gender: 'M', MPD_Title: 'Mr' };

const dateParts = ['JoiningDay', 'JoiningMonth', 'JoiningYear', 'ddlMyHours', 'ddlMyMinutes'] as const;

/** The record as it comes back from the first step. Its date may have turned into numbers, which the choices do not know. */
export function confirmedModel(received: RegistrationModel, isFirst: boolean): RegistrationModel {
  const filled = dateParts.filter((name) => received[name] != null && received[name] !== '');
  return {
    ...received,
    ...Object.fromEntries(filled.map((name) => [name, String(received[name])])),
    ...(isFirst && startingValues),
    ...(received.PaymodeList?.[0]?.Value !== PaymentMethods.EPin && { txtUniqueCode: '' }),
  };
}

const genders: Record<string, string> = { 'Mr': 'M', 'Dr': 'M', 'Mrs': 'F', 'Ms': 'F' };

/** What a new title brings with it. */
export const titleChange = ({ MPD_Title }: RegistrationModel): RegistrationModel => ({
  MPD_FirmType: 'Proprietor',
  Gender: genders[String(MPD_Title)] ?? 'Other',
});

/** The newcomer's own account is the usual one for payouts. */
export function getFullName({ FirstName, LastName }: RegistrationModel): RegistrationModel {
  const names = [FirstName, LastName].filter((name) => name != null);
  return names.length ? { MPD_ChqPayTo: names.join(' ') } : {};
}

export type PayMode = 'Cheque' | 'EWallet' | 'EPin' | 'Paytm' | 'COD' | '';

const payModes: Record<string, PayMode> = {
  [PaymentMethods.ChequeOrder]: 'Cheque',
  [PaymentMethods.EWallet]: 'EWallet',
  [PaymentMethods.EPin]: 'EPin',
  [PaymentMethods.Paytm]: 'Paytm',
};

/** Which payment details there are; none when joining is free. */
export const selectedPayMode = ({ model, settings }: Registration): PayMode =>
  settings.AllowFreeRegistration ? '' : (payModes[String(model.ddlPaymode)] ?? 'COD');

export const isBankTransfer = ({ model, settings }: Registration): boolean =>
  !settings.AllowFreeRegistration && model.ddlPaymode === PaymentMethods.BankTransfer;
