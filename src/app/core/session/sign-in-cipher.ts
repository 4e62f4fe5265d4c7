import type { StartConfig } from '../config/start-config';

/**
 * What `CryptoService.encryptLogin` does, by the browser's own means: every guest's first visit needs it. Ours is
 * fetched where these don't serve: for a key of 24 characters, and on a page that didn't come by https, as on a phone
 * that tries a developer's machine.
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
