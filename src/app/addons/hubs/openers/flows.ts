import { baggageFlow } from '../../flows/baggage/baggage-flow';
import { diningFlow } from '../../flows/dining/dining-flow';
import { insuranceFlow } from '../../flows/insurance/insurance-flow';
import { mealFlow } from '../../flows/meals/meal-flow';
import { rapidFlow } from '../../flows/rapid/rapid-flow';
import { wonderaFlow } from '../../flows/wondera/wondera-flow';
import { souvraFlow } from '../../flows/souvra/souvra-flow';
import { seatFlow } from '../../flows/seats/seat-flow';
import type { AnyFlow } from './flow-host';

export type AddOn =
  | 'seat'
  | 'baggage'
  | 'paxService'
  | 'lounge'
  | 'meals'
  | 'insurance'
  | 'wondera'
  | 'swab'
  | 'wrapping'
  | 'dining'
  | 'souvra'
  | 'rapid';

/** Every add-on's flow. All hubs open the same ones. */
export const flows: Partial<Record<AddOn, AnyFlow>> = {
  seat: seatFlow,
  baggage: baggageFlow,
  meals: mealFlow,
  insurance: insuranceFlow,
  dining: diningFlow,
  wondera: wonderaFlow,
  rapid: rapidFlow,
  souvra: souvraFlow,
};

/** Their hand-overs hold menus or prices that arrive after the tiles. */
export const madeOfCatalogues: readonly AddOn[] = ['meals', 'insurance', 'dining', 'souvra'];
