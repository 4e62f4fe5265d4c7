// Runs in the document before the app is loaded. scripts/pack.ts writes it into the page, with `known`.
import type { BookingLookupRequest } from 'contract/reservation';
import type { AuthCredentials } from './app/core/session/auth-credentials';
import { isStale } from './app/core/session/session-age';
import { storedJson, storedText } from './app/core/storage/stored';
import { languageFor } from './app/core/texts/language';

type Session = Pick<AuthCredentials, 'access_token' | 'navitaire_token' | 'is_in_use'>;

declare const known: {
  /** The files that each first page needs, by its path. */
  files: Record<string, string[]>;
  /** The files with the itinerary's texts, by their language. No other first page needs them. */
  texts: Record<string, string>;
  serverUrl: string;
  defaultLanguage: string;
};

// The app sets this again when it has started, but Firefox tells screen readers only the first language of a page.
const language = languageFor('', Object.keys(known.texts), known.defaultLanguage);
document.documentElement.lang = language;

const { pathname, search } = location;
const files = known.files[pathname] ?? [];
if (pathname === '/public-itinerary') {
  files.unshift(known.texts[language]!);
  const code = new URLSearchParams(search).get('pnr');
  if (code) askForBooking(code);
}
for (const href of files)
  document.head.append(Object.assign(document.createElement('link'), { rel: 'modulepreload', href }));

/**
 * Requests a booking while the app is still loading. When the app sends the same request, it gets this
 * response, even if that is a refusal. All other requests are sent as usual.
 */
function askForBooking(code: string): void {
  const fetch = window.fetch.bind(window);
  const answers = new Map<string, Promise<Response>>();
  const session = storedSession();
  const headers = session && { Authorization: `Bearer ${session.access_token}` };
  const ask = (path: string, booking?: BookingLookupRequest) => {
    const question = known.serverUrl + path;
    const post = { method: 'POST', body: JSON.stringify(booking) };
    const answer = fetch(question, {
      cache: 'no-store',
      ...(booking && post),
      headers: { ...(booking && { 'Content-Type': 'application/json' }), ...headers },
    });
    answers.set(question, answer);
    // Without a connection, there is no response to share: the app sends its own request.
    answer.catch(() => answers.delete(question));
  };
  const booking = {
    RecordLocator: code,
    Signature: session && !session.is_in_use ? session.navitaire_token : '',
  };
  ask('/api/booking/GetBookingByRecordLocatorForB2c', booking);
  ask('/api/booking/GetStationDetailsForB2C', booking);
  ask('/api/common/IsCorporateTicket', booking);
  ask(`/api/loyalty/GetMileagePaymentInfo?pnr=${encodeURIComponent(code)}`);

  window.fetch = (address, options) => {
    const question = address as string;
    const body = options?.body as string | undefined;
    const answer = answers.get(question);
    // Compares only the booking's code: after a sign-in, the app's request has another signature.
    if (!answer || (body && !body.includes(JSON.stringify(code)))) return fetch(address, options);
    answers.delete(question);
    return answer;
  };
  // By then the booking may have changed.
  setTimeout(() => answers.clear(), 30_000);
}

/** Leaves out a guest's old session: it would be refused, and none is needed. The app renews a member's. */
function storedSession(): Session | undefined {
  const [member, guest] = ['credentials', 'credentialsB2C'].map((key) => storedJson<Session>(key).get());
  return member ?? (isStale(storedText('lastB2CLogin').get()) ? undefined : guest);
}
