import Base64 from 'crypto-js/enc-base64';
import Utf8 from 'crypto-js/enc-utf8';
import TripleDES from 'crypto-js/tripledes';
import { Failure } from './failure';
import { settings } from './settings';

/** The servers take the first eight bytes of the key as initialisation vector. CBC and PKCS#7 are the cipher's defaults. */
function keyOf(text: string) {
  const key = Utf8.parse(text);
  return { key, iv: Utf8.parse(text.slice(0, 8)) };
}

/** Deciphers a phone number that the server sent. */
export function decode(text: string): string {
  const { key, iv } = keyOf(settings.cipherKey);
  const bytes = TripleDES.decrypt(text, key, { iv });
  try {
    return bytes.toString(Utf8);
  } catch {
    throw new Failure('号码解密失败');
  }
}

/** Enciphers with a key that the server gave; the answer is Base64. */
export function encode(text: string, keyText: string): string {
  const { key, iv } = keyOf(keyText);
  return TripleDES.encrypt(text, key, { iv }).ciphertext.toString(Base64);
}
