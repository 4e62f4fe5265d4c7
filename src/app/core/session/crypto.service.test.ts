/*
 * Pins the sign-in cipher, the link cipher and the digest to fixed texts, so that a change of
 * library or format shows. cipherSignIn must give the same text as CryptoService for the same
 * keys, whoever does the ciphering. Links are salted, so they are checked by deciphering them.
 */
import { webcrypto } from 'node:crypto';
import { TestBed } from '@angular/core/testing';
import { APP_CONFIG, appConfig } from '../config/config';
import { CryptoService } from './crypto.service';
import { cipherSignIn } from './sign-in-cipher';

/**
 * The settings go over the app's own, so a test names only what its result depends on. Call it
 * once per test, since a TestBed that has injected something can't be configured again.
 */
function cryptoWith(settings: Partial<typeof appConfig>): CryptoService {
  TestBed.configureTestingModule({
    providers: [{ provide: APP_CONFIG, useValue: { ...appConfig, ...settings } }],
  });
  return TestBed.inject(CryptoService);
}

describe('CryptoService', () => {
  it('ciphers sign-in fields as the back end deciphers them', () => {
    const crypto = cryptoWith({ webApiKey1: '0123456789abcdef', webApiKey2: 'fedcba9876543210' });
    expect(crypto.encryptLogin('')).toBe('PEks7dlUzDg/PT7pPnKEhA==');
    // Eight bytes are padded to one block of 16, which makes 24 Base64 characters.
    expect(crypto.encryptLogin('Passw0rd')).toBe('dTt2WgqScsc240c2t9EZew==');
  });

  it.each([
    { with: 'the browser’s own cipher', subtle: webcrypto.subtle },
    { with: 'ours, where the browser keeps its own to itself', subtle: undefined },
  ])('ciphers a sign-in with $with', async ({ subtle }) => {
    vi.stubGlobal('crypto', { subtle });
    const keys = { webApiKey1: '0123456789abcdef', webApiKey2: 'fedcba9876543210' };
    expect(await cipherSignIn('Passw0rd', keys)).toBe('dTt2WgqScsc240c2t9EZew==');
    vi.unstubAllGlobals();
  });

  it('ciphers a sign-in with a key that browsers refuse', async () => {
    // The key below has 24 characters, so 192 bits. As importKey rejects, the result must come
    // about without the browser's cipher.
    const refusal = () => Promise.reject(new Error('192-bit AES keys are not supported'));
    vi.stubGlobal('crypto', { subtle: { importKey: refusal } });
    const keys = { webApiKey1: '0123456789abcdef01234567', webApiKey2: 'fedcba9876543210' };
    expect(await cipherSignIn('Passw0rd', keys)).toBe(cryptoWith(keys).encryptLogin('Passw0rd'));
    vi.unstubAllGlobals();
  });

  it('reads a link that another device has made', () => {
    const link = 'U2FsdGVkX18BAgMEBQYHCA2dn4S3xAyhR1XVT+kbgnVW/8BsrF1SZkE0axKAE5prLWL07a0n1NqkBz0uwiPx+A==';
    // The salt travels in the link, as bytes 8 to 15, so the pass phrase is all that the reader
    // must know.
    expect(cryptoWith({ clientSercret: 's3cret' }).decryptAES(link)).toBe(
      '{"pnr":"ABC123","isMember":false}',
    );
  });

  it('digests the UTF-8 bytes of a text', () => {
    expect(cryptoWith({}).encryptSHA256('Denpasar ✈')).toBe(
      'c2dd42624734e6bf4733e83cf1c08ed5196266073395f00dde41d45db801eeed',
    );
  });

  it('never ciphers a link the same way twice', () => {
    const crypto = cryptoWith({});
    const [one, other] = [crypto.encryptAES('Denpasar ✈'), crypto.encryptAES('Denpasar ✈')];
    expect(one).not.toBe(other);
    expect([one, other].map((text) => crypto.decryptAES(text))).toEqual(['Denpasar ✈', 'Denpasar ✈']);
  });
});
