import { MAX_LENGTH, metadata, REQUIRED, required, type SchemaPathTree, validate } from '@angular/forms/signals';
import { firstText } from '../core/server/reply';
import { RequestStatus } from '../core/state/enums';
import type { KycDocumentRecord } from './profile-types';

/** Front and back, with the names under which a record keeps their pictures. */
export const sides = [
  { number: 1, id: 'DocumentImage1PictureId', address: 'frontDocumentPictureUrl', title: 'Image1Title' },
  { number: 2, id: 'DocumentImage2PictureId', address: 'backDocumentPictureUrl', title: 'Image2Title' },
] as const;

export type Side = (typeof sides)[number];

/** What the member files; the names are those of the record. */
const texts = {
  DocumentId: '',
  ExpiryDate: '',
  frontDocumentPictureUrl: '',
  backDocumentPictureUrl: '',
  KYCDocDtlsMPD_AccNo: '',
  KYCDocDtlsBankHolderName: '',
  KYCDocDtlsMPD_AccType: '',
  KYCDocDtlsMPD_IFSDCode: '',
  KYCDocDtlsMPD_Bank: '',
  KYCDocDtlsMPD_Branch: '',
  KYCDocDtlsMPD_AVStype: '',
  KYCDocDtlsMPD_AVSNumber: '',
};

export type KycEntries = typeof texts & Record<Side['id'], number>;

/** The bank details have fields of their own in place of a number and pictures. */
export const isBank = ({ KycDocumentId }: KycDocumentRecord): boolean => Number(KycDocumentId) === 4;
export const isComplete = ({ Status }: KycDocumentRecord): boolean => Number(Status) === RequestStatus.Complete;
export const hasNumber = (document: KycDocumentRecord): boolean => !!document.DocumentIdEnabled && !isBank(document);
export const hasPictures = (document: KycDocumentRecord): boolean => !!document.Image1Enabled && !isBank(document);

/** The account type that shows is the one that counts, though nobody has chosen it. */
export function entriesOf(document: KycDocumentRecord): KycEntries {
  const entries = Object.fromEntries(Object.keys(texts).map((name) => [name, firstText(document[name as keyof typeof texts])])) as typeof texts;
  return {
    ...entries,
    KYCDocDtlsMPD_AccType: entries.KYCDocDtlsMPD_AccType || (document.AccountType?.[0] ?? ''),
    DocumentImage1PictureId: document.DocumentImage1PictureId ?? 0,
    DocumentImage2PictureId: document.DocumentImage2PictureId ?? 0,
  };
}

const halfDay = 43_200_000;

/**
 * The server writes its dates in milliseconds and reads other forms: a day for the expiry, else the moment. The day is the one whose
 * midnight is told, by whatever clock of the server's, or whose noon is told by world time. The member's clock does not move it.
 */
export function withReadableDates(document: KycDocumentRecord): KycDocumentRecord {
  const read = (text: string | null | undefined, write: (date: Date) => string) => {
    const [, milliseconds] = /^\/Date\((-?\d+)/.exec(text ?? '') ?? [];
    return milliseconds ? write(new Date(Number(milliseconds))) : text;
  };
  return {
    ...document,
    ExpiryDate: read(document.ExpiryDate, (date) => {
      const day = new Date(date.getTime() + halfDay - 1);
      return [day.getUTCMonth() + 1, day.getUTCDate(), day.getUTCFullYear()].join('/');
    }),
    StatusOnUtc: read(document.StatusOnUtc, (date) => date.toISOString()),
    LastUpdatedOnUtc: read(document.LastUpdatedOnUtc, (date) => date.toISOString()),
  };
}

/** A document without a number is taken as it is, and nobody asks for the back of one. */
export function kycRules(path: SchemaPathTree<KycEntries>, document: () => KycDocumentRecord): void {
  const needsNumber = () => hasNumber(document());
  const needsPicture = () => needsNumber() && hasPictures(document());
  const needsBank = () => isBank(document());
  const told = (name: 'required' | 'minlength' | 'regex') => document()[`documentId_data_val_${name}`] ?? '';

  required(path.DocumentId, { when: needsNumber, message: () => told('required') });
  validate(path.DocumentId, ({ value }) => {
    if (!needsNumber() || !value()) return undefined;
    if (value().length < (document().DocumentIdMinLength ?? 0)) return { kind: 'short', message: told('minlength') };
    return matches(value(), document().documentId_Regex) ? undefined : { kind: 'form', message: told('regex') };
  });
  required(path.ExpiryDate, { when: () => needsPicture() && !!document().ApplyValidity, message: () => document().expirydate_data_val_required ?? '' });
  validate(path.DocumentImage1PictureId, ({ value }) => (needsPicture() && value() <= 0 ? { kind: 'required', message: 'Image.required' } : undefined));

  required(path.KYCDocDtlsMPD_AccNo, { when: needsBank, message: 'account.fields.bankaccountnumber.required' });
  required(path.KYCDocDtlsBankHolderName, { when: needsBank, message: 'account.fields.kycdocdtlsbankholdername.required' });
  required(path.KYCDocDtlsMPD_IFSDCode, { when: needsBank, message: 'account.fields.bankifsccode.required' });
  required(path.KYCDocDtlsMPD_Bank, { when: needsBank, message: 'account.fields.bankname.required' });

  // Their stars promise more than is checked
  metadata(path.KYCDocDtlsMPD_AVStype, REQUIRED, () => true);
  metadata(path.KYCDocDtlsMPD_AVSNumber, REQUIRED, () => true);

  // These stop the typing alone: a record may have more
  const limited = [path.DocumentId, path.KYCDocDtlsMPD_AccNo, path.KYCDocDtlsBankHolderName, path.KYCDocDtlsMPD_IFSDCode, path.KYCDocDtlsMPD_Bank];
  for (const field of limited) metadata(field, MAX_LENGTH, () => document().DocumentIdMaxLength || undefined);
  metadata(path.KYCDocDtlsMPD_AVSNumber, MAX_LENGTH, () => 16);
}

/** A form that cannot be read is none. */
function matches(text: string, form: string | null | undefined): boolean {
  try {
    return !form || new RegExp(form).test(text);
  } catch {
    return true;
  }
}
