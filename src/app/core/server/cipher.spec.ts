/*
 * Compares the app's cipher with Node's own AES-128-CBC under the same key and vector, so a slip
 * made alike in both directions still shows.
 */
import { createCipheriv } from 'node:crypto';
import { cipherKey, cipherVector } from '../../../../settings/local.json';
import { StringDecryption, StringEncryption } from './cipher';

const reference = (text: string) => {
  const cipher = createCipheriv('aes-128-cbc', cipherKey, cipherVector);
  return cipher.update(text, 'utf8', 'base64') + cipher.final('base64');
};

describe('payload cipher', () => {
  // 'sixteen letters!' fills one 16-byte block exactly, so padding adds a second; the accents and
  // the emoji take several bytes per character.
  it.each(['', 'a', 'sixteen letters!', 'Amélie 🚀 £5', 'x'.repeat(100_000)])('enciphers %.20s as the server expects and back', (text) => {
    expect(StringEncryption(text)).toBe(reference(text));
    expect(StringDecryption(StringEncryption(text))).toBe(text);
  });

  it('takes numbers and flags by their text', () => {
    expect([StringEncryption(5), StringEncryption(true)]).toEqual([reference('5'), reference('true')]);
  });

  it('leaves the empty text empty', () => expect(StringDecryption('')).toBe(''));

  it.each(['no base 64', 'YWJj', reference('abc').replace(/^../, 'AA'), undefined as unknown as string])('refuses %s', (text) => {
    expect(() => StringDecryption(text)).toThrow();
  });
});
