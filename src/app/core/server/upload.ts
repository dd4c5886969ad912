import { guestToken } from '../../../../settings/local.json';
import type { ChosenFile } from '../device/chosen-file';
import type { Values } from '../state/values';
import type { Answer } from './base-api-provider';
import { StringEncryption } from './cipher';
import { failure, firstText, plain, type Outcome } from './reply';

/** What one kind of upload sends, and where. */
export interface Upload {
  /** What follows "api/"; most addresses begin with another slash, as those of the calls do. */
  address: string;
  file: File;
  /** Name of the form's field that holds the file. */
  fileKey?: string;
  fileName?: string;
  headers?: Record<string, string>;
  /** Further fields of the form. */
  fields?: Record<string, string>;
  /** Guests send it too, with the token that all of them have. */
  forGuests?: boolean;
}

/** Reads what the server says of a file that it took; its error text makes it a failure. */
export function stored<T extends object>(answer: Answer): Outcome<T> {
  const outcome = plain<T & { e?: unknown }>(answer);
  return outcome.ok && outcome.data.e ? failure(firstText(outcome.data.e)) : outcome;
}

/** A payment receipt with the request that it belongs to. */
export const receiptUpload = (address: string, receipt: ChosenFile, request: object): Upload => ({
  address,
  file: receipt,
  fileName: 'file.jpeg',
  headers: { 'Receipt': receipt.nativePath, 'Content-Disposition': 'form-data' },
  fields: { reqbody: StringEncryption(JSON.stringify(request)) },
});

/** The phone writes the file's name into the form as it is. */
export function uploadForm({ file, fileKey = 'file', fileName = file.name, fields = {} }: Upload): FormData {
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) form.append(name, value);
  form.append(fileKey, file, headerText(fileName).replaceAll('"', '%22'));
  return form;
}

/** An upload has only the headers of its own, and the login where there is one. */
export function uploadHeaders({ headers = {}, forGuests }: Upload, { isLoggedIn, loginToken }: Values): Record<string, string> {
  const token = isLoggedIn ? loginToken : forGuests && guestToken;
  const own = Object.entries(headers).map(([name, value]) => [name, headerText(value)]);
  return { ...Object.fromEntries(own), ...(token && { Authorization: 'Basic ' + token }) };
}

/** A header carries plain ASCII: control characters go, the rest is percent-encoded. */
const headerText = (text: string) => text.replace(/\p{Cc}|\p{Cs}/gu, '').replace(/[^ -~]+/g, encodeURIComponent);
