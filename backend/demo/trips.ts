import type { ProductClass } from '../../contract/wire.ts';
import { picture } from '../frame/addresses.ts';
import type { Name } from '../reservations/booking.ts';

/** One journey. Timetable flights are chosen by their day. Negative days and minutes are in the past. */
export type DemoJourney =
  | { route: Route; inDays: number; changesPlanes?: true }
  /** No timetable has a flight at every minute, so this one is an extra flight that isn't on sale. */
  | { route: Route; inMinutes: number; number: number };

type Route = `${string}-${string}`;

export interface DemoPerson extends Name {
  dob?: string;
  /** In years, for passengers whose age must be the same on any day. Infants travel with the first adult. */
  age?: number;
}

export interface DemoTrip {
  /** What the demo page says about it. Absent if the page doesn't list it. */
  shows?: string;
  /** The page that shows it, if that isn't the itinerary. */
  opens?: string;
  /** The member who books and flies, by e-mail or as `theMember`; or a guest's party. */
  who: string | readonly DemoPerson[];
  journeys: readonly DemoJourney[];
  /** Paid in full, unless this says otherwise. */
  payment?: 'awaited' | 'missed';
  cabin?: ProductClass;
  /** Of each passenger in turn, on the first flight. */
  services?: readonly (readonly string[])[];
  seats?: readonly string[];
  /** Added to the paid booking for its first passenger, and not paid yet. */
  addedSince?: readonly string[];
  /** What has happened at the airport on the first journey. */
  airport?: 'checkedIn' | 'noShow';
  agency?: string;
  isFreeOfCharge?: true;
  comments?: readonly string[];
}

/** The member whom the login form is prefilled with. */
export const theMember = 'the member';

const mr = (firstName: string, lastName: string) => ({ title: 'MR', firstName, lastName, dob: '1985-06-14' });
const mrs = (firstName: string, lastName: string) => ({
  title: 'MRS',
  firstName,
  lastName,
  dob: '1989-10-03',
});
const on = (route: Route, inDays: number) => ({ route, inDays });
const extra = (route: Route, inMinutes: number, number: number) => ({ route, inMinutes, number });

