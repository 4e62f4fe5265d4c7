import { Hono } from 'hono';
import type { World } from '../world.ts';
import { addonsController } from './addons.ts';
import { availabilityController } from './availability.ts';
import { commitController } from './commit.ts';
import { milesController } from './miles.ts';
import { passengersController } from './passengers.ts';
import { promoController } from './promo.ts';
import { reservationController } from './reservation.ts';
import { routesController } from './routes.ts';
import { saleController } from './sale.ts';
import { tripsController } from './trips.ts';

const controllers = [
  routesController,
  availabilityController,
  saleController,
  passengersController,
  addonsController,
  reservationController,
  commitController,
  tripsController,
  promoController,
  milesController,
];

/**
 * `/api`, as far as it is about flights. The addresses group these calls in other ways than the contract
 * does, so each controller names them whole.
 */
export function flyingControllers(world: World): Hono {
  const flying = new Hono();
  for (const controller of controllers) flying.route('/', controller(world));
  return flying;
}
