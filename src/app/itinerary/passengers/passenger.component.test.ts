/*
 * Renders the passenger card in its layouts and checks what a traveller can read and where a tap
 * leads. For layout 1, the rows, bags and meals come from the real helpers of `passenger-rows`, so
 * those are tested along with the template. For layout 4, the rows are written by hand with one
 * lift status each, and the router's address shows the outcome of a tap.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import type { BookedPassenger, BookedSegment } from 'contract/reservation';
import { useAirline } from '../../../testing/airline';
import { signIn } from '../../../testing/payment-step';
import { show } from '../../../testing/show';
import { wordsOf } from '../../../testing/words';
import { LiftStatusEnum } from '../../core/constants/enums';
import { baggageEntries, mealEntries, passengerRows } from './passenger-rows';
import { PassengerComponent } from './passenger.component';

useAirline();
beforeEach(() => signIn('guest'));

/**
 * Inputs left out keep their defaults, among them `order`, which is then 0 and matches neither
 * layout.
 */
const place = (inputs: object) => show(PassengerComponent, inputs);

const name = (firstName: string) => ({ title: 'MS', firstName, middleName: '', lastName: 'Wijaya' });

it('shows nothing until it is told a layout', async () => {
  expect((await place({ paxs: [name('Sari')] })).all('*')).toEqual([]);
});

it('unfolds what each passenger has on the flight, and nothing of the others', async () => {
  // Both passengers have the same name, so only the services can tell them apart. "XYZ" has no
  // label, which leaves the first cell of the second row empty.
  const passengers = ['SRC', 'XYZ'].map((paxType) => ({
    names: [name('Sari')],
    passengerTypeInfo: { paxType },
  }));
  // The order is mixed on purpose of the checks: passenger 1 has the dining course DXM1 before any
  // meal, MLNG under two fees, two bags, and the seat zone JZN. What remains is XB05 as the first
  // bag, then MLNG once, then DXM1, because `mealEntries` puts HM fees before ZFE.
  const services: [passenger: number, code: string, fee: string][] = [
    [1, 'DXM1', 'ZFE'],
    [1, 'XB05', 'XB05'],
    [1, 'MLNG', 'HM01'],
    [0, 'RZN', 'HM01'],
    [1, 'MLNG', 'HM02'],
    [1, 'XB10', 'XB10'],
    [1, 'JZN', 'ZFE'],
    [0, 'MLNG', 'HM01'],
  ];
  const segment = {
    paxSeats: [{ passengerNumber: 1, unitDesignator: '12A' }],
    paxSSRs: services.map(([passengerNumber, ssrCode, feeCode]) => ({ passengerNumber, ssrCode, feeCode })),
  } as BookedSegment;
  const { all, tap } = await place({
    order: 1,
    paxs: passengerRows(passengers as BookedPassenger[], segment),
    bagssr: baggageEntries(segment),
    mealssr: mealEntries(segment),
  });
  // Reads the page afresh at each call, since every tap changes which rows are open. The cells of
  // a row are type, bag, seat and meals.
  const cells = () => all('.open dl').map((line) => [...line.querySelectorAll('dd')].map(wordsOf));
  expect(cells()).toEqual([]);

  await tap('app-fold button', 0);
  await tap('app-fold button', 1);
  // Passenger 0 has no bag and no seat, so those cells are empty, and RZN is left out as a seat
  // zone.
  expect(cells()).toEqual([
    ['Senior', '', '', 'MLNG'],
    ['', 'XB05', '12A', 'MLNG', 'DXM1'],
  ]);
  // A second tap folds the row again and leaves the other one open.
  await tap('app-fold button', 0);
  expect(cells()).toHaveLength(1);
});

describe('on the way to the boarding passes', () => {
  const { DEFAULT, CHECKED_IN, BOARDED, NO_SHOW } = LiftStatusEnum;
  // One passenger for each status, in the order of the lines that the tests below tap. The journey
  // index is 1, so that it can't be mistaken for the default of 0.
  const list = () =>
    place({
      order: 4,
      pnr: 'ABC123',
      url: { checkin: 'public/checkin', bp: 'public/boarding-pass/print-boarding' },
      paxs: [
        { ...name('Sari'), liftStatus: DEFAULT, infant: { names: [name('Putri')] } },
        { ...name('Dewi'), liftStatus: CHECKED_IN },
        { ...name('Ayu'), liftStatus: BOARDED },
        { ...name('Rina'), liftStatus: NO_SHOW },
      ],
      selectedJourneyIdx: 1,
    });

  it('says how far each passenger is', async () => {
    expect((await list()).read('li')).toEqual([
      'MS Sari Wijaya Putri Wijaya Check In',
      'MS Dewi Wijaya Boarding pass',
      'MS Ayu Wijaya Boarded',
      'MS Rina Wijaya No Show',
    ]);
  });

  // The line's index becomes `paxidx`, so the second passenger has 1. Boarded and no-show
  // passengers match neither branch of `checkOrBoarding`, and the address stays "/".
  it.each([
    { row: 0, page: '/public/checkin?bc=ABC123' },
    { row: 1, page: '/public/boarding-pass/print-boarding?pnr=ABC123&paxidx=1&selectedJourneyIdx=1' },
    { row: 2, page: '/' },
    { row: 3, page: '/' },
  ])('leads from line $row to $page', async ({ row, page }) => {
    await (await list()).tap('.tile', row);
    expect(TestBed.inject(Router).url).toBe(page);
  });
});
