/*
 * Opens the real sheets through their services and works them by the DOM, as a traveller would.
 * Each test starts a call without awaiting it, since the promise settles only when the sheet
 * closes; it then waits for an element, taps, and awaits the answer last. The helpers look through
 * the whole document, because the sheets stand in an `ion-modal` and not in a fixture.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { useAirline } from '../../../../testing/airline';
import { isOff } from '../../../../testing/is-off';
import { startSession } from '../../../../testing/visitor';
import { clock } from '../../../core/dates/clock';
import { CurrencyService } from '../../../core/money/currency.service';
import { Overlays } from '../../../core/overlays/overlays.service';
import { injectSheets } from '../../../core/overlays/sheets';
import { provideCore } from '../../../core/provide-core';
import { I18nService } from '../../../core/texts/i18n.service';
import { emptySearch } from '../../../travel/search/flight-search-request';
import { BookingSheets } from './booking-sheets.service';
import { ChoiceSheets } from './choice-sheets.service';
import { JourneyBookComponent } from './journey-book.component';

useAirline();
let sheets: BookingSheets;

beforeEach(async () => {
  TestBed.configureTestingModule({
    providers: [provideCore(), provideRouter([]), BookingSheets, ChoiceSheets],
  });
  TestBed.inject(I18nService).init('en-US', ['en-US']);
  await startSession('guest');
  sheets = TestBed.inject(BookingSheets);
});
// Undoes the day that the health declaration's cases set, so that it doesn't reach the next test.
afterEach(() => clock.reset());

const all = (selector: string) => [...document.querySelectorAll<HTMLElement>(`ion-modal ${selector}`)];
/**
 * Sheets load lazily and open a while after the call, so this waits until the first match exists.
 */
const shown = (selector: string) => vi.waitUntil(() => all(selector)[0]);
const texts = (selector: string) => all(selector).map(({ textContent }) => textContent.trim());
const tap = async (selector: string) => (await shown(selector)).click();
/**
 * The header's button closes a sheet without the role "confirm", which the service turns into
 * undefined.
 */
const wayOut = 'app-page-header button';

describe('The stations', () => {
  it.each([
    { question: { Type: 'ORIGIN' }, title: 'Berangkat' },
    { question: { Type: 'DESTINATION', OriginCode: 'CGK' }, title: 'Kembali' },
  ] as const)(
    'of a search stand under "$title", and are found by code in any case',
    async ({ question, title }) => {
      const answer = sheets.station(question);
      await shown('button.tile');
      expect(texts('h1')).toEqual([title]);
      // Setting `value` from code fires no event, so the search field has to be told by hand. The
      // lower case "dps" must still find "DPS".
      Object.assign(await shown('input'), { value: 'dps' }).dispatchEvent(new Event('input'));
      await vi.waitFor(() => expect(texts('.code')).toEqual(['DPS']));
      await tap('button.tile');
      expect(await answer).toMatchObject({ role: 'confirm', data: { code: 'DPS' } });
    },
  );

  it('are refused for a destination without an origin, whoever opens them', async () => {
    const question = { Type: 'DESTINATION' } as const;
    expect(await sheets.station(question)).toEqual({ role: 'errorORI' });
    // Goes around `BookingSheets.station` and its own check, to prove that the refusal also holds
    // when the component is opened directly.
    const answer = await TestBed.runInInjectionContext(injectSheets).open(JourneyBookComponent, question);
    expect(answer).toEqual({ role: 'errorORI' });
  });

  it('stand under "Origin" where the opener gives no title', async () => {
    const answer = TestBed.runInInjectionContext(injectSheets).open(JourneyBookComponent, { Type: 'ORIGIN' });
    await shown('button.tile');
    expect(texts('h1')).toEqual(['Origin']);
    await tap(wayOut);
    // `toEqual` ignores undefined properties, so this holds for an answer with neither a role nor
    // data.
    expect(await answer).toEqual({});
  });
});

