/*
 * Holds the cipher to fixed pairs of clear and enciphered text, in both directions, and checks
 * that decipher answers undefined for input it cannot read.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { createCipher } from './cipher.ts';

const { encipher, decipher } = createCipher({ cipherKey: 'Velmora key 0001', cipherVector: 'Velmora vec 0002' });

test('enciphers as openssl does, and back', () => {
  // Sixteen bytes fill a block exactly, so the padding adds another: 32 bytes, or 44 characters of
  // base64.
  const known = {
    'Grüße, Éloïse! ₹5': '9oxVTQ8ldw+0vRU6kNQaIETfyk/bytL0x/nOiYXvpa8=',
    'exactly sixteen!': 'HAvVbRhqeptFBLa3E5+CHJ9GVf47Y3ehuJEL3z1JYvs=',
    '': '6QPIvMse4grlNQXuOEc7jA==',
  };
  for (const [clear, enciphered] of Object.entries(known)) {
    assert.equal(encipher(clear), enciphered);
    assert.equal(decipher(enciphered), clear);
  }
});

test('tells what it has not enciphered', () => {
  const broken = {
    'clear text': 'hello',
    'nothing': '',
    'cut short': '6QPIvMse4grlNQXuOEc7',
    'of another key': 'AAAAAAAAAAAAAAAAAAAAAA==',
    'no UTF-8': 'Sj6w1BqfgWSKBUmplKrfqg==',
  };
  // The name serves as the message, so a failure tells which case it was.
  for (const [name, text] of Object.entries(broken)) assert.equal(decipher(text), undefined, name);
});
