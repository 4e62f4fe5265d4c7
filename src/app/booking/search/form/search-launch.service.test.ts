/*
 * Tests the two steps of `SearchLaunch` with a signed-in member against the simulated airline from
 * `useAirline`. Each test awaits `memberSearch` first, because that configures the providers,
 * signs in and renews the `toast` spy; only then can it take the service from the `TestBed`. What
 * the traveller is told is read from that spy, and what goes on to the schedule page from the
 * result of `prepare`.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { useAirline } from '../../../../testing/airline';
import { Overlays } from '../../../core/overlays/overlays.service';
import { provideCore } from '../../../core/provide-core';
import { AuthenticationService } from '../../../core/session/authentication.service';
import { CredentialsService } from '../../../core/session/credentials.service';
import { I18nService } from '../../../core/texts/i18n.service';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import { memberRoad } from '../../road';
import { SearchLaunch } from './search-launch.service';

const airline = useAirline();
let toast: ReturnType<typeof vi.spyOn>;

/** A member, Mrs Sari, who flies from Jakarta to Denpasar and back. */
async function memberSearch(changes: Partial<FlightSearchRequest>): Promise<FlightSearchRequest> {
  TestBed.configureTestingModule({ providers: [provideCore(), provideRouter([])] });
  TestBed.inject(I18nService).init('en-US', ['en-US']);
  toast = vi.spyOn(TestBed.inject(Overlays), 'toast').mockResolvedValue();
  const { loginTestUser: username, loginTestPass: password } = airline().world.config;
  await firstValueFrom(TestBed.inject(AuthenticationService).login({ username, password }));
  const route = { departure: 'CGK', arival: 'DPS' };
  // The changes come last, so the fields that a test names win over those of the new search.
  return { ...memberRoad.newSearch(route, TestBed.inject(CredentialsService)), ...changes };
}

it("sends a women's party with its code", async () => {
  const search = await memberSearch({ RequestType: 'Hjn', Adult: 2, PromoCode: '' });
  const handover = await TestBed.inject(SearchLaunch).prepare(search);
  expect(handover?.requestBooking.PromoCode).toBe('UTQA03');
  expect(handover?.ssrList.map((prices) => prices?.length)).toEqual([3, 3]);
});

it('asks for no bundle prices for a budget', async () => {
  const search = await memberSearch({ IsDUO: true, Trip: 'OneWay', Arival: null });
  // This fault gives the test its force: a request for prices would fail, and `prepare` would
  // resolve to undefined instead of two empty lists.
  airline().faults.add({ path: 'GetTripAvailabilityWithSsr', status: 500 });
  const handover = await TestBed.inject(SearchLaunch).prepare(search);
  expect(handover?.ssrList).toEqual([[], []]);
});

it('stops at a code that the travel fair refuses, in its own words', async () => {
  const search = await memberSearch({ HxfrPromoCode: 'NOPE' });
  expect(await TestBed.inject(SearchLaunch).prepare(search)).toBeUndefined();
  // Two words with a space between them: a bare text key such as `covid19.search` wouldn't match.
  expect(toast).toHaveBeenCalledWith(expect.stringMatching(/\w+ \w+/), expect.anything());
});

it('says everything that speaks against a search at once', async () => {
  const search = await memberSearch({ RequestType: 'Mileage', Adult: 3, Child: 1 });
  expect(await TestBed.inject(SearchLaunch).check(search, () => {})).toBe(false);
  expect(toast).toHaveBeenCalledWith(expect.stringContaining('award ticket'), { duration: 5000 });
});
