/*
 * Tests the quick booking's sheet through its rendered page, by tapping it and checking what it is
 * closed with. `open` renders it with the closing and the alert mocked, and `calendar` adds a
 * one-way selection from Jakarta to Denpasar. The cases cover the days and the offer of the
 * premium class, then the passengers, double taps and the stations. Days are counted from today by
 * two helpers that belong together: `day` finds the cell to tap, `midnight` gives the date
 * expected for it.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { useAirline } from '../../../testing/airline';
import { useDoubleTapGuard } from '../../../testing/double-taps';
import { show } from '../../../testing/show';
import { TypeCabin } from '../../core/constants/type-cabin';
import { dateAddDay, dateTostring } from '../../core/dates/calendar';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { Overlays } from '../../core/overlays/overlays.service';
import { provideCore } from '../../core/provide-core';
import { I18nService } from '../../core/texts/i18n.service';
import { newSelection } from '../new-selection';
import type { QuickbookSelection } from '../selection';
import { quickMonths } from './quick-dates';
import { QuickbookModalComponent } from './quickbook-modal.component';

// The cases that send a click with `detail: 2` depend on this guard.
useDoubleTapGuard();

useAirline();
const day = (days: number) => `[data-day="${dateTostring(dateAddDay(undefined, days))}"]`;
/**
 * The selection holds midnights on the device's clock, so the time of day must go before the dates
 * can be equal.
 */
const midnight = (days: number) => new Date(dateAddDay(undefined, days).setHours(0, 0, 0, 0));

async function open(inputs: object) {
  const close = vi.fn();
  TestBed.configureTestingModule({
    providers: [provideCore(), provideRouter([]), { provide: OpenSheet, useValue: { close } }],
  });
  // The texts have to be complete before the sheet is rendered, since the cases look for English
  // labels such as "One more".
  TestBed.inject(I18nService).init('en-US', ['en-US']);
  await TestBed.inject(I18nService).complete();
  // The offer is declined unless a case sets another answer.
  const alert = vi.spyOn(TestBed.inject(Overlays), 'alert').mockResolvedValue('cancel');
  return { close, alert, ...(await show(QuickbookModalComponent, inputs)) };
}

async function calendar(change: Partial<QuickbookSelection> = {}) {
  const bali = { code: 'DPS', name: 'Denpasar', displayName: '', imgPath: '', tripType: 'Domestic' } as const;
  // `change` comes last, so a case can replace any default, such as the class.
  const FlightData = { ...newSelection({ code: 'CGK', name: 'Jakarta' }, bali), ...change };
  const sheet = await open({ TypeModal: 'CALENDAR', FlightData });
  return {
    ...sheet,
    FlightData,
    // The first `ion-button` is the one to book only while the calendar is shown; in the
    // passengers' step the same selector finds "Save".
    canBook: () => !sheet.all<HTMLIonButtonElement>('ion-button')[0]!.disabled,
    async switchReturn(checked: boolean) {
      sheet.all('ion-toggle')[0]!.dispatchEvent(new CustomEvent('ionChange', { detail: { checked } }));
      await sheet.settle();
    },
  };
}

describe('the calendar', () => {
  // A declined offer keeps the class and an accepted one raises it. The last trip is premium
  // already, so no offer is made and its "cancel" is never used.
  it.each([
    { classType: TypeCabin.NR, answer: 'cancel', offers: 1, booked: TypeCabin.NR },
    { classType: TypeCabin.NR, answer: 'confirm', offers: 1, booked: TypeCabin.CE },
    { classType: TypeCabin.CE, answer: 'cancel', offers: 0, booked: TypeCabin.CE },
  ])(
    'books $booked for $classType and "$answer" to the offer',
    async ({ classType, answer, offers, booked }) => {
      const { FlightData, alert, all, close, tap } = await calendar({ classType });
      alert.mockResolvedValue(answer);
      await tap(day(3));
      all('ion-button')[0]!.click();
      // Neither click is awaited, so the second falls while the offer is still open and must not
      // raise another. Without an offer the first click closes the sheet at once, which leaves no
      // such gap.
      if (offers) all('ion-button')[0]!.click();
      await vi.waitFor(() => expect(close).toHaveBeenCalledOnce());
      expect(alert).toHaveBeenCalledTimes(offers);
      expect(close).toHaveBeenCalledWith('confirm', {
        ...FlightData,
        DepartureDate: midnight(3),
        classType: booked,
        switchModal: null,
      });
    },
  );

  it.each([
    ['browser', undefined],
    ['phone', 'backdrop'],
  ])("stays when the %s's own way back closes the offer", async (_whose, role) => {
    const { alert, canBook, close, tap } = await calendar();
    // Closes only the first offer this way. The second gets the default "cancel", which does book.
    alert.mockResolvedValueOnce(role);
    await tap(day(3));
    await tap('ion-button');
    // One offer was shown, nothing was closed, and the picked day can still be booked.
    expect([alert.mock.calls.length, close.mock.calls.length, canBook()]).toEqual([1, 0, true]);
    await tap('ion-button');
    expect(close).toHaveBeenCalledOnce();
  });

  it('begins anew with the switch, and books a round trip only with both days', async () => {
    const { canBook, close, read, switchReturn, tap } = await calendar();
    await tap(day(3));
    // Drops day 3, which was picked for a one-way trip, so the bar shows its two placeholders
    // again.
    await switchReturn(true);
    expect(read('.bar b')).toEqual(['Depart', 'Round Trip']);
    // The first day of a round trip isn't enough; day 9 completes it.
    await tap(day(5));
    expect(canBook()).toBe(false);
    await tap(day(9));
    await tap('ion-button');
    await vi.waitFor(() => expect(close).toHaveBeenCalled());
    expect(close.mock.lastCall![1]).toMatchObject({
      Type: 'RoundTrip',
      DepartureDate: midnight(5),
      ReturnDate: midnight(9),
    });
  });

  it("keeps the days in sight after the passengers' step, and wants them picked again", async () => {
    const { FlightData, all, canBook, close, read, tap } = await calendar();
    await tap(day(3));
    await tap('.chip');
    await tap('[aria-label="One more"]');
    await tap('[aria-label="Back"]');
    expect(close).not.toHaveBeenCalled();
    // The plus worked on a copy, so the object passed in still has its one adult.
    expect(FlightData.DataPax.pax.Adult).toBe(1);
    // Day 3 is back as a given day: it is written in the bar and marked in the month, but it isn't
    // selected and can't be booked.
    expect(read('.bar b')[0]).toBe(dateTostring(midnight(3), 'D MMM YYYY', 'en'));
    expect(read(`${day(3)} small`)[0]).toBe('Depart');
    expect(all('[aria-selected=true]')).toEqual([]);
    expect(canBook()).toBe(false);

    await tap(day(4));
    // The first new pick replaces the given day altogether, and for a one-way trip it is enough.
    expect(read(`${day(3)} small`)[0]).toBe('');
    expect(canBook()).toBe(true);
  });

  it('shows the first entry of a day, even one without a fare', () => {
    // The first two entries fall on 1 March, the others on 2 March. The 1st gets no fare, because
    // its first entry is 0 although 700 follows. On the 2nd the first entry, 500, counts and not
    // the lower 400.
    const entries = [0, 700, 500, 400].map((price, index) => ({
      date: `2027-03-0${index < 2 ? 1 : 2}T00:00:00`,
      price,
    }));
    expect([...quickMonths.faresOf(entries)]).toEqual([['2027-03-02', 500_000]]);
  });
});

