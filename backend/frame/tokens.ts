import { bytesToHex, randomBytes } from '@noble/hashes/utils.js';

/** Returns a random text that can't be guessed, and needs no escaping anywhere. */
export function newToken(): string {
  return bytesToHex(randomBytes(24));
}
