/*
 * Trades a password or a refresh token for the tokens of a session. Both endpoints check the
 * client first, then obtain a `Session`, then open a session at the hotel desk, and `answer`
 * flattens the result into one object. The v2.0 endpoint takes passwords only and expects the
 * secret, username and password ciphered; the other takes both grants as they are. Refusals here
 * leave through `refuseToken`, which throws, so a refused sign-in opens no hotel session.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import {
  type PasswordGrant,
  passwordGrantSchema,
  type RefreshGrant,
  refreshGrantSchema,
  type TokenAnswer,
  type TokenRefusal,
} from '../../contract/token.ts';
import { Refusal } from '../frame/refusal.ts';
import { newToken } from '../frame/tokens.ts';
import { form } from '../frame/validate.ts';
import { decipher, isClient, isSource } from '../identity/app-credentials.ts';
import type { Session } from '../identity/sessions.ts';
import type { World } from '../world.ts';

/**
 * `grant_type` decides which of the two schemas applies, and narrows the type of the grant in the
 * handler.
 */
const plainGrantSchema = z.discriminatedUnion('grant_type', [passwordGrantSchema, refreshGrantSchema]);

export default function oauthController({ config, identity, hotelDesk }: World): Hono {
  const oauth = new Hono().basePath('/oauth');

  oauth.post('/v2.0/token', form(passwordGrantSchema, refuseForm), (context) => {
    const { username, password, client_id, client_secret } = context.req.valid('form');
    checkClient(client_id, read('client_secret', client_secret));
    const session = identity.signIn(read('username', username), read('password', password));
    // `signIn` returns either a session or a text with the reason. This endpoint passes the reason
    // on, while the other replaces it with a fixed text.
    if (typeof session === 'string') refuseToken('invalid_grant', session);
    return context.json(answer(session, hotelDesk.openSession()));
  });

  oauth.post('/token', form(plainGrantSchema, refuseForm), (context) => {
    const grant = context.req.valid('form');
    checkClient(grant.client_id, grant.client_secret);
    const session = grant.grant_type === 'password' ? signIn(grant) : renew(grant);
    return context.json(answer(session, hotelDesk.openSession()));
  });

  function signIn({ username, password }: PasswordGrant): Session {
    const session = identity.signIn(username, password);
    // By "username or password", the app tells a wrong password from a lost session.
    if (typeof session === 'string') refuseToken('invalid_grant', 'The username or password is wrong.');
    return session;
  }

  function renew({ refresh_token, source }: RefreshGrant): Session {
    // Tested before the token is used, so a request with an unknown source doesn't reach
    // `sessions.renew`.
    if (!isSource(config, source)) return refuseToken('invalid_request', `source: "${source}" is unknown`);
    const session = identity.sessions.renew(refresh_token);
    return session ?? refuseToken('invalid_grant', 'The refresh token is unknown or too old.');
  }

  function read(field: string, text: string): string {
    return (
      decipher(text, config) ?? refuseToken('invalid_request', `${field}: not ciphered with the agreed key`)
    );
  }

  function checkClient(id: string, secret: string): void {
    if (!isClient(config, id, secret)) refuseToken('invalid_client', 'The client id or secret is wrong.');
  }

  return oauth;
}

function answer({ account, accessToken, refreshToken, signature }: Session, hotelToken: string): TokenAnswer {
  const { profile, trailMiles, halcyraMiles } = account;
  // Holds a card object rather than a boolean, which is enough for the tests below: a card of
  // either programme fills the two `as:lms` fields, and without one they are empty strings.
  const isLoyal = trailMiles || halcyraMiles;
  // `as:subscriber` is the flag as text, "true" or "false"; while the flag is unset it is
  // undefined and drops out of the JSON.
  return {
    access_token: accessToken,
    refresh_token: refreshToken,
    'as:full_name': profile.fullName,
    'as:email': profile.email,
    'as:user_id': account.id,
    'as:user_token': newToken(),
    'as:navitaire_token': signature,
    'as:navitaire_user': profile.email,
    'as:customer_number': account.customerNumber,
    'as:lms_id': isLoyal ? account.id : '',
    'as:lms_token': isLoyal ? newToken() : '',
    'as:org_code': account.organisation,
    'as:roles': account.guest ? 'Guest' : 'Member',
    'as:wallet_id': '',
    'as:wallet_token': '',
    'as:general': '',
    'as:hotel_token': hotelToken,
    'as:subscriber': account.subscriber?.toString() as TokenAnswer['as:subscriber'],
    'as:source': account.enrolledBy,
  };
}

function refuseForm(fault: string): never {
  return refuseToken('invalid_request', fault);
}

/**
 * The return type `never` lets callers put this after `??`, and lets them treat a value as a
 * session once the text case has been refused.
 */
function refuseToken(error: TokenRefusal['error'], error_description: string): never {
  throw new Refusal(400, { error, error_description } satisfies TokenRefusal);
}
