import { cbc } from '@noble/ciphers/aes.js';
import { cipherKey, cipherVector } from '../../../../settings/local.json';

const utf8 = new TextEncoder();
const strictUtf8 = new TextDecoder('utf-8', { fatal: true, ignoreBOM: true });

/** One key and one vector for every message: that is the agreement with the server. */
const aes = () => cbc(utf8.encode(cipherKey), utf8.encode(cipherVector));

export function StringEncryption(value: string | number | boolean): string {
  const bytes = aes().encrypt(utf8.encode(String(value)));
  return btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
}

/** Throws when the text is no cipher text of ours. */
export function StringDecryption(text: string): string {
  if (text === '') return '';
  const bytes = Uint8Array.from(atob(text), (character) => character.charCodeAt(0));
  return strictUtf8.decode(aes().decrypt(bytes));
}
