import type { BookingRecord } from 'contract/reservation';
import { StorageKeys } from '../../core/constants/storage-keys';
import { dateCompare, getNowDate } from '../../core/dates/calendar';
import { Logger } from '../../core/log/logger';
import type { CredentialsService } from '../../core/session/credentials.service';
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
  /** "Hold", "Confirm", "Confirmed", or whatever else the airline called it. */
  status: string;
  /** Until when a hold can be paid. Of a flight only the airline tells it. */
  expiredDate?: string;
  lastname: string;

  // Flights.
  /** The day of the way back. */
  schedule2?: string | null;
  /** How many travel. */
  jmlPax?: number;
  /** The search of a booking that was made here, until the airline has been asked for the booking itself. */
  requestBooking?: FlightSearchRequest | Pick<BookingRecord['bookingInfo'], 'booking'>;
  journeyName?: string;
  /** The traveller has opened it. */
  isView?: boolean;
  departDesc?: string;
  arrDesc?: string;
  balanceDue?: number;
  /** It was added by its code. */
  isNew?: boolean;

  // What the list has learnt from the airline since.
  trip?: 'OneWay' | 'RoundTrip';
  /** When the way there and the way back begin, on the station's clock. */
  std?: string;
  std2?: string;
  /** The instant at which the trip ends. */
  sta?: string;
  isCheckedIn?: boolean;
  isDoneFlight?: boolean;
  /** The instant of the last thing that happened to it, and how long ago that was. */
  createdDate?: string;
  timeAgo?: string;

  // Hotels.
  guest?: string;
  /** It is listed like a hotel, since it has no flights either. */
  isMembership?: boolean;
}

/** False without an instant. */
export const hasPassed = (instant: string | undefined) => dateCompare(getNowDate(), instant ?? null) >= 0;

export const isConfirmed = ({ status }: RecentPurchase) => status === 'Confirm' || status === 'Confirmed';

/** Paid, or still to be paid. The others stay stored, out of sight. */
export function counts(entry: RecentPurchase): boolean {
  return mayCount(entry) && (isConfirmed(entry) || !hasPassed(entry.expiredDate));
}

/** A hold whose deadline has passed may have been paid in time: only the airline knows. */
export function mayCount(entry: RecentPurchase): boolean {
  return isConfirmed(entry) || entry.status === 'Hold';
}

/** Oldest first, each booking once. */
export class RecentPurchases {
  readonly #stored: Stored<RecentPurchase[]>;

  constructor(
    key: string,
    /** Which entries a full list can do without. */
    private readonly isExpendable = (_: RecentPurchase) => true,
  ) {
    this.#stored = storedJson(key);
  }

  get all(): RecentPurchase[] {
    const list = this.#stored.get();
    return Array.isArray(list) ? list : [];
  }

  /** For what the app remembers unasked: in a full list it takes the place of the oldest. */
  add(purchase: RecentPurchase | undefined): void {
    if (purchase) this.#appendIfNew(purchase, limit);
  }

  /** For what the traveller asks to keep, however long the list gets. */
  keep(purchase: RecentPurchase): void {
    this.#appendIfNew(purchase, Infinity);
  }

  /** Does nothing for a booking that isn't listed. */
  update(code: string, change: (stored: RecentPurchase) => RecentPurchase): void {
    const { all } = this;
    if (!all.some(({ recordLocator }) => recordLocator === code)) return;
    this.#save(all.map((one) => (one.recordLocator === code ? change(one) : one)));
  }

  #appendIfNew(purchase: RecentPurchase, room: number): void {
    const { all } = this;
    if (all.some(({ recordLocator }) => recordLocator === purchase.recordLocator)) return;
    const expendable = all.filter((entry) => !mayCount(entry) || this.isExpendable(entry));
    // What nobody sees any more goes first.
    const leaves =
      expendable.length < room ? undefined : (expendable.find((entry) => !mayCount(entry)) ?? expendable[0]);
    this.#save([...all.filter((entry) => entry !== leaves), purchase]);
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
/** Goes when the member signs out. The airline lists a member's flights again at any time, but no hotels. */
export const memberPurchases = new RecentPurchases(
  StorageKeys.recent_buy_data_member,
  ({ isHotel }) => !isHotel,
);

export function purchasesOf(traveller: Pick<CredentialsService, 'countsAsGuest'>): RecentPurchases {
  return traveller.countsAsGuest() ? guestPurchases : memberPurchases;
}

/** A booking may stand in both lists. */
export function updateInBothLists(...update: Parameters<RecentPurchases['update']>): void {
  guestPurchases.update(...update);
  memberPurchases.update(...update);
}
