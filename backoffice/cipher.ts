import { createCipheriv, createDecipheriv } from 'node:crypto';

export type Cipher = ReturnType<typeof createCipher>;

/** The payload cipher that the app shares: AES-128 in CBC mode with one key and one vector for every message. */
export function createCipher({ cipherKey, cipherVector }: { cipherKey: string; cipherVector: string }) {
  const utf8 = new TextDecoder('utf-8', { fatal: true, ignoreBOM: true });
  return {
    encipher(text: string): string {
      const cipher = createCipheriv('aes-128-cbc', cipherKey, cipherVector);
      return cipher.update(text, 'utf8', 'base64') + cipher.final('base64');
    },
    /** Undefined for anything that this cipher has not written. */
    decipher(text: string): string | undefined {
      const bytes = Buffer.from(text, 'base64');
      if (bytes.toString('base64') !== text) return undefined;
      try {
        const cipher = createDecipheriv('aes-128-cbc', cipherKey, cipherVector);
        return utf8.decode(Buffer.concat([cipher.update(bytes), cipher.final()]));
      } catch {
        return undefined;
      }
    },
  };
}
