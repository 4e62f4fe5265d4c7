import type { BookingRecord } from 'contract/reservation';
import { StorageKeys } from '../../core/constants/storage-keys';
import { dateCompare, getNowDate } from '../../core/dates/calendar';
import { Logger } from '../../core/log/logger';
import type { CredentialsService } from '../../core/session/credentials.service';
import { sessionStore } from '../../core/session/session-storage';
import { type Stored, storedJson } from '../../core/storage/stored';
import type { FlightSearchRequest } from '../search/flight-search-request';

const log = new Logger('RecentPurchases');

/** From this length on, a new purchase replaces the oldest. */
export const purchaseLimit = 7;

/** A booking that was made or looked up on this device. Its texts are stored as they are shown. */
export interface RecentPurchase {
  recordLocator: string;
  isHotel: boolean;
  title: string;
  subTitle: string;
  schedule: string;
  description: string;
  /** "Hold", "Confirm", "Confirmed", or another status of the airline. */
  status: string;
  /** Until when a hold can be paid. Missing for flights until the airline was asked. */
  expiredDate?: string;
  lastname: string;

  // Flights.
  /** The day of the way back. */
  schedule2?: string | null;
  /** How many travel. */
  jmlPax?: number;
  /** The search by which it was made, or the booking itself if it is paid or was added by its code. */
  requestBooking?: FlightSearchRequest | Pick<BookingRecord['bookingInfo'], 'booking'>;
  journeyName?: string;
  /** The traveller has opened it. */
  isView?: boolean;
  departDesc?: string;
  arrDesc?: string;
  balanceDue?: number;
  /** It was added by its code. */
  isNew?: boolean;

  // Flights, once the airline was asked for the booking.
  trip?: 'OneWay' | 'RoundTrip';
  /** The departures of the outbound and the return journey, in the station's local time. */
  std?: string;
  std2?: string;
  /** The instant at which the trip ends. */
  sta?: string;
  isCheckedIn?: boolean;
  isDoneFlight?: boolean;
  /** The instant of the latest change. */
  createdDate?: string;

  // Hotels.
  guest?: string;
  /** It is listed like a hotel, since it has no flights either. */
  isMembership?: boolean;
}

/** False without an instant. */
export const hasPassed = (instant: string | undefined) => dateCompare(getNowDate(), instant ?? null) >= 0;

export const isConfirmed = ({ status }: RecentPurchase) => status === 'Confirm' || status === 'Confirmed';

/** Whether an entry is shown: it is paid, or can still be paid. The others stay stored. */
export function isShown(entry: RecentPurchase): boolean {
  return mayBeShown(entry) && (isConfirmed(entry) || !hasPassed(entry.expiredDate));
}

/** Also true for a hold past its deadline, which may have been paid in time: only the airline knows. */
export function mayBeShown(entry: RecentPurchase): boolean {
  return isConfirmed(entry) || entry.status === 'Hold';
}

/** Oldest first, each booking once. */
export class RecentPurchases {
  readonly #stored: Stored<RecentPurchase[]>;

  constructor(
    key: string,
    /** Whether a full list may drop an entry. Those that can't count any more may always be dropped. */
    private readonly isExpendable = (_: RecentPurchase) => true,
  ) {
    this.#stored = storedJson(key);
  }

  get all(): RecentPurchase[] {
    const list = this.#stored.get();
    return Array.isArray(list) ? list : [];
  }

  /** For entries that the app adds by itself. In a full list, they replace the oldest. */
  add(purchase: RecentPurchase | undefined): void {
    if (purchase) this.#appendIfNew(purchase, purchaseLimit);
  }

  /** For entries that the traveller adds. The list may exceed its limit. */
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
    const expendable = all.filter((entry) => !mayBeShown(entry) || this.isExpendable(entry));
    // Entries that can't be shown any more are dropped first.
    const leaves =
      expendable.length < room
        ? undefined
        : (expendable.find((entry) => !mayBeShown(entry)) ?? expendable[0]);
    this.#save([...all.filter((entry) => entry !== leaves), purchase]);
  }

  /** A failure is only logged: the purchase itself has succeeded. */
  #save(purchases: RecentPurchase[]): void {
    try {
      this.#stored.set(purchases);
    } catch (error) {
      log.warn('Purchase not remembered', error);
    }
  }
}

export const guestPurchases = new RecentPurchases(StorageKeys.recent_buy_data);
/** Deleted at sign-out. A full list keeps hotels and what the member has added: the airline lists neither. */
export const memberPurchases = new RecentPurchases(
  sessionStore.memberPurchases.key,
  ({ isHotel, isNew }) => !isHotel && !isNew,
);

export function purchasesOf(traveller: Pick<CredentialsService, 'countsAsGuest'>): RecentPurchases {
  return traveller.countsAsGuest() ? guestPurchases : memberPurchases;
}

/** A booking may be in both lists. */
export function updateInBothLists(...update: Parameters<RecentPurchases['update']>): void {
  guestPurchases.update(...update);
  memberPurchases.update(...update);
}
