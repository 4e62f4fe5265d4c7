import type { BreadCrumb } from './title-breadcrumbs.component';

/** The steps of the longer flows, as their pages name them. */
const trails = {
  booking: ['Flight', 'Contact', 'Extra', 'Payment'],
  managing: ['Extra', 'Payment'],
  extra: ['Extra'],
  community: ['Book', 'Extra', 'Payment', 'Payment Summary'],
  hotel: ['Hotel', 'Contact', 'Review', 'Payment'],
  hotelRoom: ['Hotel', 'Contact', 'Extra', 'Payment'],
  checkIn: ['Finalize', 'Check Pax', 'Boarding Pass'],
  reschedule: ['Reschedule'],
  itinerary: ['Your Travel Information'],
} as const;

type Trails = typeof trails;

/** The steps of a flow with the one that the traveller is on: `trail('booking', 'Contact')`. */
export function trail<Flow extends keyof Trails>(flow: Flow, step: Trails[Flow][number]): BreadCrumb[] {
  return trails[flow].map((name) => ({ name, isActive: name === step }));
}
