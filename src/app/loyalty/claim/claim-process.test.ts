/*
 * Runs the sending page against a simulated airline and then looks at the form it returns to. The
 * helper prepares a session and a hand-over, starts watching toasts and requests, and only then
 * builds the page, because building it already sends the claims. The tests call the page's Ionic
 * hooks by hand to enter and leave it. They cover the order of claims, leaving early and which
 * values the form shows afterwards.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import type { RetroClaimRequest } from 'contract/loyalty';
import { useAirline, watchRequests } from '../../../testing/airline';
import { isOff } from '../../../testing/is-off';
import { show } from '../../../testing/show';
import { watchToasts } from '../../../testing/toasts';
import { arrivesAt, provideAnyPage, startSession } from '../../../testing/visitor';
import { PageStateService } from '../../core/page-state/page-state.service';
import { provideCore } from '../../core/provide-core';
import { CredentialsService } from '../../core/session/credentials.service';
import { claimAddress, type ClaimEntry, RETRO_CLAIMS, retroClaim } from './claim';
import { ClaimMileageComponent } from './claim-mileage.component';
import { ClaimProcessComponent } from './claim-process.component';

const airline = useAirline();

/** Claims the flights of the demo member's flown booking, each written as "SUB-LOP". */
async function claim(...flights: string[]) {
  TestBed.configureTestingModule({ providers: [provideCore(), provideAnyPage()] });
  await startSession('member');
  const { credentials, loyaltyTrailMiles } = TestBed.inject(CredentialsService);
  const entry = {
    memberId: loyaltyTrailMiles!.cardNumber,
    username: 'sari',
    firstname: 'sari ',
    lastname: 'Wulandari',
    pnr: airline().demo.booking('flown').code,
  };
  // "SUB-LOP" becomes a claim from SUB to LOP. The defaults only satisfy the compiler, as a split
  // part may be undefined.
  const retroClaims = flights.map((flight) => {
    const [departure = '', arrival = ''] = flight.split('-');
    const places = { departure: { code: departure, name: '' }, arrival: { code: arrival, name: '' } };
    return retroClaim({ ...entry, ...places }, credentials!.customer_number);
  });
  // What the form would show again is the same for every test, whichever flights are claimed.
  const typed = { ...entry, departure: { code: 'SUB', name: '' }, arrival: { code: 'LOP', name: '' } };
  // The hand-over must be in place before the component is created, which reads it at once.
  TestBed.inject(PageStateService).replace(RETRO_CLAIMS, { retroClaims, entry: typed });
  const toasts = watchToasts();
  const sent = watchRequests();
  const page = TestBed.createComponent(ClaimProcessComponent).componentInstance;
  return {
    page,
    toasts,
    claims: () => sent(/RetroClaim/).map(({ body }) => body as RetroClaimRequest),
    sessions: () => sent(/GetSessionId/),
  };
}

// The number counts the claims sent, including the refused one. In the second row the repeated
// SUB-LOP is refused, so two go out and LOP-SUB never does. An empty list still opens a session
// and reports success.
it.each([
  [['SUB-LOP', 'LOP-SUB'], 2, 'page.claim-mileage.message-success.detail'],
  [['SUB-LOP', 'SUB-LOP', 'LOP-SUB'], 2, 'The miles of this flight have been claimed already.'],
  [['SUB-DPS'], 1, /has no flight from SUB to DPS/],
  [[], 0, 'page.claim-mileage.message-success.detail'],
] as const)('sends %j up to the first refusal, in one session', async (flights, count, message) => {
  const { page, toasts, claims, sessions } = await claim(...flights);
  await page.ionViewDidEnter();
  expect(claims().map(({ departureStation }) => departureStation)).toEqual(
    flights.slice(0, count).map((flight) => flight.slice(0, 3)),
  );
  expect(sessions()).toHaveLength(1);
  // All claims share one signature, so the set holds one value, or none when nothing was sent: the
  // smaller of count and 1.
  expect(new Set(claims().map(({ signature }) => signature)).size).toBe(Math.min(count, 1));
  expect(toasts()).toEqual([expect.stringMatching(message)]);
  await arrivesAt(claimAddress);
});

it('sends a claim to its end, but does not fetch back a member who has left', async () => {
  const { page, toasts } = await claim('SUB-LOP');
  // Not awaited yet: the page has to be left while the claim is still on its way.
  const entered = page.ionViewDidEnter();
  page.ionViewWillLeave();
  await entered;
  expect(toasts()).toEqual(['page.claim-mileage.message-success.detail']);
  expect(TestBed.inject(Router).url).not.toBe(claimAddress);
});

const namesIn = (form: Awaited<ReturnType<typeof show>>) =>
  form
    .all<HTMLIonInputElement>('.fields ion-input')
    .slice(0, 2)
    .map(({ value }) => value);

// The blank after "sari" must survive, which shows that the form gives back exactly what was
// typed.
it.each([
  ['SUB-LOP', ['', '']],
  ['SUB-DPS', ['sari ', 'Wulandari']],
])('gives back what was typed if the claim of %s was refused, and only then', async (flight, names) => {
  const { page } = await claim(flight);
  await page.ionViewDidEnter();
  const form = await show(ClaimMileageComponent);
  expect(namesIn(form)).toEqual(names);

  // Leaving and coming back makes a history entry without isRefused, so the form must be empty
  // even after a refusal.
  await TestBed.inject(Router).navigateByUrl('/members/account');
  await TestBed.inject(Router).navigateByUrl(claimAddress);
  expect(namesIn(await show(ClaimMileageComponent))).toEqual(['', '']);
});

it.each(['8778646259', ''])(
  'claims for the card that the member has, and for no other (%j)',
  async (memberId) => {
    await claim('SUB-DPS');
    const pageState = TestBed.inject(PageStateService);
    // Only the card number is changed. The form is then opened as if refused, which is how this
    // number gets into it.
    const entry = { ...pageState.read(RETRO_CLAIMS)!.entry!, memberId };
    pageState.merge(RETRO_CLAIMS, { entry });
    const state = { isRefused: true } satisfies ClaimEntry;
    await TestBed.inject(Router).navigateByUrl(claimAddress, { state });
    const form = await show(ClaimMileageComponent);
    const [number] = form.all<HTMLIonInputElement>('ion-input');
    const [submit] = form.all('ion-button');
    // The number is read-only in both cases. Without one the member can't fill the gap, so the
    // submit button must be off.
    expect([number!.value, number!.readonly, isOff(submit)]).toEqual([memberId, true, !memberId]);
  },
);
