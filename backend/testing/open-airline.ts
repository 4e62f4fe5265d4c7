import { cbc } from '@noble/ciphers/aes.js';
import { utf8ToBytes } from '@noble/hashes/utils.js';
import { readConfig } from '../../config/read.ts';
import type { TokenAnswer } from '../../contract/token.ts';
import { createAirline } from '../airline.ts';

export const config = readConfig('config/local.json');

interface Call {
  json?: object;
  text?: string;
  form?: Record<string, string>;
  /** By default a guest's, for paths under `/api/`. Null sends none. */
  token?: string | null;
}

interface Answer<T> {
  status: number;
  body: T;
}

/** Opens an airline on its first day, with functions that send requests as its app does. */
export function openAirline(now?: string) {
  const airline = createAirline({ config, now });
  const { accounts, sessions } = airline.world.identity;
  // Never expires: tests skip whole days, and a new session would clean up what idle ones have left.
  const guest = Object.assign(sessions.open(accounts.find(config.b2cUname)!), {
    expires: Infinity,
    renewableUntil: Infinity,
  });

  async function send<T = unknown>(method: string, path: string, call: Call = {}): Promise<Answer<T>> {
    const headers = new Headers();
    const { token = path.startsWith('/api/') ? guest.accessToken : null } = call;
    if (token) headers.set('Authorization', `Bearer ${token}`);
    if (call.json) headers.set('Content-Type', 'application/json');
    const form = call.form && new URLSearchParams(call.form);
    const body = form ?? call.text ?? (call.json && JSON.stringify(call.json));
    const request = new Request(`http://navira.test${path}`, { method, headers, body });
    const response = await airline.request(request);
    return { status: response.status, body: (await response.json()) as T };
  }

  function signIn(username: string, password = config.loginTestPass, fields: Record<string, string> = {}) {
    const form = {
      username: cipher(username),
      password: cipher(password),
      grant_type: 'password',
      client_id: config.clientId,
      client_secret: cipher(config.clientSercret),
      ...fields,
    };
    return send<TokenAnswer>('POST', '/oauth/v2.0/token', { form });
  }

  return { ...airline, send, signIn };
}

function cipher(text: string): string {
  const aes = cbc(utf8ToBytes(config.webApiKey1), utf8ToBytes(config.webApiKey2));
  return btoa(String.fromCharCode(...aes.encrypt(utf8ToBytes(text))));
}
