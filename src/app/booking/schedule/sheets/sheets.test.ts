/*
 * Draws the flight sheet and the sheet of nearby days, then checks their texts, the request they
 * send and the answer they close with. Each test goes through showSheet, which spies on OpenSheet
 * before drawing; showFlight and showDays build the inputs for it. Texts must be loaded, and the
 * clock, faults and request watcher set, before a sheet is drawn, because it reads or requests its
 * data as it appears.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { AvailableJourney, FlightInfo } from 'contract/availability';
import { firstValueFrom } from 'rxjs';
import { useAirline, watchRequests } from '../../../../testing/airline';
import { fare, journey, schedule } from '../../../../testing/journeys';
import { beOn, toBali } from '../../../../testing/schedule-page';
import { BookingService } from '../../../api/booking.service';
import { show } from '../../../../testing/show';
import { dateAddDay, dateTostring } from '../../../core/dates/calendar';
import { clock } from '../../../core/dates/clock';
import { OpenSheet } from '../../../core/overlays/open-sheet';
import { I18nService } from '../../../core/texts/i18n.service';
import { emptySearch } from '../../../travel/search/flight-search-request';
import { guestRoad } from '../../road';
import { JourneySelectComponent } from './journey-select.component';
import { type DataChangeDate, ScheduleOtherDateComponent } from './schedule-other-date.component';

const airline = useAirline();

// The texts are awaited because the tests look for translated words such as "Total Price".
beforeEach(async () => {
  await beOn(guestRoad);
  await TestBed.inject(I18nService).complete();
});
// The clock is shared by the whole module, so a date set by showFlight would otherwise carry over
// into the tests that count days from now.
afterEach(() => {
  clock.reset();
  vi.restoreAllMocks();
});

/**
 * The spy records calls and still lets the real close run, since it is given no replacement.
 */
async function showSheet(sheet: Type<unknown>, inputs: Record<string, unknown>) {
  const close = vi.spyOn(TestBed.inject(OpenSheet), 'close');
  const { fixture, element: page } = await show(sheet, inputs);
  // A function, so that it reads the page at the moment of the call. White space is folded into
  // single spaces because the dot in a pattern such as /1 Mar 2026.*2 Mar 2026/ doesn't match a
  // line break.
  const text = () => page.textContent.replace(/\s+/g, ' ');
  return { fixture, page, close, text };
}

describe('a flight with its bundles', () => {
  const fares = [fare('W', 500_000)];
  const SsrList = [{ ssrCode: 'BPB', priceVariationList: [{ basePrice: 90_000 }] }];

  // Later values win: info overrides the default price of 500,000, and inputs can replace the
  // whole RequestBooking, as the premium test does.
  function showFlight(
    inputs: Record<string, unknown>,
    info: Partial<FlightInfo> = {},
    flight: AvailableJourney = journey(100, fares),
  ) {
    clock.set('2026-02-01T10:00:00Z');
    const Schedule = schedule(flight);
    // Index 0 matches the IdxJourney passed below; the sheet looks up the journey and its flight
    // info by the same index.
    Object.assign(Schedule.info.flightInfo[0]!, { priceWithTax: 500_000 }, info);
    return showSheet(JourneySelectComponent, {
      Schedule,
      IdxJourney: 0,
      RequestBooking: emptySearch(),
      ...inputs,
    });
  }

  it('tells on which day a direct flight lands', async () => {
    // Moves only the landing, to ten past one in the following night; the departure stays on 1
    // March.
    const { text } = await showFlight({}, { sta: '2026-03-02T01:10:00' });
    expect(text()).toMatch(/1 Mar 2026.*2 Mar 2026/);
    expect(text()).toContain('Total Price');
  });

  // Going back to 'none' must answer null just like touching nothing, because the selection starts
  // at 'none' and select() turns that into null outside the premium class.
  it.each([
    { chosen: ['BPB'], answer: 'BPB' },
    { chosen: ['BPB', 'none'], answer: null },
    { chosen: [], answer: null },
  ])('answers $answer after $chosen', async ({ chosen, answer }) => {
    const { page, close, text } = await showFlight({ SsrList });
    expect(text()).toMatch(/\+ IDR ?90,000/);
    // Sends the event that Ionic's radio group emits on a change, with the value in its detail,
    // instead of tapping a radio.
    for (const value of chosen)
      page
        .querySelector('ion-radio-group')!
        .dispatchEvent(new CustomEvent('ionChange', { detail: { value } }));
    page.querySelector<HTMLElement>('footer ion-button')!.click();
    expect(close).toHaveBeenCalledExactlyOnceWith('confirm', answer);
  });

  it('adds its services to the fare of the premium class, and offers no bundle', async () => {
    const RequestBooking = { ...emptySearch(), ProductClass: 'CE' };
    // Each price fills its own digits, so a missing or doubled one shows in the sum: 500,000 +
    // 1,000 + 200 + 30 + 4 = 501,234.
    const prices = { KrvPrice: 1000, InsPrice: 200, LhxPrice: 30, KrvmPrice: 4 };
    const flight = journey(100, [fare('D', 500_000, { productClass: 'CE' })]);
    const { page, close, text } = await showFlight({ SsrList, RequestBooking, ...prices }, {}, flight);
    expect(text()).toContain('501,234');
    // One choice remains although SsrList holds a bundle's price.
    expect(page.querySelectorAll('ion-radio')).toHaveLength(1);
    page.querySelector<HTMLElement>('footer ion-button')!.click();
    expect(close).toHaveBeenCalledWith('confirm', 'none');
  });

  it('shows the stops of a connection, on which no bundle can be had', async () => {
    // Three lists of fares make three legs, and so two transits between them.
    const { text } = await showFlight({ SsrList }, {}, journey(100, fares, fares, fares));
    expect(text().match(/Transit for/g)).toHaveLength(2);
    expect(text()).toContain('Not available');
  });

  it.each([
    { language: 'en-US', isPCRQuotaAvailable: true, logo: 'health-test.svg', says: 'FREE PCR' },
    { language: 'id-ID', isPCRQuotaAvailable: true, logo: 'health-test.svg', says: 'GRATIS' },
    { language: 'en-US', isPCRQuotaAvailable: false, logo: undefined, says: 'has run out' },
  ])('shows $logo with "$says"', async ({ language, isPCRQuotaAvailable, logo, says }) => {
    // The language is set and its texts awaited before drawing, since those loaded before the test
    // may be for another one.
    const texts = TestBed.inject(I18nService);
    texts.language = language;
    await texts.complete();
    const { page, text } = await showFlight({ isPCRSSRAvailable: true, isPCRQuotaAvailable });
    // Only the file name is compared. Without a picture the optional chain gives undefined, which
    // is what the last case expects.
    expect(page.querySelector<HTMLImageElement>('.notice img')?.src.split('/').at(-1)).toBe(logo);
    expect(text()).toContain(says);
  });
});