describe('The party', () => {
  const counter = (type: string, does: string) =>
    `[aria-labelledby^=party-${type}] [aria-label="One ${does}"]`;

  // The date lies within 19 to 25 July. The warning comes on opening; one more child and one more
  // infant are each refused, which makes three toasts. Taking a child away is allowed, from 2 to
  // 1, and so is adding an adult, so the answer has 2 adults and 1 child.
  it('takes no more children on the holiday, and says so at the start and at each try', async () => {
    // The spy keeps real toasts from being shown and records their texts in order.
    const toast = vi.spyOn(TestBed.inject(Overlays), 'toast').mockResolvedValue();
    const answer = sheets.party({ ...emptySearch(), Date: '2021-07-20', Child: 2 });
    await tap(counter('Child', 'more'));
    await tap(counter('Infant', 'more'));
    await tap(counter('Child', 'less'));
    await tap(counter('Adult', 'more'));
    await tap('footer ion-button');

    expect(await answer).toEqual({ Adult: 2, Child: 1, Infant: 0, Elderly: 0 });
    const refusal = 'Passengger under 18yo not allowed to fly from 19 Jul 2021 to 25 Jul 2021.';
    const warning = 'travel on 19 July 2021 to 25 July 2021, passengers under 18 years old are not allowed';
    expect(toast.mock.calls).toEqual([warning, refusal, refusal].map((text) => [text, { duration: 2000 }]));
  });

  it('counts adults alone on the pilgrimage', async () => {
    // The destination and the purpose are both set here, and the counters for children, infants
    // and the elderly are gone.
    const answer = sheets.party({ ...emptySearch(), Arival: 'JED', FlightPurpose: 'Umroh' });
    await shown('.counter');
    expect(texts('.counter b')).toEqual(['Adult']);
    await tap(wayOut);
    expect(await answer).toBeUndefined();
  });
});

// The code goes in as " abc1 " and must come back with its spaces when the form is submitted.
// Putting the sheet away gives undefined, even though a code was filled in.
it.each([
  { way: 'its button', close: () => all('form')[0]!.dispatchEvent(new Event('submit')), answer: ' abc1 ' },
  {
    way: 'putting it away',
    close: () => all('button.for-readers')[0]!.click(),
    answer: undefined,
  },
])('answers "$answer" when the promo sheet is closed by $way', async ({ close, answer }) => {
  const answered = sheets.promoCode(' abc1 ');
  await shown('ion-input');
  close();
  expect(await answered).toBe(answer);
});

// 25 July is the last day with the second notice: on the 26th, one is left.
it.each([
  { today: '2021-07-19', notices: 2 },
  { today: '2021-07-25', notices: 2 },
  { today: '2021-07-26', notices: 1 },
])('shows $notices notices with the health declaration on $today', async ({ today, notices }) => {
  // Must come before the sheet opens, as the notices depend on the day.
  clock.set(`${today}T15:00:00`);
  const answer = sheets.healthDeclaration();
  const next = await shown('footer ion-button');
  await vi.waitFor(() => expect(isOff(next)).toBe(true));
  expect(all('.notice')).toHaveLength(notices);
  // There is no header button to leave by, so the footer's button, which stays off until the box
  // is ticked, is the way on.
  expect(all(wayOut)).toEqual([]);
  await tap('ion-checkbox');
  await vi.waitFor(() => expect(isOff(next)).toBe(false));
  next.click();
  expect(await answer).toBe(true);
});

describe('A choice', () => {
  // Paying with miles leaves out the premium cabin, so the first button answers "NR" instead of
  // "CE". The cabin passed in, "NR", is the one marked as pressed in both cases.
  it.each([
    { isMiles: false, offered: ['Crestline', 'Regular Economy'], first: 'CE' },
    { isMiles: true, offered: ['Regular Economy'], first: 'NR' },
  ])('of the cabin offers $offered', async ({ isMiles, offered, first }) => {
    const answer = TestBed.inject(ChoiceSheets).cabinClass('NR', isMiles);
    await shown('li');
    expect(texts('li')).toEqual(offered);
    expect(texts('[aria-pressed=true]')).toEqual(['Regular Economy']);
    await tap('li button');
    expect(await answer).toBe(first);
  });

  it('of the currency lists each by code and name, and counts at once', async () => {
    const currency = TestBed.inject(CurrencyService);
    // Two currencies are offered, so the last item of the list is the dollar.
    currency.init('IDR', ['IDR', 'USD']);
    const answer = TestBed.inject(ChoiceSheets).currency();
    await shown('li');
    expect(texts('li')).toEqual([
      expect.stringMatching(/^IDR\s*Indonesian Rupiah$/),
      expect.stringMatching(/^USD/),
    ]);
    await tap('li:last-child button');
    expect(await answer).toBe('USD');
    // The service itself has changed too, without the caller having to apply the answer.
    expect(currency.currency).toBe('USD');
  });
});
