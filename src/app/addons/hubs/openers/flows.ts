/*
 * Pairs each add-on's flow, which supplies the hand-over, with a loader for the screen that is
 * shown with it. `HubMenuStore.open` looks both up under the same key, and `FlowHost.show` writes
 * the flow's keys to the page state before it creates the screen. The flows are imported
 * statically and are there at once, while the screens come through dynamic imports. The list at
 * the end decides which loading state a tap waits for.
 */
import type { Type } from '@angular/core';
import { baggageFlow } from '../../flows/baggage/baggage-flow';
import { diningFlow } from '../../flows/dining/dining-flow';
import { insuranceFlow } from '../../flows/insurance/insurance-flow';
import { loungeFlow } from '../../flows/lounge/lounge-flow';
import { mealFlow } from '../../flows/meals/meal-flow';
import { paxServiceFlow } from '../../flows/pax-service/pax-service-flow';
import { rapidFlow } from '../../flows/rapid/rapid-flow';
import { seatFlow } from '../../flows/seats/seat-flow';
import { souvraFlow } from '../../flows/souvra/souvra-flow';
import { swabFlow } from '../../flows/swab/swab-flow';
import { wonderaFlow } from '../../flows/wondera/wondera-flow';
import { wrappingFlow } from '../../flows/wrapping/wrapping-flow';
import type { AnyFlow } from './flow-host';

/** Every add-on's flow. All hubs open the same ones. */
export const flows = {
  seat: seatFlow,
  baggage: baggageFlow,
  paxService: paxServiceFlow,
  lounge: loungeFlow,
  meals: mealFlow,
  insurance: insuranceFlow,
  wondera: wonderaFlow,
  swab: swabFlow,
  wrapping: wrappingFlow,
  dining: diningFlow,
  souvra: souvraFlow,
  rapid: rapidFlow,
} satisfies Record<string, AnyFlow>;

/**
 * `satisfies` keeps the literal keys; a type annotation on `flows` would widen this to `string`. A
 * new flow therefore doesn't compile until `screens` has a loader for it.
 */
export type AddOn = keyof typeof flows;

/** Each is loaded when its tile is first tapped. */
export const screens: Record<AddOn, () => Promise<Type<unknown>>> = {
  // A failed import rejects, and `open` turns that into a message and shows no flow.
  seat: async () => (await import('../../flows/seats/mmb-seat.component')).MmbSeatComponent,
  baggage: async () => (await import('../../flows/baggage/mmb-bag.component')).MmbBagComponent,
  paxService: async () =>
    (await import('../../flows/pax-service/mmb-pax-service.component')).MmbPaxServiceComponent,
  lounge: async () => (await import('../../flows/lounge/mmb-lounge.component')).MmbLoungeComponent,
  meals: async () => (await import('../../flows/meals/mmb-meals.component')).MmbMealsComponent,
  insurance: async () => (await import('../../flows/insurance/insurance.component')).InsuranceComponent,
  wondera: async () => (await import('../../flows/wondera/mmb-wondera.component')).MmbWonderaComponent,
  swab: async () => (await import('../../flows/swab/mmb-pcr-swab.component')).MmbPcrSwabComponent,
  wrapping: async () => (await import('../../flows/wrapping/mmb-wrapping.component')).MmbWrappingComponent,
  // Runs only after the gates and the check of the fresh offer have passed, so a refused tap
  // fetches no screen.
  dining: async () => (await import('../../flows/dining/mmb-dex.component')).MmbDexComponent,
  souvra: async () => (await import('../../flows/souvra/mmb-souvra.component')).MmbSouvraComponent,
  rapid: async () => (await import('../../flows/rapid/rapid-page.component')).RapidPageComponent,
};

/** The add-ons whose hand-overs contain menus or prices, which arrive after the tiles. */
export const madeOfCatalogues: readonly AddOn[] = ['meals', 'insurance', 'dining', 'souvra'];
