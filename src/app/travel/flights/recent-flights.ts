import { Logger } from '../../core/log/logger';
import { type Stored, storedJson } from '../../core/storage/stored';
import type { FlightSearchRequest } from '../search/flight-search-request';
import type { FlightSelectionState, SelectedJourneyKey } from './flight-selection';

const log = new Logger('RecentFlights');

/** How many flights a device remembers. */
const limit = 7;

/** What stays on the device of a sale: the flight, but no session and nobody's e-mail address. */
export interface RecentFlight {
  requestBooking: Omit<FlightSearchRequest, 'Signature' | 'ReferalCode'>;
  keySelected: Omit<SelectedJourneyKey, 'milesSessionId'>[];
  flightData: FlightSelectionState['flightData'];
}

/** The flights that were chosen last on this device, one list for each kind of traveller. */
export class RecentFlights {
  readonly #stored: Stored<RecentFlight[]>;

  constructor(key: string) {
    this.#stored = storedJson(key);
  }

  /** Newest first. */
  get all(): RecentFlight[] {
    return this.#list.toReversed();
  }

  /** The flights are sold by now, so a device that can't remember them is no reason to stop. */
  add(sold: Pick<FlightSelectionState, keyof RecentFlight>): void {
    try {
      this.#stored.set([...this.#list.slice(1 - limit), withoutSecrets(sold)]);
    } catch (error) {
      log.warn('Flight not remembered', error);
    }
  }

  clear(): void {
    this.#stored.remove();
  }

  get #list(): RecentFlight[] {
    const list = this.#stored.get();
    return Array.isArray(list) ? list : [];
  }
}

function withoutSecrets({ requestBooking, keySelected, flightData }: RecentFlight): RecentFlight {
  const search: Partial<FlightSearchRequest> = { ...requestBooking };
  delete search.Signature;
  delete search.ReferalCode;
  return {
    requestBooking: search as RecentFlight['requestBooking'],
    keySelected: keySelected.map((key) => ({ ...key, milesSessionId: undefined })),
    flightData,
  };
}
