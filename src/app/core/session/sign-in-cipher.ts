import type { StartConfig } from '../config/start-config';

/**
 * Does the same as `CryptoService.encryptLogin` by the browser's own Web Crypto, since every guest's first
 * visit needs it. The library is fetched only where Web Crypto doesn't serve: for a key of 24 characters, and
 * on a page without https, such as a developer's machine opened from a phone.
 */
export async function cipherSignIn(
  text: string,
  keys: Pick<StartConfig, 'webApiKey1' | 'webApiKey2'>,
): Promise<string> {
  const { subtle } = crypto as { subtle?: SubtleCrypto };
  if (!subtle || keys.webApiKey1.length === 24)
    return (await import('./crypto.service')).cipherLogin(text, keys);
  const bytesOf = (letters: string) => new TextEncoder().encode(letters);
  const key = await subtle.importKey('raw', bytesOf(keys.webApiKey1), 'AES-CBC', false, ['encrypt']);
  const cipher = { name: 'AES-CBC', iv: bytesOf(keys.webApiKey2) };
  const cipherText = await subtle.encrypt(cipher, key, bytesOf(text));
  return btoa(String.fromCharCode(...new Uint8Array(cipherText)));
}
