/*
 * Checks two sheets by what they show and by what they pass to OpenSheet.close, which is spied on.
 * For the Crestline sheet these are the benefits by date, both answers, and the route that shows
 * it without an opener. For the rating of the app they are the fields it requires, the single
 * request and the closing. Each test starts as a signed-in guest, and the clock and the spies are
 * put back afterwards because they would carry over into the next test.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { useAirline, watchRequests } from '../../../testing/airline';
import { signIn } from '../../../testing/payment-step';
import { show } from '../../../testing/show';
import { wordsOf } from '../../../testing/words';
import { clock } from '../../core/dates/clock';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { PageStateService } from '../../core/page-state/page-state.service';
import { CrestlineItinComponent } from './crestline-itin.component';
import { crestlinePage } from './crestline-page';
import { RatingModal } from './rating-app-modal.component';

const airline = useAirline();
const watchClosing = () => vi.spyOn(TestBed.inject(OpenSheet), 'close');

beforeEach(() => signIn('guest'));
afterEach(() => {
  clock.reset();
  vi.restoreAllMocks();
});

describe('The Crestline sheet', () => {
  // Today has to fall within the period, after 2021-12-31 and before 2022-07-01. For the flight
  // only the end counts: one on 2021-12-31 still gets the baggage, one at midnight on 2022-07-01
  // doesn't. Without a departure nothing is promised.
  it.each([
    ['2022-03-01', '2022-06-30T23:00:00', true],
    ['2022-03-01', '2021-12-31T10:00:00', true],
    ['2022-03-01', '2022-07-01T00:00:00', false],
    ['2021-12-31', '2022-03-01T10:00:00', false],
    ['2022-07-01', '2022-03-01T10:00:00', false],
    ['2022-03-01', undefined, false],
  ])('on %s, for a flight at %s, promises more baggage: %s', async (today, departure, promises) => {
    clock.set(`${today}T12:00:00`);
    const DataStorage = { requestBooking: { Date: departure } };
    const benefits = (await show(CrestlineItinComponent, { DataStorage })).read('li');
    // The baggage is expected as the last benefit, so its absence shows as another text in that
    // place.
    expect(benefits.at(-1)).toBe(promises ? 'Free Baggage 25Kg' : 'Extra TrailMiles');
  });

  it('answers "confirm" to the upgrade', async () => {
    const close = watchClosing();
    await (await show(CrestlineItinComponent, { Crestline: false })).tap('ion-button');
    expect(close.mock.calls).toEqual([['confirm', {}]]);
  });

  it('offers none to a booking that has it, and closes without an answer', async () => {
    const close = watchClosing();
    const sheet = await show(CrestlineItinComponent, { Crestline: true });
    expect(sheet.all('ion-button')).toEqual([]);
    await sheet.tap('app-sheet-handle');
    // One call with no arguments, as opposed to the "confirm" and empty object of the upgrade.
    expect(close.mock.calls).toEqual([[]]);
  });

  it('at its own address leads on to the upgrade, and home without a booking', async () => {
    const router = TestBed.inject(Router);
    const pageState = TestBed.inject(PageStateService);
    // Put first because the router takes the first route that matches.
    router.resetConfig([{ path: 'crestline', ...crestlinePage('members-activity') }, ...router.config]);
    // The page state holds no booking yet, so the guard turns the visit away to the public home
    // page.
    const pages = await RouterTestingHarness.create('/crestline');
    expect(router.url).toBe('/public/bookcustomer');

    // Empty objects will do, since the guard is satisfied once the three parts are there.
    const offered = { requestBooking: {}, dataSummary: {}, recordLocator: 'ABC123' };
    pageState.storage = offered;
    await pages.navigateByUrl('/crestline');
    pages.routeNativeElement!.querySelector<HTMLElement>('ion-button')!.click();
    await vi.waitFor(() => expect(router.url).toBe('/public-itinerary/upgradeCrestline?pnr=ABC123'));
    // The origin given to crestlinePage has been added, and the offered parts are unchanged.
    expect(pageState.storage).toEqual({ ...offered, fromScheduleActivity: 'members-activity' });
  });
});

describe('The rating of the app', () => {
  async function open() {
    const close = watchClosing();
    const requests = watchRequests();
    const { code } = airline().demo.booking('direct');
    const sheet = await show(RatingModal, { pnr: code, email: 'sari@example.test' });
    const box = sheet.all<HTMLTextAreaElement>('textarea')[0]!;
    // One action per required field, so that a test can leave out a single one. Index 1 is the
    // happy face, and index 3 gives four stars.
    const answers = {
      face: () => sheet.tap('[aria-pressed]', 1),
      stars: () => sheet.tap('[type=radio]', 3),
      remark: () => {
        // Two blanks count as a remark, since only an empty text is refused.
        Object.assign(box, { value: '  ' }).dispatchEvent(new Event('input'));
        return sheet.settle();
      },
    };
    // Clicks without waiting, so that two calls in a row reach the sheet while the first request
    // is under way.
    const send = () => sheet.all<HTMLElement>('ion-button')[0]!.click();
    return { ...sheet, code, box, answers, send, close, sent: () => requests().map(({ body }) => body) };
  }

  it.each(['face', 'stars', 'remark'] as const)('cannot be sent without its %s', async (missing) => {
    const { answers, all } = await open();
    const [button] = all<HTMLIonButtonElement>('ion-button');
    // The other two answers come first, so the button can only be waiting for the missing one.
    for (const [name, answer] of Object.entries(answers)) if (name !== missing) await answer();
    expect(button!.disabled).toBe(true);
    await answers[missing]();
    expect(button!.disabled).toBe(false);
  });

  it('asks what happened until the traveller is happy', async () => {
    const { answers, box } = await open();
    expect(wordsOf(box.labels[0]!)).toBe('Tell us what happened?');
    await answers.face();
    expect(wordsOf(box.labels[0]!)).toBe('Tell us what made you satisfied?');
  });

  it.each([false, true])('sends the last choices once and closes, with a failure (%s) too', async (fails) => {
    if (fails) airline().faults.add({ path: 'RatingApps', status: 500 });
    const { answers, all, tap, send, sent, close, code } = await open();
    for (const answer of Object.values(answers)) await answer();
    // Four stars become two, so two are lit and the request carries Star 2.
    await tap('[type=radio]', 1);
    expect(all('.lit')).toHaveLength(2);

    send();
    send();
    await vi.waitFor(() => expect(close.mock.calls).toEqual([[]]));
    expect(sent()).toEqual([
      { PNR: code, Satisfaction: 'happy', Star: 2, Comment: '  ', CreatedBy: 'sari@example.test' },
    ]);
  });

  it('sends nothing when it is closed', async () => {
    const { answers, tap, sent, close } = await open();
    // Everything is filled in, so nothing but the way of closing keeps the rating from being sent.
    for (const answer of Object.values(answers)) await answer();
    await tap('.corner');
    expect([close.mock.calls, sent()]).toEqual([[[]], []]);
  });
});