it("refuses a party that can't fly, and takes the mended one with its class", async () => {
  const pax = { Adult: 0, Child: 1, Infant: 1, Elderly: 0 };
  const { alert, close, read, tap } = await calendar({ DataPax: { pax, RequestType: 'Swivo' } });
  await tap('.chip');
  // Index 1 is the children's plus, so there are now two children and an infant, but no adult.
  await tap('[aria-label="One more"]', 1);
  await tap('ion-button');
  expect(alert.mock.lastCall![0]).toMatchObject({
    header: 'Error',
    message: 'Adult min 1, if you have child in flight,Total infant can not greater than adult ',
  });
  expect(pax).toEqual({ Adult: 0, Child: 1, Infant: 1, Elderly: 0 });

  // The refused counts are still there to be mended: one adult more makes 1 + 2 + 1 = 4
  // passengers.
  await tap('[aria-label="One more"]');
  await tap('button.premium');
  await tap('ion-button');
  expect(read('.chip')).toEqual(['4 Passenger']);
  await tap(day(3));
  // Books without an offer, because the class saved with the party is already the premium one.
  await tap('ion-button');
  expect(close.mock.lastCall![1]).toMatchObject({
    classType: 'Crestline',
    DataPax: { pax: { Adult: 1, Child: 2, Infant: 1 } },
  });
});

it('counts quick taps on a plus, but not the rest of the double tap that brought it up', async () => {
  const { all, read, settle, tap } = await calendar();
  const tapAgain = async () => {
    all('[aria-label="One more"]')[0]!.dispatchEvent(new MouseEvent('click', { detail: 2, bubbles: true }));
    await settle();
  };
  await tap('.chip');
  // The second half of the chip's double tap lands on a plus that has only just appeared, and must
  // not count.
  await tapAgain();
  expect(read('output')[0]).toBe('1');
  await tap('[aria-label="One more"]');
  // This time the tap before it was on the plus itself, so both count: 1 + 1 + 1 = 3.
  await tapAgain();
  expect(read('output')[0]).toBe('3');
});

describe('the stations', () => {
  it('are narrowed by the text as it is typed, and the one tapped is the answer, whole', async () => {
    const { all, close, read, settle, tap } = await open({
      TypeModal: 'JOURNEY',
      DataJourney: { Type: 'ORIGIN' },
    });
    // Replaces the whole text of the field and returns the codes still listed. The field only
    // takes note of the value through the event.
    const search = async (text: string) => {
      Object.assign(all('input')[0]!, { value: text }).dispatchEvent(new Event('input'));
      await settle();
      return read('.code');
    };
    expect(await search('jaki')).toEqual([]);
    expect(read('app-station-list')).toEqual(['']);
    // The text finds two stations whose codes differ from it, and the space at its end doesn't
    // matter.
    expect(await search('JAK ')).toEqual(['CGK', 'HLP']);
    await tap('button.tile', 1);
    expect(close).toHaveBeenCalledWith(
      'confirm',
      expect.objectContaining({ code: 'HLP', productInfo: { tripType: 'Domestic' } }),
    );
  });

  it('are not chosen by the rest of the double tap that opened them', async () => {
    const { all, close } = await open({ TypeModal: 'JOURNEY', DataJourney: { Type: 'ORIGIN' } });
    all('button.tile')[0]!.dispatchEvent(new MouseEvent('click', { detail: 2, bubbles: true }));
    expect(close).not.toHaveBeenCalled();
  });

  // The check runs when the sheet is initialised, so it has closed before anything is tapped.
  it('close at once when a destination is asked for without an origin', async () => {
    const { close } = await open({ TypeModal: 'JOURNEY', DataJourney: { Type: 'DESTINATION' } });
    expect(close).toHaveBeenCalledWith('errorORI');
  });
});
