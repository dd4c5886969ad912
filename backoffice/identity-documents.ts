/*
 * Serves a member's identity documents in two forms: the CustomerKyc routes exchange full records
 * with texts, input rules and pictures, while the Customers routes tell of the same documents by
 * name and one picture. Both work on the entries that documentsOf gives for the member, keyed by
 * the id of the document type, so a change through one set shows in the other. Pictures are stored
 * in world.files before they belong to a document; a submitted record carries their ids, and
 * fileDocument turns these back into pictures. Submitting or uploading puts a document to Pending.
 */
import { anything, envelope, envelopeError, file, get, header, json, post, text, verdict, type Visit } from './call.ts';
import { bankDetails, banks, documentsOf, documentTypes, type DocumentPicture, type DocumentType, type Filed } from './world/areas/profile.ts';
import { filePath, keepFile } from './world/files.ts';
import type { Member } from './world/members.ts';
import { say } from './world/products.ts';
import { clock, dateText, type Moment } from './world/time.ts';
import type { World } from './world/world.ts';

const phrases = {
  statuses: { Pending: { en: 'Pending', fr: 'En attente' }, Approved: { en: 'Approved', fr: 'Accepté' }, Rejected: { en: 'Rejected', fr: 'Refusé' } },
  required: { en: 'Enter the document number.', fr: 'Saisissez le numéro du document.' },
  short: { en: 'The document number is too short.', fr: 'Le numéro du document est trop court.' },
  wrong: { en: 'Enter the number as it stands on the document.', fr: 'Saisissez le numéro tel qu’il figure sur le document.' },
  expiry: { en: 'Choose the expiry date.', fr: 'Choisissez la date d’expiration.' },
  front: { en: 'Front', fr: 'Recto' },
  back: { en: 'Back', fr: 'Verso' },
  filed: { en: 'Your document has been submitted.', fr: 'Votre document a été envoyé.' },
  noPicture: { en: 'Please add a picture of the document.', fr: 'Ajoutez une photo du document.' },
  approved: { en: 'This document has been approved already.', fr: 'Ce document a déjà été accepté.' },
};

/**
 * A type with nothing filed goes out with 0, which is none of these.
 */
const statusNumbers = { Pending: 10, Approved: 30, Rejected: 50 };

/** A moment as the server writes it into enciphered records. */
const dateOf = (moment: Moment | undefined) => (moment ? `/Date(${Date.parse(`${moment}Z`)})/` : null);
/**
 * Cuts a sent date to its day in UTC: '2030-05-01T12:00:00Z' becomes '2030-05-01'. Null or an
 * empty string gives undefined, and text that is no date makes toISOString throw. Records go out
 * with the expiry at noon, so a shift of a few hours leaves the day as it was.
 */
const readDate = (sent: string | null) => (sent ? new Date(sent).toISOString().slice(0, 10) : undefined);

/**
 * Used twice: for the list sent to the app, and by fileDocument to compare what comes back with
 * what the server would send.
 */
function documentRecord(type: DocumentType, filed: Filed | undefined, member: Member, { site }: Visit) {
  // With nothing filed these names are all undefined, and the fallbacks further down supply 0,
  // null, '' or '-'.
  const { number, expires, front, back, bank, status, at, decided, reason } = filed ?? ({} as Partial<Filed>);
  const isBank = type.id === bankDetails;
  // Paths are stored without the site, which is put in front for the present visit. No picture
  // gives an empty string, not null.
  const address = (picture?: DocumentPicture) => (picture ? site + picture.path : '');
  // StatusOnUtc follows the decision once there is one and the filing until then, while
  // LastUpdatedOnUtc stays with the filing. The set in AccountType drops duplicates: a stored
  // 'Current' gives two choices, a type typed by the member gives three.
  return {
    KycDocumentId: type.id,
    Name: say(type.name, member),
    Status: status ? statusNumbers[status] : 0,
    StatusName: status ? say(phrases.statuses[status], member) : '',
    StatusDateTime: dateText(decided) || '-',
    UploadedDate: dateText(at) || '-',
    RejectionReason: reason ? say(reason, member) : '-',
    KYCDocNote: type.note ? say(type.note, member) : null,
    DocumentIdEnabled: !!type.number,
    DocumentId: number ?? null,
    DocumentIdFormat: type.number?.example ?? '',
    DocumentIdMaxLength: type.number?.longest ?? 60,
    DocumentIdMinLength: type.number?.shortest ?? 0,
    documentId_Regex: type.number?.form ?? null,
    documentId_data_val_required: say(phrases.required, member),
    documentId_data_val_minlength: say(phrases.short, member),
    documentId_data_val_regex: say(phrases.wrong, member),
    Image1Enabled: !isBank,
    Image2Enabled: type.id === 1,
    Image1Title: say(phrases.front, member),
    Image2Title: say(phrases.back, member),
    DocumentImage1PictureId: front?.id ?? 0,
    DocumentImage2PictureId: back?.id ?? 0,
    frontDocumentPictureUrl: address(front),
    backDocumentPictureUrl: address(back),
    ApplyValidity: !!type.expires,
    ExpiryDate: dateOf(expires && `${expires}T12:00:00`),
    expirydate_data_val_required: say(phrases.expiry, member),
    StatusOnUtc: dateOf(decided ?? at),
    LastUpdatedOnUtc: dateOf(at),
    KYCDocDtlsMPD_AccNo: bank?.account ?? null,
    KYCDocDtlsBankHolderName: bank?.holder ?? null,
    // Newcomers may have typed one of their own.
    AccountType: isBank ? [...new Set(['Savings', 'Current', bank?.type || 'Savings'])] : [],
    KYCDocDtlsMPD_AccType: bank?.type ?? null,
    KYCDocDtlsMPD_IFSDCode: bank?.ifsc ?? null,
    KYCDocDtlsMPD_Bank: bank?.bank ?? null,
    KYCDocDtlsMPD_Branch: bank?.branch ?? null,
    KYCDocDtlsMPD_AVStype: bank?.proof ? Number(bank.proof) : null,
    KYCDocDtlsMPD_AVSNumber: bank?.proofNumber ?? null,
  };
}

