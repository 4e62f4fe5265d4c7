/*
 * Declares the contact page twice, for members and for guests, through one builder that loads the
 * same component and differs in the road and step it provides.
 */
import type { Route } from '@angular/router';
import { needsHandover } from '../../core/page-state/needs-handover';
import type { FeatureRoutes } from '../../core/routing/feature-routes';
import { withTexts } from '../../core/texts/with-texts';
import { FLIGHT_SELECTION } from '../../travel/flights/flight-selection';
import { type BookingRoad, guestRoad, memberRoad, provideRoad } from '../road';
import { type PassengerStep, providePassengerStep } from './passenger-step';
import { guestStep, memberStep } from './steps';

/**
 * Road and step must be of the same kind, since the page gets both from here. The path is left to
 * the caller, which spreads this result beside it.
 */
function contactPage(road: BookingRoad, step: PassengerStep): Route {
  return {
    title: 'Contact',
    providers: [provideRoad(road), providePassengerStep(step)],
    canActivate: [needsHandover(FLIGHT_SELECTION, road.pages.search)],
    loadComponent: withTexts(() => import('./contact.component').then((page) => page.ContactComponent)),
  };
}

/** Who travels, and whom the airline may contact. */
export const routes: FeatureRoutes = {
  members: [{ path: 'book/contact', ...contactPage(memberRoad, memberStep) }],
  outside: [{ path: 'public/contactcustomer', ...contactPage(guestRoad, guestStep) }],
};
