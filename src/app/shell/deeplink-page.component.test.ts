/*
 * Follows links to the deep link page through a real router and checks at which address the
 * traveller ends up. A case that needs the `vale-schedule-deeplink` mark puts it into
 * `localStorage` before it calls `open`, because the page reads the mark while it is being
 * created. `open` then builds the app, follows the link and returns the address that the page has
 * chosen: the flights or home. Where the search itself matters, the case afterwards reads the page
 * state.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { firstValueFrom } from 'rxjs';
import { useAirline } from '../../testing/airline';
import { usePhone } from '../../testing/phone';
import { Overlays } from '../core/overlays/overlays.service';
import { PageStateService } from '../core/page-state/page-state.service';
import { provideCore } from '../core/provide-core';
import { AuthenticationService } from '../core/session/authentication.service';
import { DeeplinkPageComponent } from './deeplink-page.component';

@Component({ template: '' })
class Page {}

describe('A link from another app', () => {
  const airline = useAirline();
  usePhone();

  // The wildcard route gives every other address an empty page, so the address that comes back
  // depends on the deep link page alone and not on the pages behind it.
  async function open(query: string, { isFirst = false } = {}): Promise<string> {
    TestBed.configureTestingModule({
      providers: [
        provideCore(),
        provideRouter([
          { path: 'valeapplink', component: DeeplinkPageComponent },
          { path: '**', component: Page },
        ]),
      ],
    });
    await TestBed.inject(Overlays).preload();
    // With `isFirst` the app has made no B2C login of its own when the link arrives.
    if (!isFirst) await firstValueFrom(TestBed.inject(AuthenticationService).loginB2c());
    const router = TestBed.inject(Router);
    await RouterTestingHarness.create(`/valeapplink?${query}`);
    // The page may navigate only after its requests, when the harness has long returned, so the
    // address is polled. A page that leads nowhere fails here by timeout.
    await vi.waitUntil(() => !router.url.startsWith('/valeapplink'));
    return router.url;
  }

  it('becomes a search whose flights come next', async () => {
    localStorage.setItem('vale-schedule-deeplink', 'true');
    // The link writes `book` and `roundtrip` in lower case and names no adults, yet `RoundTrip`
    // and one adult are expected.
    expect(await open('type=book&from=CGK&to=DPS&trip=roundtrip&paxChd=2')).toBe('/public/schedulecustomer');
    expect(TestBed.inject(PageStateService).storage).toMatchObject({
      requestBooking: {
        Departure: 'CGK',
        ArrDesc: expect.stringContaining('Denpasar'),
        Trip: 'RoundTrip',
        Adult: 1,
        Child: 2,
      },
      ssrList: [expect.arrayContaining([expect.anything()]), expect.arrayContaining([expect.anything()])],
    });
    // The mark is used up by one visit.
    expect(localStorage.getItem('vale-schedule-deeplink')).toBeNull();
  });

  it('leads a guest to the flights also when the link is what opens the app for the first time', async () => {
    localStorage.setItem('vale-schedule-deeplink', 'true');
    expect(await open('type=BOOK&from=CGK&to=DPS', { isFirst: true })).toBe('/public/schedulecustomer');
  });

  it('hands over one price list for one way', async () => {
    localStorage.setItem('vale-schedule-deeplink', 'true');
    await open('type=BOOK&from=CGK&to=DPS&trip=OneWay');
    // `toMatchObject` compares arrays at their full length, so a second list of extras would fail
    // here.
    expect(TestBed.inject(PageStateService).storage).toMatchObject({
      ssrList: [expect.arrayContaining([expect.anything()])],
      bundlingList: expect.arrayContaining([expect.anything()]),
    });
  });

  it('asks for nothing more, says so and leads home when no booking session opens', async () => {
    localStorage.setItem('vale-schedule-deeplink', 'true');
    airline().faults.add({ path: 'GetSessionId', status: 500 });
    const asked = vi.spyOn(airline(), 'request');
    // The spy sits on the prototype because `open` has yet to create the service.
    const toast = vi.spyOn(Overlays.prototype, 'toast').mockResolvedValue();
    onTestFinished(() => toast.mockRestore());
    expect(await open('type=BOOK&from=CGK&to=DPS')).toBe('/members/book');
    expect(toast).toHaveBeenCalledWith('Please try again later', { duration: 2000 });
    // The last request is the one for the session, so neither prices nor stations were asked for
    // after it failed.
    expect(asked.mock.lastCall).toMatchObject([{ url: expect.stringContaining('GetSessionId') }]);
  });

  it('leads home when no link has opened the page', async () => {
    expect(await open('type=BOOK&from=CGK&to=DPS')).toBe('/members/book');
  });

  // The two are turned away at different points: `XXX` only after the airline has answered with
  // its stations, `PAY` in the constructor, before the page requests anything.
  it.each([
    { why: 'an airport that the airline does not serve', query: 'type=BOOK&from=CGK&to=XXX' },
    { why: 'another wish', query: 'type=PAY&from=CGK&to=DPS' },
  ])('leads home after $why', async ({ query }) => {
    localStorage.setItem('vale-schedule-deeplink', 'true');
    expect(await open(query)).toBe('/members/book');
  });
});
