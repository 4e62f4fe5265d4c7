import { cbc } from '@noble/ciphers/aes.js';
import { utf8ToBytes } from '@noble/hashes/utils.js';
import type { AppConfig } from '../../config/schema.ts';

/** Deciphers a field of a sign-in. Returns undefined if it wasn't ciphered with the app's keys. */
export function decipher(text: string, { webApiKey1, webApiKey2 }: AppConfig): string | undefined {
  try {
    const bytes = Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0));
    const plain = cbc(utf8ToBytes(webApiKey1), utf8ToBytes(webApiKey2)).decrypt(bytes);
    return new TextDecoder('utf-8', { fatal: true }).decode(plain);
  } catch {
    return undefined;
  }
}

export function isClient({ clientId, clientSercret }: AppConfig, id: string, secret: string): boolean {
  return id === clientId && secret === clientSercret;
}

/** Whether a request may name this as its source. */
export function isSource({ source, sourceMobile }: AppConfig, name: string): boolean {
  return name === source || name === sourceMobile;
}
