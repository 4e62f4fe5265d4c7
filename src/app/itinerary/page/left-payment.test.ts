/*
 * Pays for a flight, forgets what the running app held, and goes on with the same payment from the
 * itinerary. This runs for guest and member with each payment step in `steps`. `pay` serves both
 * rounds: without a purchase it starts a new one, and with the purchase handed over by "Pay Now"
 * it must end at the same booking code.
 */
import { TestBed } from '@angular/core/testing';
import { useAirline } from '../../../testing/airline';
import { goTo, pageState } from '../../../testing/itinerary-page';
import { sampleStep, showStep, signIn, type StepName, steps } from '../../../testing/payment-step';
import { arrivesAt } from '../../../testing/visitor';
import { wordsOf } from '../../../testing/words';
import { appConfig } from '../../core/config/config';
import { FLIGHT_PURCHASE, type FlightPurchase } from '../../payment/purchase/hold-request';
import { PublicItineraryComponent } from './public-itinerary.component';

useAirline();

/** Shows the itinerary, and resolves to its words and its "Pay Now". */
async function openItinerary(pnr: string) {
  await goTo('/public-itinerary', { pnr });
  const fixture = TestBed.createComponent(PublicItineraryComponent);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  return { words: wordsOf(page), payNow: page.querySelector<HTMLElement>('app-order-status ion-button')! };
}

/** Chooses a way to pay, and accepts its terms. */
async function pay(name: StepName, purchase?: FlightPurchase): Promise<string> {
  await sampleStep().flight(steps[name].channel, {}, purchase);
  const step = showStep(name);
  await step.press();
  // The bank's own page and its terms.
  if (name === 'onlineDebit') await step.press();
  // A refusal would show up as a toast, so it fails here and not later as a puzzling code.
  expect(step.toasts()).toEqual([]);
  return step.state().recordLocator!;
}

describe.each(['guest', 'member'] as const)('A %s who has left a payment and closed the app', (who) => {
  it.each(Object.keys(steps) as StepName[])('goes on with it from the itinerary: %s', async (name) => {
    await signIn(who);
    const pnr = await pay(name);
    await openItinerary(pnr);
    // Drops the services with their state, and the next line the session's storage. What the
    // second visit shows can't come from either.
    TestBed.resetTestingModule();
    sessionStorage.clear();

    await signIn(who);
    const { words, payNow } = await openItinerary(pnr);
    expect(words).toMatch(/Payment Code ?\d{10}/);
    expect(words.includes(`Virtual Account ${appConfig.bcavano}`)).toBe(name === 'virtualAccount');
    payNow.click();
    await arrivesAt('/public-itinerary/payment');
    // An equal code proves that the second round continued the held booking and didn't make
    // another.
    expect(await pay(name, pageState().read(FLIGHT_PURCHASE))).toBe(pnr);
  });
});