/**
 * The app returns the whole record, so a field added to documentRecord is expected here as well.
 */
type Sent = ReturnType<typeof documentRecord> & { isSubmited: boolean };

/** What the company has written itself comes back as it went. */
const own = ['Name', 'Status', 'StatusName', 'RejectionReason', 'KYCDocNote', 'DocumentIdFormat', 'documentId_Regex', 'Image1Title', 'AccountType'] as const;

/**
 * Refusals return before the entry is replaced, so they leave the earlier filing untouched.
 * Differences that are merely reported do not stop the filing.
 */
function fileDocument(sent: Sent, member: Member, world: World, visit: Visit) {
  const type = documentTypes.find(({ id }) => id === sent.KycDocumentId);
  if (!type) return verdict(0, 'There is no such document.');
  const documents = documentsOf(member, world);
  const before = documents[type.id];
  // Must be built before the entry is replaced: the app filled its form from the old state, and
  // Status would otherwise be compared with the new Pending.
  const told = documentRecord(type, before, member, visit);
  // Comparing JSON text lets the AccountType lists match by content; two separate arrays would be
  // unequal under !== even with the same items.
  for (const name of own) if (JSON.stringify(sent[name]) !== JSON.stringify(told[name])) visit.report(`${name} did not come back as it was sent`);
  if (!sent.isSubmited) visit.report('a submitted document should say so');
  // Pending and Rejected documents may be submitted again; an approved one is closed to this
  // route.
  if (before?.status === 'Approved') return verdict(0, say(phrases.approved, member));
  const pictures = [before?.front, before?.back];
  // Pictures filed with this document come first, then world.files, where id 1 sits at index 0.
  // The id 0, sent for a side without a picture, leads to index -1 and so to undefined.
  const find = (id: number): DocumentPicture | undefined =>
    pictures.find((picture) => picture?.id === id) ?? (world.files[id - 1] && { id, path: filePath(world.files, id) });
  const isBank = type.id === bankDetails;
  const front = find(sent.DocumentImage1PictureId);
  if (!isBank && !front) return verdict(0, say(phrases.noPicture, member));
  // The new entry takes over nothing by itself: decided and reason of an earlier rejection
  // disappear, and an old picture stays with the document if its id was sent again.
  documents[type.id] = {
    number: sent.DocumentId ?? '',
    expires: readDate(sent.ExpiryDate),
    front,
    back: find(sent.DocumentImage2PictureId),
    bank: isBank ? bankOf(sent) : undefined,
    status: 'Pending',
    at: clock(),
  };
  // The text for success is the third argument; refusals use the second.
  return verdict(1, '', say(phrases.filed, member));
}

/**
 * Stores proof as text, although it travels as a number or null: 3 becomes '3', and null becomes
 * '', which documentRecord turns back into null.
 */
const bankOf = (sent: Sent): Filed['bank'] => ({
  account: sent.KYCDocDtlsMPD_AccNo ?? '',
  holder: sent.KYCDocDtlsBankHolderName ?? '',
  type: sent.KYCDocDtlsMPD_AccType ?? '',
  ifsc: sent.KYCDocDtlsMPD_IFSDCode ?? '',
  bank: sent.KYCDocDtlsMPD_Bank ?? '',
  branch: sent.KYCDocDtlsMPD_Branch ?? '',
  proof: String(sent.KYCDocDtlsMPD_AVStype ?? ''),
  proofNumber: sent.KYCDocDtlsMPD_AVSNumber ?? '',
});

