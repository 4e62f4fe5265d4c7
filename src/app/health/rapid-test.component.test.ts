/*
 * Fills in the form for finding a booking as a guest or a member, and checks whether the booking
 * is opened for rapid tests or turned down with a message.
 */
import { TestBed } from '@angular/core/testing';
import type { DemoName } from '../../../backend/demo/trips';
import { useAirline } from '../../testing/airline';
import { signIn } from '../../testing/payment-step';
import { show } from '../../testing/show';
import { watchToasts } from '../../testing/toasts';
import { PageStateService } from '../core/page-state/page-state.service';
import { RAPID_TEST_LOOKUP } from './rapid-lookup';
import { RapidTestComponent } from './rapid-test.component';

const airline = useAirline();

// A row without `says` expects the lookup in the page state and no toast. The agency booking
// appears twice, because the guest is turned down and the member isn't.
it.each<{ who: 'guest' | 'member'; name: DemoName; says?: string }>([
  { who: 'guest', name: 'direct' },
  { who: 'guest', name: 'lapsed', says: 'err.itinerary.expired' },
  { who: 'guest', name: 'checkedIn', says: 'itin.label.no.extras' },
  { who: 'guest', name: 'hotel', says: 'Please contact our call center to buy rapid test' },
  { who: 'guest', name: 'agent', says: 'payment.obstacle.agency.advice' },
  { who: 'member', name: 'agent' },
])('tells a $who who wants tests for "$name": $says', async ({ who, name, says }) => {
  await signIn(who);
  const said = watchToasts();
  const { element } = await show(RapidTestComponent);
  const inputs = [...element.querySelectorAll<HTMLInputElement>('app-booking-code-fields input')];
  const { code, lastName } = airline().demo.booking(name);
  // Setting `value` from code fires no event, so the form would not notice the text without the
  // dispatched one.
  for (const [index, typed] of [code, lastName].entries()) {
    inputs[index]!.value = typed;
    inputs[index]!.dispatchEvent(new Event('input', { bubbles: true }));
  }
  // Unlike `submit`, `requestSubmit` fires the submit event that the page listens to.
  inputs[0]!.form!.requestSubmit();

  const opened = () => !!TestBed.inject(PageStateService).read(RAPID_TEST_LOOKUP);
  // The lookup is asynchronous, so both results are polled together until they match.
  await vi.waitFor(() => expect([said(), opened()]).toEqual(says ? [[says], false] : [[], true]));
});
