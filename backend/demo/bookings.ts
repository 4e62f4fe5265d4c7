import type { PassengerInfo } from '../../contract/passengers.ts';
import { fareKey } from '../fares/schedule.ts';
import type { Account } from '../identity/accounts.ts';
import { journeyKey, segmentKey } from '../network/timetable.ts';
import { flightsOf } from '../reservations/booking.ts';
import { addPassengers, sellKeys } from '../reservations/passengers.ts';
import { sellFlights } from '../reservations/sale.ts';
import { sellServices } from '../reservations/services.ts';
import { SeatDesk } from '../seats/seat-desk.ts';
import type { World } from '../world.ts';

interface DemoTrip {
  shows: string;
  member: string;
  from: string;
  to: string;
  /** Days from today; negative days lie behind. */
  leaves: number;
  returns?: number;
  paid: boolean;
  /** Services on the first flight, which then has a seat too. */
  holds?: readonly string[];
}

export interface DemoBooking extends DemoTrip {
  code: string;
  lastName: string;
}

const dayLength = 24 * 60 * 60_000;
/** A trip that is over was booked this many days before it. */
const bookedAhead = 10;

const holds = ['XB10', 'WRPZ', 'SID1', 'DXR1', 'DXM1', 'DXS1', 'DEX'];

function demoTrips(member: string): DemoTrip[] {
  return [
    {
      shows: 'paid, with extras',
      member,
      from: 'CGK',
      to: 'DPS',
      leaves: 12,
      returns: 16,
      paid: true,
      holds,
    },
    { shows: 'waits for payment', member, from: 'CGK', to: 'YIA', leaves: 30, paid: false },
    { shows: 'flown', member, from: 'SUB', to: 'LOP', leaves: -21, returns: -18, paid: true },
    { shows: 'paid', member: 'budi@skyvale.test', from: 'SUB', to: 'CGK', leaves: 5, paid: true },
    {
      shows: 'corporate',
      member: 'andi@skyvale.test',
      from: 'CGK',
      to: 'SIN',
      leaves: 8,
      returns: 10,
      paid: true,
    },
  ];
}

/** Gives the demo members bookings, made the way that travellers make them. */
export function bookDemoTrips(world: World): DemoBooking[] {
  const { accounts } = world.identity;
  return demoTrips(world.config.loginTestUser).flatMap((trip) => {
    const member = accounts.find(trip.member);
    if (!member) return [];
    const daysBack = trip.leaves < 0 ? bookedAhead - trip.leaves : 0;
    world.clock.advance(-daysBack * dayLength);
    const code = book(world, trip, member, daysBack);
    world.clock.advance(daysBack * dayLength);
    return [{ ...trip, code, lastName: member.profile.lastName }];
  });
}

function book(world: World, trip: DemoTrip, member: Account, daysBack: number): string {
  const { reservations } = world;
  const today = world.fares.today() + daysBack;
  const flights = [pick(world, trip.from, trip.to, today + trip.leaves)];
  if (trip.returns !== undefined) flights.push(pick(world, trip.to, trip.from, today + trip.returns));

  const signature = reservations.open();
  reservations.start(signature, () =>
    sellFlights(
      world,
      {
        Adult: 1,
        Child: 0,
        Elderly: 0,
        Signature: signature,
        IsMiles: false,
        CustomerNumber: member.customerNumber,
        OrgCode: member.organisation,
        IsPackage: false,
        DisplayCurrencyCode: 'IDR',
        BookingInfo: [
          flights.map(({ fares }) => fares).join('.'),
          flights.map(({ journey }) => journey).join('.'),
        ],
        BundlingSegments: null,
      },
      reservations.now(),
    ),
  );
  reservations.edit(signature, (booking) => {
    addPassengers(booking, {
      ...passengersOf(member, signature),
      ...sellKeys(flights.map(({ journey }) => journey)),
    });
  });
  if (trip.holds) addExtras(world, signature, trip.holds);
  const code = reservations.edit(signature, (booking) => {
    booking.owner = member.id;
    reservations.hold(booking);
    return booking.code;
  });
  if (trip.paid) reservations.pay(code, 'Bank transfer');
  return code;
}

function addExtras({ reservations, inventory }: World, Signature: string, codes: readonly string[]): void {
  const SegmentSellKey = segmentKey(flightsOf(reservations.current(Signature))[0]!.flight);
  const sellByOtherSsrs = codes.map((SsrCode) => ({
    PassengerNumber: 0,
    SsrCode,
    FeeNote: SsrCode.startsWith('SID') ? 'Mum' : null,
  }));
  const segment = { SegmentSellKey, IsPackage: false, isBundling: false, sellByOtherSsrs };
  reservations.edit(Signature, (booking) => sellServices(booking, [segment], { others: [], isMember: true }));

  // The dining experience comes with a seat.
  const desk = new SeatDesk(reservations, inventory);
  const asked = {
    Signature,
    SegmentSellKey,
    DisplayCurrencyCode: 'IDR',
    IsBundling: false,
    IsPackage: false,
    SeatType: 1,
  } as const;
  const { seats } = desk.map(asked).equipmentInfos[0]!.compartments[0]!;
  const unitDesignator = seats.at(-1)!.seatDesignator;
  desk.assign({
    signature: Signature,
    segmentSellKey: SegmentSellKey,
    passengerNumber: 0,
    customerNumber: '',
    recordLocator: '',
    unitDesignator,
    ssr: '',
    price: 0,
  });
}

/** The cheapest journey of a day, or of the first day after it that has seats. */
function pick(world: World, from: string, to: string, day: number): { journey: string; fares: string } {
  const lowest = world.fares.lowest(from, to, day);
  if (!lowest) return pick(world, from, to, day + 1);
  const { flights, offer } = lowest;
  return {
    journey: journeyKey(flights),
    fares: flights.map((flight) => fareKey(flight, offer.fare)).join('^'),
  };
}

function passengersOf({ profile, customerNumber }: Account, signature: string) {
  const passenger: PassengerInfo = {
    Title: profile.title,
    FirstName: profile.firstName,
    LastName: profile.lastName,
    Dob: profile.dob,
    Nationality: profile.nationality,
    CustomerNumber: customerNumber,
    TravelDocs: [{ DocType: 'KTP', DocNumber: profile.identityNo }],
  };
  return {
    Adult: 1,
    Child: 0,
    Elderly: 0,
    Infant: 0,
    Signature: signature,
    AdultPassenger: [passenger],
    ChildPassenger: [],
    ElderlyPassenger: [],
    InfantPassenger: [],
    PaxContact: {
      Title: profile.title,
      FirstName: profile.firstName,
      LastName: profile.lastName,
      Email: profile.email,
      PhoneNoCode: profile.phoneCode,
      PhoneNo: profile.phoneNumber,
    },
  };
}
