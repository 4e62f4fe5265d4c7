// Runs in the document, before the app is there: see scripts/pack.ts, which writes both into the page.
import type { BookingLookupRequest } from 'contract/reservation';
import type { AuthCredentials } from './app/core/session/auth-credentials';
import { isStale } from './app/core/session/session-age';
import { storedJson, storedText } from './app/core/storage/stored';

type Session = Pick<AuthCredentials, 'access_token' | 'navitaire_token' | 'is_in_use'>;

declare const known: {
  /** What each first page needs of the app, by its address. */
  files: Record<string, string[]>;
  /** The texts that the itinerary alone of them needs. */
  texts: Record<'en' | 'id', string>;
  serverUrl: string;
};

const { pathname, search } = location;
const files = known.files[pathname] ?? [];
if (pathname === '/public-itinerary') {
  const language = localStorage.getItem('language') ?? navigator.language;
  files.unshift(known.texts[language.startsWith('id') ? 'id' : 'en']);
  const code = new URLSearchParams(search).get('pnr');
  if (code) askForBooking(code);
}
for (const href of files)
  document.head.append(Object.assign(document.createElement('link'), { rel: 'modulepreload', href }));

/**
 * The booking comes while the app does. The app then asks as always, and gets the answer that is on its way, whether
 * good or bad. A question that it puts differently is simply sent.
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
    // Without a connection there is no answer yet: the app asks for it anew.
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
    // Whoever has signed in meanwhile asks with another signature, but for the same booking.
    if (!answer || (body && !body.includes(JSON.stringify(code)))) return fetch(address, options);
    answers.delete(question);
    return answer;
  };
  // By then the booking may have changed.
  setTimeout(() => answers.clear(), 30_000);
}

/** A guest's that has grown old would only be refused: anybody may ask. A member's is renewed by the app. */
function storedSession(): Session | undefined {
  const [member, guest] = ['credentials', 'credentialsB2C'].map((key) => storedJson<Session>(key).get());
  return member ?? (isStale(storedText('lastB2CLogin').get()) ? undefined : guest);
}
