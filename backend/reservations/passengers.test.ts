/*
 * Checks how a booking takes its list of passengers: what is refused, what a repeated list
 * replaces, and which documents come back or are kept for a member. The tests first buy flights
 * through withFlights, then send lists and read the booking or the saved passenger again.
 */
import { expect, test } from 'vitest';
import type { AddPassengerRequest } from '../../contract/passengers.ts';
import { asInfant } from '../demo/party.ts';
import {
  airlineOnMonday,
  anybody,
  daysAhead,
  dewisContact,
  traveller,
  withSeats,
} from '../testing/traveller.ts';

/**
 * Two adults make 0 and 1 the valid values of InfantWith; 2 already points past the last adult.
 */
const family = { Adult: 2, Infant: 2 };
const adult = { ...anybody, Title: 'Mrs.' };
const infant = (InfantWith: number | null, FirstName: string | null = 'Adik') => ({
  ...asInfant(anybody, 0),
  FirstName,
  InfantWith,
});

async function withFlights(party: { Adult: number }, airline = airlineOnMonday(), token?: string) {
  const dewi = await traveller(airline, token);
  const [schedule] = await dewi.search('CGK-DPS', daysAhead(airline, 20), party);
  await dewi.sell([withSeats(schedule!, 2)], party);
  return dewi;
}

// Rows name just the fields that differ from a good list. The infant without a first name has no
// adult either, yet the sentence about names is expected, because the name is checked first.
test.each<[Partial<AddPassengerRequest>, string]>([
  [{ AdultPassenger: [adult] }, 'sold for 2 passengers'],
  [{ AdultPassenger: [adult, { ...adult, LastName: ' ' }] }, 'first and last name of every passenger'],
  [{ InfantPassenger: [infant(0)] }, '2 infants need as many names'],
  [{ InfantPassenger: [infant(0), infant(null, null)] }, 'first and last name of every infant'],
  [{ InfantPassenger: [infant(0), infant(null)] }, 'must travel with an adult'],
  [{ InfantPassenger: [infant(0), infant(2)] }, 'must travel with an adult'],
  [{ InfantPassenger: [infant(1), infant(1)] }, 'one infant only'],
  [{ PaxContact: { ...dewisContact, Email: '' } }, 'e-mail address'],
  [{ PaxContact: { ...dewisContact, PhoneNo: '' } }, 'phone number'],
  [{ JourneySellKey: 'another' }, 'not the flights of your booking'],
  [{ SegmentSellKey: 'another' }, 'not the flights of your booking'],
])('a wrong list is refused with a sentence, and changes nothing: %#', async (wrong, sentence) => {
  const dewi = await withFlights(family);
  const before = await dewi.booking();
  await expect(dewi.addPassengers(family, wrong)).rejects.toThrow(new RegExp(`^400 .*${sentence}`));
  // Travellers are filled in before the contact and the infants are checked, so a late refusal
  // leaves a half-changed booking behind unless the work was done on a copy.
  expect(await dewi.booking()).toEqual(before);
});

test('a list that is sent again takes the place of the first, and infants pay once', async () => {
  const dewi = await withFlights(family);
  await dewi.addPassengers(family);
  // This sum already contains the infants' fees. The second list must remove them before charging
  // again, or the total would grow.
  const { bookingSum } = await dewi.booking();
  await dewi.addPassengers(family, { AdultPassenger: [adult, { ...adult, FirstName: 'Ayu' }] });

  const booking = await dewi.booking();
  expect(booking.passengers.map(({ names }) => names[0])).toMatchObject([
    { title: 'MRS', firstName: 'Dewi' },
    { title: 'MRS', firstName: 'Ayu' },
  ]);
  expect(booking.bookingSum).toEqual(bookingSum);
});

test("a passport's three countries come back as they were given", async () => {
  const dewi = await withFlights({ Adult: 1 });
  // Three different countries, so that a mix-up between the fields would show.
  const passport = {
    ...{ PassportIssuedByCode: 'SG', PassportNationality: 'MY', PassportBirthCountry: 'ID' },
    TravelDocs: [{ DocType: 'P', DocNumber: 'X1234567' }],
  };
  await dewi.addPassengers({ Adult: 1 }, { AdultPassenger: [{ ...adult, ...passport }] });
  expect((await dewi.booking()).passengers[0]?.passengerTravelDocuments).toMatchObject([
    { issuedByCode: 'SG', nationality: 'MY', birthCountry: 'ID' },
  ]);
});

test("a member's documents are kept for the next booking only on request", async () => {
  const airline = airlineOnMonday();
  const token = (await airline.signIn('sari@skyvale.test')).body.access_token;
  const sari = await withFlights({ Adult: 1 }, airline, token);
  // A function, so that the saved data is asked for afresh at each comparison.
  const saved = () => sari.ask('/api/v2.0/account/passenger', {});
  const TravelDocs = [
    { DocType: 'COV', DocNumber: '3' },
    { DocType: 'P', DocNumber: 'X1234567' },
  ];
  const before = await saved();

  await sari.addPassengers({ Adult: 1 }, { AdultPassenger: [{ ...adult, TravelDocs }] });
  expect(await saved()).toEqual(before);
  // The passport comes second in the list but must still become the identity: the type of a
  // document decides, not its position.
  await sari.addPassengers({ Adult: 1 }, { AdultPassenger: [{ ...adult, TravelDocs, IsUpdate: true }] });
  expect(await saved()).toMatchObject({ identityType: 'P', identityNo: 'X1234567', vaccine: '3' });
});
