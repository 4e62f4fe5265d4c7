import { cbc } from '@noble/ciphers/aes.js';
import { utf8ToBytes } from '@noble/ciphers/utils.js';
import type { AppConfig } from '../config/config';

/**
 * For the fields of a sign-in. The same text always gives the same cipher text. Every guest's first visit fetches
 * this file, so what only links need stands in `CryptoService`.
 */
export function cipherLogin(text: string, keys: Pick<AppConfig, 'webApiKey1' | 'webApiKey2'>): string {
  const cipher = cbc(utf8ToBytes(keys.webApiKey1), utf8ToBytes(keys.webApiKey2));
  return toBase64(cipher.encrypt(utf8ToBytes(text)));
}

export function toBase64(bytes: Uint8Array): string {
  return btoa(String.fromCharCode(...bytes));
}
