import type { RecordRow } from '../core/widgets/record-card';
import type { ProfileRecord } from './profile-types';

const genders: Partial<Record<string, string>> = {
  M: 'Account.Fields.Gender.Male',
  F: 'Account.Fields.Gender.Female',
  Transgender: 'Admin.Customers.Customers.Fields.Gender.Other',
};

const hasTitle = ({ customerSettings }: ProfileRecord) => customerSettings?.CustomerTitle;
export const isFirm = (record: ProfileRecord): boolean => record.MPD_Title === 'M/s' && !!hasTitle(record);
const isPerson = (record: ProfileRecord) => !isFirm(record);
const isFree = ({ customerSettings }: ProfileRecord) => customerSettings?.AllowFreeRegistration;
const hasPaid = (record: ProfileRecord) => record.IsQuillonUser && (!isFree(record) || record.MJD_Amount != null);

/** The birth date as the server writes it, without leading zeros. */
export const birthDateOf = ({ DateOfBirthDay, DateOfBirthMonth, DateOfBirthYear }: ProfileRecord): string =>
  DateOfBirthDay == null ? '' : [DateOfBirthDay, DateOfBirthMonth, DateOfBirthYear].join('/');

/** What a member cannot change. */
export const profileRows = (textOf: (key: string) => string): Record<'sponsor' | 'personal' | 'nominee', RecordRow<ProfileRecord>[]> => ({
  sponsor: [
    { label: 'Account.Fields.MJD_Introducer', text: 'MJD_Introducer', when: ({ SponsorEnabled }) => SponsorEnabled },
    { label: 'Account.Fields.MJD_AdjustedTo', text: 'MJD_AdjustedTo', when: ({ AdjustedEnabled, ShowAdjustedId }) => AdjustedEnabled && ShowAdjustedId },
    { label: 'Account.Fields.MJD_LR', text: 'MJD_LR', when: ({ PositionEnabled }) => PositionEnabled },
    { label: 'Registration.info.Packagename', text: 'ddlProduct', when: (record) => !isFree(record) },
  ],
  personal: [
    {
      label: 'Account.Fields.Username',
      text: 'Username',
      when: ({ AllowUsersToChangeUsernames, IsQuillonUser }) => !AllowUsersToChangeUsernames && IsQuillonUser,
    },
    { label: 'Account.Fields.MJD_MemNo', text: 'MJD_MemNo', when: ({ IsQuillonUser }) => IsQuillonUser },
    { label: 'Account.Fields.CompanyName', text: 'MPD_Name', when: (record) => record.IsQuillonUser && isPerson(record) },
    { label: 'Account.Fields.paymodeDesc', text: 'paymodeDesc', when: hasPaid },
    { label: 'Account.Fields.MJD_Amount', text: 'MPMJD_Amount', when: hasPaid },
    { label: 'Account.Fields.TraderCode', text: 'TraderCode', when: ({ IsTraderUser }) => IsTraderUser },
    { label: 'Account.Fields.Title', text: 'MPD_Title', when: hasTitle },
    { label: 'Account.Fields.CompanyType', text: 'MPD_FirmType', when: isFirm },
    { label: 'Account.Fields.CompanyName', text: 'MPD_Name', when: isFirm },
    { label: 'Account.Fields.FirstName', text: 'FirstName', when: isPerson },
    { label: 'Account.Fields.LastName', text: 'LastName', when: isPerson },
    {
      label: 'Account.Fields.Gender',
      text: ({ Gender }) => textOf(genders[Gender ?? ''] ?? ''),
      when: (record) => record.GenderEnabled && isPerson(record),
      star: () => true,
    },
    ...['Account.Fields.DateOfBirth', 'Account.Fields.dateofEstablishment'].map((label, at) => ({
      label,
      text: birthDateOf,
      when: (record: ProfileRecord) => record.DateOfBirthEnabled && isFirm(record) === !!at,
      star: ({ customerSettings }: ProfileRecord) => customerSettings?.DateOfBirthRequired,
    })),
  ],
  nominee: [
    {
      label: 'Account.Fields.MPD_nomName',
      text: 'MPD_nomName',
      when: ({ customerSettings: set, MPD_nomName }) => set?.NomineeNameMem && set.NomineeNameEditable && MPD_nomName,
    },
    {
      label: 'Account.Fields.nomineeDateOfBirth',
      text: 'nomDateOfBirth',
      when: ({ customerSettings: set, nomDateOfBirth }) => set?.NomineeDOBMem && set.NomineeDOBEditable && nomDateOfBirth,
    },
    {
      label: 'Account.Fields.MPD_nomRel',
      text: 'MPD_nomRel',
      when: ({ customerSettings: set, MPD_nomRel }) => set?.NomineeRelationMem && set.NomineeRelationEditable && MPD_nomRel,
    },
  ],
});
