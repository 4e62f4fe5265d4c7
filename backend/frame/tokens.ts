import { bytesToHex, randomBytes } from '@noble/hashes/utils.js';

/** Text that nobody guesses, of letters and digits that need no escaping anywhere. */
export function newToken(): string {
  return bytesToHex(randomBytes(24));
}
