import { cbc } from '@noble/ciphers/aes.js';
import { cipherKey, cipherVector } from '../../../../settings/local.json';

const utf8 = new TextEncoder();
const strictUtf8 = new TextDecoder('utf-8', { fatal: true, ignoreBOM: true });

/** One key and one vector for every message: that is the agreement with the server. */
const aes = () => cbc(utf8.encode(cipherKey), utf8.encode(cipherVector));

export function StringEncryption(value: string | number | boolean): string {
  const bytes = aes().encrypt(utf8.encode(String(value)));
  let characters = '';
  for (const byte of bytes) characters += String.fromCharCode(byte);
  return btoa(characters);
}

/** Throws when the text is no cipher text of ours. */
export function StringDecryption(text: string): string {
  if (text === '') return '';
  // `Uint8Array.from` with a function takes some fifty times as long: an old phone would stand still for a second.
  const characters = atob(text);
  const bytes = new Uint8Array(characters.length);
  for (let at = 0; at < bytes.length; at++) bytes[at] = characters.charCodeAt(at);
  return strictUtf8.decode(aes().decrypt(bytes));
}
