import type { BookedPassenger, BookedSegment } from 'contract/reservation';
import type { LiftStatusEnum } from '../../core/constants/enums';

/** A passenger in a list. The row's index is the passenger's number in the booking. */
export interface PassengerRow {
  title: string;
  firstName: string;
  lastName: string;
  paxType?: string;
  /** Empty without a seat. */
  seatNumber?: string;
  liftStatus?: LiftStatusEnum;
  infant?: BookedPassenger['infant'];
  /** Whether the row is unfolded. */
  open?: boolean;
}

export interface BaggageSsrEntry {
  paxno: number;
  bagXB: string;
}

export interface MealSsrEntry {
  paxno: number;
  mealssrcode: string;
}

const paxTypeLabels: Partial<Record<string, string>> = {
  ADT: 'Adult',
  CHD: 'Child',
  INF: 'Infant',
  SRC: 'Senior',
};

/** Seat zones, which are sold under a meal's fee. */
const noMeals = ['RZN', 'JZN'];

export function getPaxtypeLabel(paxType = ''): string {
  return paxTypeLabels[paxType] ?? '';
}

export function passengerRows(
  passengers: readonly BookedPassenger[],
  { paxSeats }: BookedSegment,
): PassengerRow[] {
  return passengers.map(({ names: [name], passengerTypeInfo }, place) => ({
    title: name?.title ?? '',
    firstName: name?.firstName ?? '',
    lastName: name?.lastName ?? '',
    paxType: passengerTypeInfo.paxType,
    seatNumber: paxSeats.find(({ passengerNumber }) => passengerNumber === place)?.unitDesignator ?? '',
    open: false,
  }));
}

export function baggageEntries({ paxSSRs }: BookedSegment): BaggageSsrEntry[] {
  return paxSSRs
    .filter(({ ssrCode }) => ssrCode.includes('XB'))
    .map(({ passengerNumber, ssrCode }) => ({ paxno: passengerNumber, bagXB: ssrCode }));
}

/** The meals first, then the courses of the dining service. */
export function mealEntries({ paxSSRs }: BookedSegment): MealSsrEntry[] {
  return ['HM', 'ZFE']
    .flatMap((fee) => paxSSRs.filter(({ feeCode }) => feeCode.includes(fee)))
    .map(({ passengerNumber, ssrCode }) => ({ paxno: passengerNumber, mealssrcode: ssrCode }));
}

export function bagOf(passenger: number, bags: readonly BaggageSsrEntry[]): string {
  return bags.find(({ paxno }) => paxno === passenger)?.bagXB ?? '';
}

/** Each code once. */
export function mealsOf(passenger: number, meals: readonly MealSsrEntry[]): string[] {
  const codes = meals.filter(({ paxno }) => paxno === passenger).map(({ mealssrcode }) => mealssrcode);
  return [...new Set(codes)].filter((code) => !noMeals.includes(code));
}
