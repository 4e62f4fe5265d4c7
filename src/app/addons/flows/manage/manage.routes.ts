/*
 * Builds the table of lazy routes for the hub's add-on pages. Each entry joins a guard made from
 * one hand-over with a loader for one component; managePage supplies both, and the entry spreads
 * them next to its path. The paths are siblings in one flat list, so 'seat/seatpassenger' replaces
 * 'seat' and isn't rendered inside it.
 */
import type { Type } from '@angular/core';
import type { Route, Routes } from '@angular/router';
import type { Handover } from '../../../core/page-state/handover';
import { needsHandover } from '../../../core/page-state/needs-handover';
import { withTexts } from '../../../core/texts/with-texts';
import { BAG_LIST_HANDOVER } from '../../../seats/bags/bag-handovers';
import { baggageFlow } from '../baggage/baggage-flow';
import { insuranceFlow } from '../insurance/insurance-flow';
import { SEAT_CHOICE, SEAT_SEGMENT, SEAT_SEGMENTS } from '../seats/steps/seat-handovers';
import { flightListPath } from './manage-pages';

/**
 * Both baggage routes go through this import. The module is evaluated once, and later calls get
 * the same module, so the second page costs no further download.
 */
const bags = () => import('./baggage-pages');
const seats = () => import('./seat-pages');

/** The route of one of the older hub's pages. Without its hand-over, the page redirects to the flights. */
export function managePage<Keys extends object>(
  handover: Handover<Keys>,
  load: () => Promise<Type<unknown>>,
): Route {
  // The guard runs before the component is created, which lets the pages read their hand-over with
  // a non-null assertion. The guard's hand-over must therefore be the one that the page reads:
  // SeatPassenggerComponent reads SEAT_SEGMENT, and its route needs SEAT_SEGMENT.
  return { canActivate: [needsHandover(handover, flightListPath)], loadComponent: withTexts(load) };
}

/** The pages below "flight/manage". The first of each add-on reads the hand-over of that add-on's flow. */
export const manageRoutes: Routes = [
  {
    path: 'baggage',
    title: 'bag',
    ...managePage(baggageFlow.handover, async () => (await bags()).BaggageComponent),
  },
  { path: 'baggage/baglist', ...managePage(BAG_LIST_HANDOVER, async () => (await bags()).BagListComponent) },
  {
    path: 'insurance',
    ...managePage(
      insuranceFlow.handover,
      async () => (await import('./flight-manage-insurance.component')).FlightManageInsuranceComponent,
    ),
  },
  { path: 'seat', title: 'seat', ...managePage(SEAT_SEGMENTS, async () => (await seats()).SeatComponent) },
  {
    path: 'seat/seatpassenger',
    title: 'seat',
    ...managePage(SEAT_SEGMENT, async () => (await seats()).SeatPassenggerComponent),
  },
  {
    path: 'seat/seatpassenger/seatdesignator',
    ...managePage(
      SEAT_CHOICE,
      async () => (await import('./seat-designator.component')).SeatDesignatorComponent,
    ),
  },
];