/** A booking for each state that a screen can meet. */
export const demoTrips = {
  return: {
    shows: 'paid, with extras: add more, reschedule, upgrade',
    who: theMember,
    journeys: [on('CGK-DPS', 12), on('DPS-CGK', 16)],
    services: [['XB10', 'WRPZ', 'SID1', 'DXR1', 'DXM1', 'DXS1', 'DEX']],
    seats: ['31F'],
  },
  held: { shows: 'waits for payment', who: theMember, journeys: [on('CGK-YIA', 30)], payment: 'awaited' },
  flown: {
    shows: 'flown: sign in, and rate it under "Past Trips"',
    opens: '/members/activity',
    who: theMember,
    journeys: [on('SUB-LOP', -21), on('LOP-SUB', -18)],
  },
  flownLongAgo: { who: theMember, journeys: [on('CGK-KNO', -75)] },
  checkedIn: {
    shows: 'checked in: the boarding pass',
    opens: '/public/boarding-pass/print-boarding',
    who: theMember,
    journeys: [on('DPS-CGK', 2)],
    airport: 'checkedIn',
  },
  inTheAir: {
    shows: 'in the air: track its bags',
    opens: '/public-itinerary/trackingbag',
    who: theMember,
    journeys: [extra('CGK-DPS', -45, 980)],
    airport: 'checkedIn',
  },
  leavesIn3Days: { who: theMember, journeys: [on('CGK-SUB', 3)] },

  direct: { who: 'budi@skyvale.test', journeys: [on('SUB-CGK', 5)] },
  corporate: { who: 'andi@skyvale.test', journeys: [on('CGK-SIN', 8), on('SIN-CGK', 10)] },
  hiddenFare: { who: 'andi@skyvale.test', journeys: [on('CGK-BPN', 18)], comments: ['#ISHIDEDETAIL:true'] },

  family: {
    shows: 'a family with an infant: check in, or buy rapid tests at /public/rapidtest',
    who: [
      mrs('Ayu', 'Wijaya'),
      mr('Hendra', 'Wijaya'),
      { title: 'MSTR', firstName: 'Raka', lastName: 'Wijaya', age: 7 },
      { title: 'MISS', firstName: 'Nara', lastName: 'Wijaya', age: 1 },
    ],
    journeys: [on('CGK-DPS', 2)],
    services: [['XB10', 'MLRD'], ['MLNG'], ['MLKD']],
  },
  connecting: { who: [mr('Fajar', 'Nugroho')], journeys: [{ ...on('CGK-DPS', 9), changesPlanes: true }] },
  through: { who: [mrs('Maria', 'Pattiasina')], journeys: [on('SUB-AMQ', 6)] },
  threeJourneys: {
    who: [mr('Gede', 'Mahendra')],
    journeys: [on('CGK-SUB', 14), on('SUB-DPS', 17), on('DPS-CGK', 22)],
  },
  halfFlown: {
    shows: 'flown there, and not back yet: add extras for the way back, or move it',
    who: [mrs('Ratna', 'Kusuma')],
    journeys: [on('CGK-DPS', -3), on('DPS-CGK', 4)],
  },
  lastOfThree: {
    who: [mr('Surya', 'Wibowo')],
    journeys: [on('CGK-SUB', -6), on('SUB-DPS', -2), on('DPS-CGK', 5)],
  },
  unpaidExtras: { who: [mrs('Lina', 'Marlina')], journeys: [on('CGK-KNO', 11)], addedSince: ['XB10'] },
  lapsed: { who: [mr('Dimas', 'Saputra')], journeys: [on('CGK-PDG', 15)], payment: 'missed' },
  agent: { who: [mrs('Wati', 'Suryani')], journeys: [on('CGK-UPG', 7)], agency: 'WISATA' },
  crestline: {
    who: [mr('Arif', 'Gunawan')],
    journeys: [on('CGK-DPS', 13)],
    cabin: 'CE',
    services: [['KRV', 'SBD', 'LKRV', 'KRVM', 'KV05']],
    seats: ['2A'],
  },
  international: { who: [mrs('Clara', 'Tanuwijaya')], journeys: [on('CGK-KUL', 4)] },
  healthTests: {
    who: [mr('Bambang', 'Utomo'), mrs('Sinta', 'Utomo')],
    journeys: [on('CGK-DPS', 6)],
    services: [
      ['RPD', 'PCR'],
      ['ATG', 'DDS2'],
    ],
    comments: [
      '#DDS~CGK-DPS~Sinta Utomo~DDS-482913',
      'DOCID:77',
      `DocSehat~1~Surat Keterangan Sehat~${picture('health-certificate')}`,
      `DocSehat~2~Surat Keterangan Sehat~${picture('health-certificate')}`,
      `DocSPPD~2~Surat Perjalanan Dinas~${picture('travel-order')}`,
    ],
  },
  freeOfCharge: { who: [mr('Teguh', 'Prasetyo')], journeys: [on('CGK-SRG', 4)], isFreeOfCharge: true },
  noShow: { who: [mr('Joko', 'Susanto')], journeys: [extra('CGK-YIA', -180, 982)], airport: 'noShow' },
  leavesIn20Minutes: { who: [mrs('Indah', 'Permata')], journeys: [extra('CGK-SUB', 20, 984)] },
  leavesIn40Minutes: { who: [mr('Eko', 'Purnomo')], journeys: [extra('CGK-SUB', 40, 986)] },
  leavesInHours: { who: [mrs('Nadia', 'Rahman')], journeys: [extra('DPS-CGK', 300, 989)] },
  leavesIn10Days: { who: [mr('Yoga', 'Aditya')], journeys: [on('CGK-DPS', 10)] },
} satisfies Record<string, DemoTrip>;

/** Bookings without a flight. */
export const demoOrders = {
  hotel: {
    feeCode: 'CHT',
    title: 'Kuta Garden Hotel',
    price: 1_450_000,
    who: mrs('Dian', 'Kartika'),
    isPaid: true,
  },
  membership: {
    feeCode: 'CSP',
    title: 'ValeSport membership',
    price: 180_000,
    who: mr('Bayu', 'Ramadhan'),
    isPaid: false,
  },
} as const;

export type DemoName = keyof typeof demoTrips | keyof typeof demoOrders;

export const demoNames = Object.keys({ ...demoTrips, ...demoOrders }) as DemoName[];
