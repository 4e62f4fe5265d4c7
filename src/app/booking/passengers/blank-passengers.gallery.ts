/*
 * Sets up the passenger page with blank entries on the guest road. `prepare` asks for the
 * salutations and then stores them with the search and an empty list of journeys, the data that
 * the flight pages hand on otherwise.
 */
import { inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { ReferenceLists } from '../../api/reference-lists.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { FLIGHT_SELECTION } from '../../travel/flights/flight-selection';
import { emptySearch } from '../../travel/search/flight-search-request';
import { guestRoad, provideRoad } from '../road';
import { providePassengerStep } from './passenger-step';
import { guestStep } from './steps';

// A family's step, empty as in production. No flights are sold, so the airline refuses "Submit".
export { ContactComponent as default } from './contact.component';

/**
 * `sample` returns the blank entries unchanged and stands after the spread, so it overrides one
 * that `guestStep` may bring.
 */
export const providers = [
  provideRoad(guestRoad),
  providePassengerStep({ ...guestStep, sample: (blank) => blank }),
];

export async function prepare(): Promise<void> {
  const pageState = inject(PageStateService);
  const salutation = await firstValueFrom(inject(ReferenceLists).getSalutations());
  const requestBooking = { ...emptySearch(), Adult: 2, Child: 1, Infant: 1, Elderly: 1 };
  pageState.merge(FLIGHT_SELECTION, { requestBooking, keySelected: [], salutation });
}
