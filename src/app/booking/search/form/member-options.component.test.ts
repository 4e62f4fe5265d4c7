/*
 * Signs a member in, types a referral into the rendered field and submits it. What counts is the
 * toast, the change to the search, the text left in the field and whether the button can be used
 * again.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { useAirline } from '../../../../testing/airline';
import { Overlays } from '../../../core/overlays/overlays.service';
import { provideCore } from '../../../core/provide-core';
import { AuthenticationService } from '../../../core/session/authentication.service';
import { emptySearch, type FlightSearchRequest } from '../../../travel/search/flight-search-request';
import { MemberOptionsComponent } from './member-options.component';

const airline = useAirline();

// A row without `says` expects no toast, and one without `ReferalCode` expects no change at all,
// which differs from a change to an empty code. `stays` defaults to the typed text; the digits
// alone are wiped.
it.each<{ typed: string; says?: string; ReferalCode?: string; stays?: string }>([
  { typed: '', ReferalCode: '' },
  { typed: '12345', says: 'Referral not valid', stays: '' },
  { typed: 'sari@skyvale.test', says: 'Sorry, you cannot use your own email' },
  { typed: 'budi@skyvale.test', says: 'Referral applied', ReferalCode: 'budi@skyvale.test' },
  { typed: 'nobody@skyvale.test', says: 'Referral code not found', ReferalCode: '' },
])('answers the referral "$typed" with "$says"', async ({ typed, says, ReferalCode, stays = typed }) => {
  TestBed.configureTestingModule({ providers: [provideCore(), provideRouter([])] });
  const { loginTestPass: password } = airline().world.config;
  const member = { username: 'sari@skyvale.test', password, remember: false };
  // The sign-in has to come first: the member's own address can be refused only when it is known
  // who is signed in.
  await firstValueFrom(TestBed.inject(AuthenticationService).login(member));
  const toast = vi.spyOn(TestBed.inject(Overlays), 'toast').mockResolvedValue();

  const fixture = TestBed.createComponent(MemberOptionsComponent);
  fixture.componentRef.setInput('requestBooking', emptySearch());
  const changes: Partial<FlightSearchRequest>[] = [];
  fixture.componentInstance.changed.subscribe((change) => changes.push(change));
  await fixture.whenStable();

  const page = fixture.nativeElement as HTMLElement;
  // The code field has no `type` attribute, which tells it from other inputs on the page.
  const input = page.querySelector('input:not([type])') as HTMLInputElement;
  input.value = typed;
  input.dispatchEvent(new Event('input'));
  await fixture.whenStable();
  // Unlike `submit()`, this fires the submit event that the component listens for.
  page.querySelector('form')!.requestSubmit();
  // The lookup of an address takes a while, so the toast is awaited before the rest is compared.
  await vi.waitFor(() => expect(toast.mock.calls.map(([message]) => message)).toEqual(says ? [says] : []));
  await fixture.whenStable();
  expect(changes).toEqual(ReferalCode === undefined ? [] : [{ ReferalCode }]);
  expect(input.value).toBe(stays);
  expect(page.querySelector<HTMLButtonElement>('form button')!.disabled).toBe(false);
});
