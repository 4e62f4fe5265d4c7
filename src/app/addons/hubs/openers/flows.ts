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

export type AddOn = keyof typeof flows;

/** Their hand-overs hold menus or prices that arrive after the tiles. */
export const madeOfCatalogues: readonly AddOn[] = ['meals', 'insurance', 'dining', 'souvra'];
