/*
 * Opens the hotel sheet once for each kind of question and checks what it passes to
 * `OpenSheet.close`. That service is replaced by a mock, so the sheet's answer can be read from
 * the mock's calls. The clock stands still on 10 March 2027, which fixes the days the calendar
 * offers.
 */
import { TestBed } from '@angular/core/testing';
import { useAirline } from '../../../../testing/airline';
import { show } from '../../../../testing/show';
import { provideAnyPage } from '../../../../testing/visitor';
import { clock } from '../../../core/dates/clock';
import { OpenSheet } from '../../../core/overlays/open-sheet';
import { provideCore } from '../../../core/provide-core';
import { I18nService } from '../../../core/texts/i18n.service';
import { type HotelPicker, HotelModalComponent } from './hotel-modal.component';

const airline = useAirline();
const close = vi.fn();

beforeEach(() => {
  // The mock is shared by the tests, and "exactly once" would count the calls of earlier ones.
  close.mockClear();
  clock.set(new Date('2027-03-10T12:00:00'));
  TestBed.configureTestingModule({
    providers: [provideCore(), provideAnyPage(), { provide: OpenSheet, useValue: { close } }],
  });
  TestBed.inject(I18nService).init('en-US', ['en-US', 'id-ID']);
});
afterEach(() => clock.reset());

const open = (question: HotelPicker) => show(HotelModalComponent, { ...question });

it.each([
  { what: 'a stay', Type: undefined, answer: { DepartureDate: '2027-03-12', ReturnDate: '2027-03-14' } },
  { what: 'one day', Type: 'OneWay', answer: { DepartureDate: '2027-03-12', ReturnDate: '2027-03-12' } },
] as const)('answers with $what once it is chosen', async ({ Type, answer }) => {
  // The dates chosen before differ from both expected answers, so handing them back unchanged
  // would fail.
  const FlightData = { Type, DepartureDate: '2027-03-11', ReturnDate: '2027-03-12' };
  const calendar = await open({ TypeModal: 'CALENDAR', FlightData });
  // Today is the first that can be tapped.
  for (const day of [2, 4, 5]) await calendar.tap('.week button:enabled', day);
  // Index 0 is 10 March, so the taps mean 12, 14 and 15 March. A stay is complete with the second
  // tap and one day with the first; the taps left over must not answer again.
  expect(close).toHaveBeenCalledExactlyOnceWith('confirm', { Type, ...answer });
});

it('closes at once when asked for a destination without an origin', async () => {
  await open({ TypeModal: 'CHANGE', DataJourney: { Type: 'DESTINATION' } });
  expect(close).toHaveBeenCalledExactlyOnceWith('errorORI');
});

it('finds cities once their list has come, if only at the second try', async () => {
  airline().faults.add({ path: 'GetAllCity', status: 500 });
  const picker = await open({ TypeModal: 'JOURNEY', DataJourney: { Type: 'ORIGIN' } });
  const cities = () => picker.read('li small');
  expect(cities()).toEqual(['KEPULAUAN SERIBU', 'SLEMAN', 'SEMARANG']);

  const box = picker.all<HTMLInputElement>('input')[0]!;
  const type = async (text: string) => {
    box.value = text;
    box.dispatchEvent(new Event('input'));
    await picker.settle();
  };
  // Mixed case and a trailing space must still match SLEMAN, but nothing is found as long as the
  // list is missing.
  await type('Sle ');
  expect(cities()).toEqual([]);
  await picker.tap('app-load-failed ion-button');
  await vi.waitFor(() => expect(cities()).toEqual(['SLEMAN']));
  await type('');
  expect(cities()).toHaveLength(3);
});
