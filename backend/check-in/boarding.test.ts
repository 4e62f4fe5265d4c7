/*
 * Requests boarding passes over the API and decodes the barcode text again, so the expectations
 * are about what a scanner would read. `atTheGate` prepares a demo booking, checks its party in at
 * the counter unless told not to, and returns `scan` for requests about its first flight. Changes
 * given to `scan` replace single fields of a valid request, so a refusal has one cause. The last
 * cases test the name field by itself.
 */
import { decode } from 'bcbp';
import { describe, expect, it } from 'vitest';
import type { BoardingBarcode } from '../../contract/boarding-pass.ts';
import type { BookedLeg } from '../../contract/reservation.ts';
import type { DemoName } from '../demo/trips.ts';
import { recordOf } from '../reservations/record.ts';
import { asName } from '../testing/checkin-name.ts';
import { airlineOnMonday, traveller } from '../testing/traveller.ts';
import { nameField } from './barcode.ts';
import { CheckInDesk } from './check-in-desk.ts';

/**
 * Turns "2027-03-14T06:15:00" into "03/14/2027 06:15", the form of time inside a leg's key.
 */
const written = (time: string) =>
  `${time.slice(5, 7)}/${time.slice(8, 10)}/${time.slice(0, 4)} ${time.slice(11, 16)}`;
/**
 * Spells the key out instead of borrowing the server's function, so a change of format on one side
 * shows up here.
 */
const keyOf = ({ flightDesignator, departureStation, std, arrivalStation, sta }: BookedLeg) =>
  `ZV~ ${flightDesignator.flightNumber}~ ~~${departureStation}~${written(std)}~${arrivalStation}~${written(sta)}`;

/** The first flight of a demo booking, and `scan`, which requests and decodes a boarding pass for it. */
async function atTheGate(name: DemoName, { checksIn = true } = {}) {
  const airline = airlineOnMonday();
  const { reservations, inventory } = airline.world;
  const { code } = airline.demo.booking(name);
  // A function, because the record is needed twice: first for the key that check-in takes, then
  // again for the numbers and seats that check-in has given.
  const read = () => recordOf(reservations.find(code), reservations.now()).bookingInfo.booking;
  if (checksIn)
    new CheckInDesk(reservations, inventory).atCounter(code, read().journeys[0]!.segments[0]!.segmentSellKey);

  const { passengers, journeys } = read();
  const segment = journeys[0]!.segments[0]!;
  const { ask, Signature } = await traveller(airline);
  // The changes are spread last, so they win over the defaults.
  const scan = async (changes: object = {}) => {
    const answer = await ask<BoardingBarcode>('/api/common/GetBarcode', {
      ...{ Signature, RecordLocator: code, Height: 10, Width: 100 },
      Name: asName(passengers[0]!.names[0]!),
      segmentSellKey: keyOf(segment.legs[0]!),
      ...changes,
    });
    // The barcode holds the day of the year without the year, so the decoder has to be told it.
    // The leg's fields are then laid beside the holder's, which lets one flat object state what is
    // expected.
    const { legs, ...holder } = decode(answer.barcode, 2027).data!;
    return { gate: answer.departureGate, sequence: answer.sequence, ...holder, ...legs![0] };
  };
  return { code, passengers, segment, scan };
}

describe("A boarding pass's barcode", () => {
  // Fields have fixed widths: seat 2A is written as 002A, and the flight number of three digits
  // gets one zero in front.
  it('tells a gate who flies when, and where they sit', async () => {
    const { code, segment, scan } = await atTheGate('crestline');
    const { boardingSequence } = segment.paxSegments[0]!;
    expect(await scan()).toMatchObject({
      ...{ passengerName: 'GUNAWAN/ARIF', operatingCarrierPNR: code, operatingCarrierDesignator: 'ZV' },
      ...{ departureAirport: 'CGK', arrivalAirport: 'DPS', flightDate: new Date('2027-03-14') },
      ...{ compartmentCode: 'C', seatNumber: '002A', sequence: boardingSequence },
      flightNumber: `0${segment.flightDesignator.flightNumber}`,
      checkInSequenceNumber: `${boardingSequence}`.padStart(4, '0'),
    });
  });

  // The infant is asked for through the adult it travels with, so the first two requests name the
  // same passenger. That adult's own pass says 6, an adult with an infant.
  it('sends a family to one gate, the infant without a seat of its own', async () => {
    const { passengers, scan } = await atTheGate('family');
    const passes = [
      await scan(),
      await scan({ NameInfant: asName(passengers[0]!.infant!.names[0]!), PrintInfant: true }),
      await scan({ Name: asName(passengers[2]!.names[0]!) }),
    ];
    expect(passes).toMatchObject([
      { passengerName: 'WIJAYA/AYU', passengerDescription: '6' },
      { passengerName: 'WIJAYA/NARA', passengerDescription: '4', seatNumber: 'INF' },
      { passengerName: 'WIJAYA/RAKA', passengerDescription: '3' },
    ]);
    expect(new Set(passes.map(({ gate }) => gate)).size).toBe(1);
  });

  it('is for one leg of a through flight, not for the whole of it', async () => {
    const { segment, scan } = await atTheGate('through');
    const second = segment.legs[1]!;
    expect(await scan({ segmentSellKey: keyOf(second) })).toMatchObject({
      departureAirport: second.departureStation,
      arrivalAirport: 'AMQ',
    });
    // The key of the whole segment matches neither of its legs, so it finds nothing.
    await expect(scan({ segmentSellKey: segment.segmentSellKey })).rejects.toThrow('not on the booking');
  });

  const stranger = { Title: 'MR', FirstName: 'No', LastName: 'Body' };
  // Nobody is checked in by the test itself here. The flight in the air is refused with the same
  // words, since its lift status is no longer the one for checked in.
  it.each([
    ['family', {}, 'not checked in'],
    ['inTheAir', {}, 'not checked in'],
    ['checkedIn', { Name: stranger }, 'no passenger of this name'],
    ['checkedIn', { NameInfant: stranger, PrintInfant: true }, 'no infant of this name'],
    ['checkedIn', { PrintInfant: true }, 'PrintInfant'],
    ['checkedIn', { Signature: 'made up' }, /session/i],
  ] as const)('is refused for %s with %j', async (name, changes, reason) => {
    const { scan } = await atTheGate(name, { checksIn: false });
    await expect(scan(changes)).rejects.toThrow(reason);
  });

  // The long last name is cut to 18 letters, which leaves room for the slash and one initial. The
  // shorter one stays whole, and the first names are cut where the twenty end.
  it.each([
    ['José', "O'Neill-Müller", 'ONEILLMULLER/JOSE'],
    ['Raden Ayu Kusuma', 'Wardhani', 'WARDHANI/RADEN AYU K'],
    ['Anak Agung', 'Mangunkusumodiningratan', 'MANGUNKUSUMODINING/A'],
  ])('writes %s %s in twenty plain letters', (firstName, lastName, field) => {
    expect(nameField({ title: 'MR', firstName, lastName })).toBe(field);
  });
});
