import { inject, Injectable } from '@angular/core';
import { cbc } from '@noble/ciphers/aes.js';
import { md5 } from '@noble/hashes/legacy.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, concatBytes, randomBytes, utf8ToBytes } from '@noble/hashes/utils.js';
import { APP_CONFIG, type AppConfig } from '../config/config';

const saltedMark = utf8ToBytes('Salted__');

export function cipherLogin(text: string, keys: Pick<AppConfig, 'webApiKey1' | 'webApiKey2'>): string {
  const cipher = cbc(utf8ToBytes(keys.webApiKey1), utf8ToBytes(keys.webApiKey2));
  return toBase64(cipher.encrypt(utf8ToBytes(text)));
}

function toBase64(bytes: Uint8Array): string {
  return btoa(String.fromCharCode(...bytes));
}

/** Text ciphers that the back end and other devices can undo. Every cipher text is standard Base64. */
@Injectable({ providedIn: 'root' })
export class CryptoService {
  readonly #config = inject(APP_CONFIG);

  /** For the fields of a sign-in. The same text always gives the same cipher text. */
  encryptLogin(text: string): string {
    return cipherLogin(text, this.#config);
  }

  /** For what travels in a link. The salted pass-phrase format of OpenSSL, so each call gives another text. */
  encryptAES(text: string): string {
    const salt = randomBytes(8);
    return toBase64(concatBytes(saltedMark, salt, this.#linkCipher(salt).encrypt(utf8ToBytes(text))));
  }

  decryptAES(cipherText: string): string {
    const bytes = Uint8Array.from(atob(cipherText), (letter) => letter.charCodeAt(0));
    const salt = bytes.subarray(8, 16);
    return new TextDecoder().decode(this.#linkCipher(salt).decrypt(bytes.subarray(16)));
  }

  /** A digest, which nobody can undo: 64 hexadecimal digits. */
  encryptSHA256(text: string): string {
    return bytesToHex(sha256(utf8ToBytes(text)));
  }

  /** Key and vector are the first 48 bytes of a chain of MD5 digests over pass phrase and salt. */
  #linkCipher(salt: Uint8Array) {
    const phrase = utf8ToBytes(this.#config.clientSercret);
    let block: Uint8Array = new Uint8Array();
    let material: Uint8Array = new Uint8Array();
    while (material.length < 48) {
      block = md5(concatBytes(block, phrase, salt));
      material = concatBytes(material, block);
    }
    return cbc(material.subarray(0, 32), material.subarray(32, 48));
  }
}
