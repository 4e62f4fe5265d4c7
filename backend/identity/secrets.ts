import { equalBytes } from '@noble/ciphers/utils.js';
import { scrypt } from '@noble/hashes/scrypt.js';
import { randomBytes } from '@noble/hashes/utils.js';

export interface PasswordHash {
  salt: Uint8Array;
  hash: Uint8Array;
}

/** Cheap, because every test opens an airline of its own. A public server would ask for N = 2 ** 17. */
const cost = { N: 2 ** 10, r: 8, p: 1, dkLen: 32 };

export function hashPassword(password: string, salt: Uint8Array = randomBytes(16)): PasswordHash {
  return { salt, hash: scrypt(password, salt, cost) };
}

export function isPassword(password: string, { salt, hash }: PasswordHash): boolean {
  return equalBytes(hashPassword(password, salt).hash, hash);
}

/** The rule that the app's password forms state. A password that breaks it could never be changed there. */
const strong = /^(?!\.)(?=.*[a-z])(?=.*[A-Z])(?=.*[\d\W]).{8,16}$/;

/** Returns why a new password is refused, or undefined. */
export function passwordFault(password: string, repeated: string): string | undefined {
  if (!strong.test(password)) return 'The password is too weak.';
  if (password !== repeated) return 'The password and its confirmation differ.';
  return undefined;
}
