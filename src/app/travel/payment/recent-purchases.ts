import { StorageKeys } from '../../core/constants/storage-keys';
import { Logger } from '../../core/log/logger';
import { type Stored, storedJson } from '../../core/storage/stored';
import type { FlightSearchRequest } from '../search/flight-search-request';

const log = new Logger('RecentPurchases');

/** From this length on, a new purchase pushes the oldest one out. */
const limit = 7;

/** A booking that was made or looked up on this device. Its texts are stored as they are shown. */
export interface RecentPurchase {
  recordLocator: string;
  isHotel: boolean;
  title: string;
  subTitle: string;
  schedule: string;
  description: string;
  status: 'Hold' | 'Confirm' | 'Confirmed' | 'Hold Canceled';
  /** Until when a hold can be paid. A flight's is filled in by its itinerary. */
  expiredDate?: string;
  lastname: string;

  // Flights.
  /** The day of the way back. */
  schedule2?: string | null;
  /** How many travel. */
  jmlPax?: number;
  requestBooking?: FlightSearchRequest;
  journeyName?: string;
  /** The traveller has opened it. */
  isView?: boolean;

  // Hotels.
  guest?: string;
}

/** Oldest first, each booking once. */
export class RecentPurchases {
  readonly #stored: Stored<RecentPurchase[]>;

  constructor(key: string) {
    this.#stored = storedJson(key);
  }

  get all(): RecentPurchase[] {
    const list = this.#stored.get();
    return Array.isArray(list) ? list : [];
  }

  add(purchase: RecentPurchase | undefined): void {
    const { all } = this;
    if (!purchase || all.some(({ recordLocator }) => recordLocator === purchase.recordLocator)) return;
    this.#save([...all.slice(all.length < limit ? 0 : 1), purchase]);
  }

  setDeadline(code: string, expiredDate: string | undefined): void {
    this.#save(
      this.all.map((one) => (one.recordLocator === code && !one.isHotel ? { ...one, expiredDate } : one)),
    );
  }

  /** The booking is held by now, so a device that can't remember it is no reason to stop. */
  #save(purchases: RecentPurchase[]): void {
    try {
      this.#stored.set(purchases);
    } catch (error) {
      log.warn('Purchase not remembered', error);
    }
  }
}

export const guestPurchases = new RecentPurchases(StorageKeys.recent_buy_data);
