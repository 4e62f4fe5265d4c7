import { demoShipments } from '../cargo/cargo-desk.ts';
import { rupiah } from '../frame/money.ts';
import { alwaysFull, comingSoon } from '../network/route-table.ts';
import { carrier } from '../network/timetable.ts';
import { festivalClaims, fullNameOf } from '../reservations/festival-claims.ts';
import { busyGalleys } from '../reservations/service-stock.ts';
import type { World } from '../world.ts';
import { demoSportMembers } from './community.ts';
import type { Demo } from './demo.ts';
import { demoCredit, demoVouchers } from './funds.ts';
import { demoAccounts, partnerMembers } from './people.ts';
import { type DemoName, type DemoTrip, demoTrips } from './trips.ts';

/** Tells whoever runs the airline what there is to try. */
export function announce(world: World, demo: Demo): void {
  announceAccounts(world);
  announceTrips(world, demo);
  announceFunds(world);
}

function announceAccounts({ config, print }: World): void {
  const accounts = demoAccounts(config);
  const width = Math.max(...[...accounts, ...partnerMembers].map(({ email }) => email.length));
  const rows = (people: readonly { email: string; shows: string }[]) =>
    people.map(({ email, shows }) => `    ${email.padEnd(width)}   ${shows}`);

  print(
    [
      '',
      `  Demo accounts, all with the password ${config.loginTestPass}`,
      '',
      ...rows(accounts),
      '',
      '  HalcyraMiles members, for /public/register/withhalcyramiles',
      '',
      ...rows(partnerMembers),
      '',
      '  ValeSport, under More and Community: any member can join',
      '',
      `    ${demoSportMembers.renews.padEnd(width)}   has a membership to renew`,
      `    ${demoSportMembers.hasToPay.padEnd(width)}   has one to pay`,
      '',
    ].join('\n'),
  );
}

/** Which searches and bookings show something special. */
function announceTrips({ print }: World, demo: Demo): void {
  const unflown = comingSoon.map(([from, to]) => `${from} to ${to}`).join(', ');
  const [soldOut] = alwaysFull;
  const winner = festivalClaims[0]!;
  const fullGalley = Object.keys(busyGalleys).at(-1);
  const bookings = Object.entries<DemoTrip>(demoTrips).flatMap(([name, { shows, journeys }]) => {
    const { code, lastName } = demo.booking(name as DemoName);
    const route = journeys[0]!.route.replace('-', ' to ');
    return shows ? `    ${code}   ${lastName.padEnd(10)}   ${route}   ${shows}` : [];
  });
  print(
    [
      '  Flights to try, on any day',
      '',
      `    CGK to DPS   flight ${carrier}${soldOut} is always sold out`,
      `    ${unflown}   has no flights yet`,
      `    CGK to DPS   ${carrier}${fullGalley} has no dining trays left`,
      '    HLP to KNO   has the lounge that comes with a Jade Zone seat',
      '    PKU to GNS   is flown by ATRs only, with free baggage and room for two surprises',
      '',
      '  Hotels to try, at /hotel once the home page has been open; those called Kota Lima are always full',
      '',
      `  The festival's ticket, at /promobnv: ${winner.email}, ${fullNameOf(winner)}`,
      '',
      `  A shipment to insure, at /cargo: ${demoShipments[0]!.awbNo}`,
      '',
      '  Demo bookings, each with its last name; TERBANG10 is a promotion code',
      '',
      ...bookings,
      '',
    ].join('\n'),
  );
}

function announceFunds({ print }: World): void {
  const row = (name: string, amount: number, shows: string) =>
    `    ${name.padEnd(21)} ${rupiah(amount).padStart(14)}   ${shows}`;
  print(
    [
      '  Vouchers and credit to pay with; 4111111111111111 is a card number',
      '',
      ...Object.values(demoVouchers).map(({ reference, value, shows }) => row(reference, value, shows)),
      ...Object.entries(demoCredit).map(([member, amount]) => row(member, amount, 'in a credit file')),
      '',
    ].join('\n'),
  );
}