/** The worst that is to be said of a member's documents; nothing once all are approved. */
export function documentStatus(member: Member, world: World): string | undefined {
  const filed = documentsOf(member, world);
  // Goes through the types, not the filed entries, so that a type with nothing filed adds
  // undefined and keeps the member from counting as approved.
  const statuses = documentTypes.map(({ id }) => filed[id]?.status);
  if (statuses.every((status) => status === 'Approved')) return undefined;
  // One rejection outweighs the rest: Approved, Rejected and nothing filed give Rejected, while
  // Approved and nothing filed give Pending.
  return say(phrases.statuses[statuses.includes('Rejected') ? 'Rejected' : 'Pending'], member);
}

const request = { s: json({ CustomerRoleId: 3 }), c: text, l: text };

/** The same documents as the older screen tells of them, each by its name and one picture. */
const withPicture = documentTypes.filter(({ id }) => id !== bankDetails);
const oldStatuses = { Pending: 'Pending', Approved: 'Confirmed', Rejected: 'Rejected' };
/**
 * Compares with the name in the member's language, after undoing percent signs: 'Side%20A' is read
 * as 'Side A'. An unknown name gives undefined, and bank details are not searched.
 */
const named = (name: string, member: Member) => withPicture.find((type) => say(type.name, member) === decodeURIComponent(name));

export const identityDocuments = [
  post('/CustomerKyc/GetKYCDocuments', request, (_, member, world, visit) => {
    const filed = documentsOf(member, world);
    return envelope({ kycDocumentList: documentTypes.map((type) => documentRecord(type, filed[type.id], member, visit)) });
  }),

  post(
    '/CustomerKyc/SaveKycDocuments',
    { s: request.s, a: json(anything<{ kycDocumentList: Sent[] }>()), c: text, l: text },
    ({ a: { kycDocumentList } }, member, world, visit) => {
      // A list of another length is reported, and its first record alone is filed.
      if (kycDocumentList.length !== 1) visit.report('documents should be submitted one by one');
      return fileDocument(kycDocumentList[0], member, world, visit);
    },
  ),

  /** A picture that waits to be submitted belongs to no document yet. */
  post('/CustomerKyc/RemoveKYCImage', { a: json(0), b: json(0), c: text, d: text, i: json(0), l: text }, ({ a, b, d, i }, member, world, visit) => {
    // As used here, b is the id of the document type, a that of the picture, and i is 1 for the
    // front.
    const filed = documentsOf(member, world)[b];
    const side = i === 1 ? 'front' : 'back';
    const isFiled = filed?.[side]?.id === a;
    if (d !== String(isFiled)) visit.report('a removal should say whether the picture was submitted');
    // Clears the reference alone. The file stays in world.files, where ids are positions that
    // later pictures depend on.
    if (filed && isFiled) filed[side] = undefined;
    return verdict(1);
  }),

  get('/Customers/BankDtlsByIFSC', { iFSCCode: '' }, ({ iFSCCode }, { city }) => {
    // The first four characters of the code name the bank, in either letter case: 'abcd0123456'
    // looks up 'ABCD'. The member's own city serves as the branch.
    const bank = banks[iFSCCode.slice(0, 4).toUpperCase()];
    return bank ? envelope({ BankName: bank, BranchName: city }) : envelopeError('There is no such bank.');
  }),

  get('/Customers/KYCDocument', {}, (_, member, world, { site }) =>
    withPicture.map(({ id, name }) => {
      const filed = documentsOf(member, world)[id];
      return {
        KYCDocumentName: say(name, member),
        ImageURL: filed?.front ? site + filed.front.path : null,
        Status: filed ? oldStatuses[filed.status] : 'Pending',
        Remark: filed?.reason ? say(filed.reason, member) : null,
      };
    }),
  ),

  post('/Customers/DeleteKYCDocument', { kycDocName: '' }, ({ kycDocName }, member, world) => {
    const type = named(kycDocName, member);
    // An entry set to undefined reads like one that was never filed. An unknown name changes
    // nothing and gets the same null.
    if (type) documentsOf(member, world)[type.id] = undefined;
    return null;
  }),

  post('customers/UploadImage', { MemNo: header, KYCDocName: header, 'Content-Disposition': header, file }, ({ MemNo, KYCDocName, file }, member, world, visit) => {
    const type = named(KYCDocName, member);
    if (!type || MemNo !== member.number) visit.report('the picture is for no document of this member');
    const { id, path } = keepFile(world.files, file, ['image/jpeg']);
    const documents = documentsOf(member, world);
    // The order of the spread matters: the empty number is a default that a stored one overrides,
    // while the new front and status win over the old. Clearing decided and reason makes a
    // rejected document wait anew; its back picture and expiry date stay. Without a path nothing
    // is filed.
    if (type && path) documents[type.id] = { number: '', ...documents[type.id], front: { id, path }, status: 'Pending', at: clock(), decided: undefined, reason: undefined };
    return path;
  }),
];
