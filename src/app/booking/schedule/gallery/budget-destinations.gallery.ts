/*
 * Prepares the page of budget destinations for a member. It searches one way from the sample's
 * origin with no destination and a budget of up to 1,000,000, then stores request and answer
 * together in the page state.
 */
import { inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { BookingService } from '../../../api/booking.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { DESTINATIONS_HANDOVER } from '../../../travel/search/search-handover';
import { memberRoad, provideRoad } from '../../road';
import { sampleSearch } from './sample-search';

export { ScheduleDuoComponent as default } from '../duo/schedule-duo.component';
export const providers = [provideRoad(memberRoad)];
export const visitor = 'member';

export async function prepare(): Promise<void> {
  // Both are injected before the first `await`, since the injection context is gone after it.
  const [booking, pageState] = [inject(BookingService), inject(PageStateService)];
  const search = await sampleSearch({ Trip: 'OneWay', RequestType: 'Duo', IsKinfolkPack: true });
  const requestBooking = {
    ...search,
    Arival: null,
    ArrDesc: null,
    MinBudget: 0 as const,
    MaxBudget: 1_000_000,
  };
  const scheduleBooking = await firstValueFrom(booking.GetDuoAvailabilityWithBundling(requestBooking));
  pageState.replace(DESTINATIONS_HANDOVER, { requestBooking, scheduleBooking });
}
