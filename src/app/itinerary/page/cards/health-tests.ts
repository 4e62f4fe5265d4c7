import type { Booking } from 'contract/reservation';
import { fullName } from '../../../shared/passenger-name';

export interface RapidTestRegistration {
  fullName: string;
  /** As the clinic asks for it: "HC-CGK-DPS-1234562". */
  regNumber: string;
}

export interface PcrSwabVoucher {
  journey: string;
  paxName: string;
  voucherNumber: string;
}

/** The tests that come with a booking. A passenger is listed once for each flight that has the test. */
export interface HealthTests {
  rapidRegister: RapidTestRegistration[];
  voucherPcrSwab: PcrSwabVoucher[];
  paxWithFreePCR: string[];
  paxWithFreeATG: string[];
}

export function healthTestsOf(booking: Booking): HealthTests {
  // The clinic knows a booking by its first journey, whichever journey a test is for.
  const there = booking.journeys[0]?.segments ?? [];
  const route = `${there[0]?.departureStation}-${there.at(-1)?.arrivalStation}`;
  return {
    rapidRegister: holdersOf('RPD', booking).map(({ name, passengerID, journeyNumber }) => ({
      fullName: name,
      regNumber: `HC-${route}-${passengerID}${journeyNumber}`,
    })),
    voucherPcrSwab: booking.bookingComments
      .filter(({ commentText }) => commentText.includes('#DDS~'))
      .map(({ commentText }) => {
        const [, journey = '', paxName = '', voucherNumber = ''] = commentText.split('~');
        return { journey, paxName, voucherNumber };
      }),
    paxWithFreePCR: holdersOf('PCR', booking).map(({ name }) => name),
    paxWithFreeATG: holdersOf('ATG', booking).map(({ name }) => name),
  };
}

function holdersOf(test: string, { journeys, passengers }: Booking) {
  return journeys.flatMap(({ segments }, index) =>
    segments
      .flatMap(({ paxSSRs }) => paxSSRs)
      .filter(({ ssrCode }) => ssrCode === test)
      .flatMap((ssr) => passengers.filter(({ passengerNumber }) => passengerNumber === ssr.passengerNumber))
      .map(({ names, passengerID }) => ({
        name: fullName(names[0]!),
        passengerID,
        journeyNumber: index + 1,
      })),
  );
}
