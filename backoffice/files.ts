/*
 * Takes in uploaded files and hands out documents made for a member. Each upload goes through
 * keepFile with a list of types, and its result is put into the field names that the particular
 * call answers with. The documents are built on request from a title with the member's number.
 */
import { envelopeText, file, get, header, open, post } from './call.ts';
import { document } from './documents.ts';
import { keepFile } from './world/files.ts';

const pictures = ['image/jpeg'];
/**
 * For ticket attachments; payment proofs and KYC uploads use `pictures` instead.
 */
const documents = [
  'application/msword',
  'application/pdf',
  'application/vnd.ms-excel',
  'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  'text/plain',
];

/** Files that members and guests send on their own, outside of a request, and the documents about a member. */
export const files = [
  open.post('/MyTicket/UploadAttachment', { file }, ({ file }, _, world) => {
    // An empty `fault` means the file was kept. Otherwise `c` stays empty and `e` carries the
    // reason.
    const { fault, id } = keepFile(world.files, file, documents);
    return { c: fault ? '' : String(id), e: fault };
  }),

  open.post('/Customers/UploadBankTransfer', { file }, ({ file }, _, world) => {
    const { fault, path } = keepFile(world.files, file, pictures);
    // `SuccessMessage` carries the fault as well, so ResponseStatus is what tells success from
    // failure.
    return { ResponseStatus: !fault, SuccessMessage: fault || 'The payment proof has arrived.', r: path };
  }),

  post(
    '/CustomerKyc/UploadKycDocumentAttachment',
    { fileName: header, KYCMstDocName: header, KYCDocDtlsKycDocNo: header, image: file },
    ({ image }, _, world) => {
      const { fault, id, path } = keepFile(world.files, image, pictures);
      return { e: fault, cid: id, a: path };
    },
  ),

  get('/Customers/GetGetWelcomeLettertPdf', {}, (_, { number }) => envelopeText(document(`Welcome letter ${number}`))),
  get('/Customers/GetIdCardpdf', {}, (_, { number }) => envelopeText(document(`ID card ${number}`))),
  get('/Customers/GetRegisterReciptpdf', {}, (_, { number }) => envelopeText(document(`Receipt ${number}`))),
];
