import type { Choice, Place } from '../core/server/records/address-records';

type Flags<Name extends string> = Partial<Record<Name, boolean | null>>;
type Texts<Name extends string> = Partial<Record<Name, string | null>>;
type Ids<Name extends string> = Partial<Record<Name, number | string | null>>;

type RecordFlags = Flags<
  | 'SponsorEnabled' | 'AdjustedEnabled' | 'ShowAdjustedId' | 'PositionEnabled' | 'UsernamesEnabled' | 'AllowUsersToChangeUsernames'
  | 'IsQuillonUser' | 'IsTraderUser' | 'GenderEnabled' | 'DateOfBirthEnabled' | 'DateOfBirthRequired' | 'PhoneEnabled' | 'PhoneRequired'
  | 'FaxEnabled' | 'FaxRequired' | 'GstCodeEnabled' | 'CompanyEnabled' | 'CompanyRequired' | 'StreetAddressEnabled' | 'StreetAddressRequired'
  | 'StreetAddress2Enabled' | 'StreetAddress2Required' | 'ZipPostalCodeEnabled' | 'ZipPostalCodeRequired' | 'CountryEnabled' | 'CountryRequired'
  | 'StateProvinceEnabled' | 'StateProvinceRequired' | 'CityEnabled' | 'CityRequired' | 'MPD_ApplyPan' | 'MPD_Extra18' | 'OtpPhoneEnabled'
>;
type RecordTexts = Texts<
  | 'MJD_MemNo' | 'Username' | 'MPD_Name' | 'MPD_Title' | 'MPD_FirmType' | 'FirstName' | 'LastName' | 'Gender' | 'MJD_Introducer' | 'MJD_AdjustedTo'
  | 'MJD_LR' | 'ddlProduct' | 'paymodeDesc' | 'TraderCode' | 'ProfilePictureUrl' | 'Email' | 'Phone' | 'CountryCode' | 'Fax' | 'gstCode'
  | 'AfricanMusicians' | 'StreetAddress' | 'StreetAddress2' | 'ZipPostalCode' | 'City' | 'MPD_nomName' | 'MPD_nomRel' | 'nomDateOfBirth'
  | 'MPDAccountType' | 'AccountType' | 'MPD_PanCardNo' | 'MPD_AadhaarNo' | 'Company' | 'EnteredOTP'
>;
type RecordIds = Ids<
  | 'DateOfBirthDay' | 'DateOfBirthMonth' | 'DateOfBirthYear' | 'MJD_Amount' | 'MPMJD_Amount' | 'CountryCodeId' | 'CountryId' | 'StateProvinceId'
  | 'CityId' | 'Latitude' | 'Longitude' | 'nomDateOfBirthDay' | 'nomDateOfBirthMonth' | 'nomDateOfBirthYear'
>;

/** A member with what the form shows and needs. Goes back whole. */
export interface ProfileRecord extends RecordFlags, RecordTexts, RecordIds {
  Id?: number;
  AvailableCountries?: Choice[] | null;
  AvailableStates?: (Choice | Place)[] | null;
  customerSettings?: ProfileSettings | null;
  addressSettings?: Flags<'StreetAddress2ByGoogleMaps'> | null;
}

/** `Mem` shows a field of the nominee to members, `IsMProfile` makes it mandatory, `Editable` locks what is stored. */
export interface ProfileSettings
  extends Flags<
    | 'AllowFreeRegistration' | 'DateOfBirthRequired' | 'EmailEnabled' | 'EmailRequired' | 'StreetAddress2Enabled' | 'StreetAddress2Required'
    | 'KYCDocumentEnabled' | 'UniqueEmail' | 'UniquePancardNo' | 'UniqueAadhardNo'
    | `${'NomineeName' | 'NomineeDOB' | 'NomineeRelation' | 'BankAccountType'}${'Mem' | 'Editable' | 'IsMProfile'}`
  > {
  /** The titles in use. */
  CustomerTitle?: unknown;
  /** In years. */
  DateOfBirthMinimumAge?: number | null;
}

/** The profile comes in a list of one and goes back on its own. */
export interface ProfileReply {
  customerInfoModel?: ProfileRecord[];
}

export interface ProfileData {
  customerInfoModel: ProfileRecord;
}

export interface MemberKycDocument {
  KYCDocumentName: string;
  ImageURL?: string | null;
  Status: string;
  Remark: string | null;
}

/** A document type with what the member has filed for it. Goes back whole. */
export interface KycDocumentRecord
  extends Flags<'DocumentIdEnabled' | 'Image1Enabled' | 'ApplyValidity' | 'isSubmited'>,
    Texts<
      | 'StatusName' | 'StatusDateTime' | 'UploadedDate' | 'RejectionReason' | 'KYCDocNote' | 'DocumentId' | 'DocumentIdFormat' | 'documentId_Regex'
      | 'documentId_data_val_required' | 'documentId_data_val_minlength' | 'documentId_data_val_regex' | 'expirydate_data_val_required'
      | 'Image1Title' | 'Image2Title' | 'frontDocumentPictureUrl' | 'backDocumentPictureUrl' | 'ExpiryDate' | 'StatusOnUtc' | 'LastUpdatedOnUtc'
      | 'KYCDocDtlsMPD_AccNo' | 'KYCDocDtlsBankHolderName' | 'KYCDocDtlsMPD_AccType' | 'KYCDocDtlsMPD_IFSDCode' | 'KYCDocDtlsMPD_Bank'
      | 'KYCDocDtlsMPD_Branch' | 'KYCDocDtlsMPD_AVSNumber'
    >,
    Ids<'KYCDocDtlsMPD_AVStype'> {
  KycDocumentId: number;
  Name: string;
  Status: number;
  DocumentIdMaxLength?: number | null;
  DocumentIdMinLength?: number | null;
  /** 0 means none. */
  DocumentImage1PictureId?: number | null;
  DocumentImage2PictureId?: number | null;
  /** To choose from. */
  AccountType?: string[] | null;
}

export interface KycDocuments {
  kycDocumentList: KycDocumentRecord[] | null;
}

/** A stored picture of a document: its id, and its path below the site base. */
export interface KycPicture {
  cid: number;
  a: string;
}

export interface BankBranch {
  BankName: string;
  BranchName: string;
}
