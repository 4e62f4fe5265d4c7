import { inject } from '@angular/core';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { emptySearch } from '../../../travel/search/flight-search-request';
import { FESTIVAL_SELECTION } from '../handovers';
import { provideFestivalStep } from './festival-step';
import { claimOf } from './sample-claim';

// A ticket is for one adult on a domestic flight. This party also shows other passengers and a flight abroad.
export { ContactBnvComponent as default } from './contact-bnv.component';

export const providers = provideFestivalStep();

export function prepare(): void {
  inject(PageStateService).replace(FESTIVAL_SELECTION, {
    requestBooking: { ...emptySearch(), Child: 1, Infant: 1, TripInfo: 'International' },
    keySelected: [],
    flightData: { originCity: 'Jakarta', destCity: 'Kuala Lumpur', flightType: 'Direct' },
    datastorage: claimOf('Wahyu', 'Nugroho'),
  });
}
