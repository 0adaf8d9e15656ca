import Base64 from 'crypto-js/enc-base64';
import Utf8 from 'crypto-js/enc-utf8';
import TripleDES from 'crypto-js/tripledes';
import { Failure } from './failure';
import { settings } from './settings';

/**
 * Returns the key and the initialisation vector for Triple DES. As on the servers, the vector is the key's
 * first eight bytes. The mode (CBC) and the padding (PKCS#7) are the library's defaults.
 */
function keyOf(text: string) {
  const key = Utf8.parse(text);
  return { key, iv: Utf8.parse(text.slice(0, 8)) };
}

/** Decrypts a phone number from the server. */
export function decode(text: string): string {
  const { key, iv } = keyOf(settings.cipherKey);
  const bytes = TripleDES.decrypt(text, key, { iv });
  try {
    return bytes.toString(Utf8);
  } catch {
    throw new Failure('号码解密失败');
  }
}

/** Encrypts a string with a key from the server. Returns Base64. */
export function encode(text: string, keyText: string): string {
  const { key, iv } = keyOf(keyText);
  return TripleDES.encrypt(text, key, { iv }).ciphertext.toString(Base64);
}