describe('the days around a journey', () => {
  // Dates are counted from the clock, so the expectations hold whatever today is.
  const day = (offset: number) => dateTostring(dateAddDay(clock.now(), offset));

  async function showDays(IdxSchedule: number | string) {
    // The request carries the session's id as its Signature, so a session is fetched first.
    const { sessionId } = await firstValueFrom(TestBed.inject(BookingService).getSessionBooking());
    const Request = { ...emptySearch(), ...toBali, Date: day(0), ReturnDate: day(5), Signature: sessionId };
    const data: DataChangeDate = { IdxSchedule, Request, FinalTax: 75_000 };
    const { page, close } = await showSheet(ScheduleOtherDateComponent, data);
    return { close, cards: [...page.querySelectorAll<HTMLButtonElement>('.days button')] };
  }

  // The text '0' also tries the input's conversion to a number. Around today the first card is
  // yesterday and stays disabled; around the return on day 5, the cards for days 4, 5 and 6 are
  // all open.
  it.each([
    { IdxSchedule: '0', first: -1, open: [false, true, true] },
    { IdxSchedule: 1, first: 4, open: [true, true, true] },
  ])(
    'lie around journey $IdxSchedule, and none before today can be chosen',
    async ({ IdxSchedule, first, open }) => {
      // Watching starts before the sheet is drawn, or its request would be missed.
      const sent = watchRequests();
      const { cards, close } = await showDays(IdxSchedule);
      expect(sent(/GetLowFare/)[0]!.body).toMatchObject({ BeginDate: day(first), EndDate: day(first + 2) });
      expect(cards.map(({ disabled }) => !disabled)).toEqual(open);
      expect(cards[2]!.textContent).toMatch(/\d,\d{3}/);
      cards[2]!.click();
      expect(close).toHaveBeenCalledExactlyOnceWith('confirm', expect.stringContaining(day(first + 2)));
    },
  );

  it('have their price, also if the airline only tells the whole', async () => {
    // The fare is an empty object, so the total of 1,250,000 is the one amount a price can come
    // from. One market in the reply gives exactly one card.
    const journeys = [{ totalAmountWithTax: 1_250_000, segments: [{ fares: [{}] }] }];
    const body = { journeyDateMarkets: [{ departureDate: day(0), journeys }] };
    airline().faults.add({ path: 'GetLowFare', status: 200, body });
    expect((await showDays(0)).cards.map(({ textContent }) => textContent)).toEqual([
      expect.stringContaining('1,250,000'),
    ]);
  });

  // A failed load leaves the resource without a value, so the list of cards is empty and no button
  // is drawn.
  it('are not shown when the airline fails', async () => {
    airline().faults.add({ path: 'GetLowFare', status: 500 });
    expect((await showDays(0)).cards).toEqual([]);
  });
});
