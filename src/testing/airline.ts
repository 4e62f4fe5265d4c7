import { type Airline, createAirline } from '../../backend/airline';
import type { AirlineOptions } from '../../backend/world';
import { appConfig } from '../app/core/config/config';

/**
 * Lets the app under test talk to the whole local airline, in the process of the test:
 *
 *     const airline = useAirline();
 *     it('...', () => { airline().faults.add({ path: 'GetOriginRoute', status: 500 }); ... });
 *
 * Each test gets a new airline, whose first day is today, or `now`. `airline().world.clock` moves its time,
 * but not that of the app.
 */
export function useAirline({ now }: Pick<AirlineOptions, 'now'> = {}): () => Airline {
  let airline: Airline;
  const { fetch } = globalThis;

  beforeEach(() => {
    airline = newAirline({ now });
  });
  afterEach(() => {
    globalThis.fetch = fetch;
  });
  return () => airline;
}

/** Puts a new airline in the place of the last, for a test under `useAirline` that needs many. */
export function newAirline({ now }: Pick<AirlineOptions, 'now'> = {}): Airline {
  const airline = createAirline({ config: appConfig, now, tellsDemoBookings: true });
  globalThis.fetch = (address, init) => {
    const request = address instanceof Request ? address : new Request(new URL(address, location.href), init);
    return airline.request(request);
  };
  return airline;
}

/**
 * Holds back the answer to the next request whose address contains `path`, until the returned function is
 * called. The request itself takes effect at once, unlike with a fault's `delay`.
 */
export function holdAnswer(path: string): () => void {
  const send = globalThis.fetch;
  let release!: () => void;
  let next: Promise<void> | undefined = new Promise((resolve) => (release = resolve));
  globalThis.fetch = async (address, init) => {
    const released = addressOf(address).includes(path) ? next : undefined;
    if (released) next = undefined;
    const answer = await send(address, init);
    await released;
    return answer;
  };
  return release;
}

/**
 * Records the requests from now on, until `useAirline` ends the test. The returned function lists those whose
 * address matches, by default all calls of the airline's API, in the order of sending.
 */
export function watchRequests() {
  const send = globalThis.fetch;
  const requests: { address: string; init?: RequestInit }[] = [];
  globalThis.fetch = (address, init) => {
    requests.push({ address: addressOf(address), init });
    return send(address, init);
  };
  return (pattern = /\/api\//) =>
    requests
      .filter(({ address }) => pattern.test(address))
      .map(({ address, init }) => ({
        address,
        call: new URL(address, location.href).pathname.split('/').at(-1)!,
        body: typeof init?.body === 'string' ? (JSON.parse(init.body) as unknown) : undefined,
        isCalledOff: !!init?.signal?.aborted,
      }));
}

function addressOf(request: RequestInfo | URL): string {
  return request instanceof Request ? request.url : request.toString();
}
