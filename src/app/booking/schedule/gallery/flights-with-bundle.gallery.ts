/*
 * Opens the schedule page for a guest with a fare package already selected. The ordinary handover
 * of the sample search is extended with the list of packages and the code BPX.
 */
import { inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { BundlingService } from '../../../api/bundling.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { SCHEDULE_HANDOVER } from '../../../travel/search/search-handover';
import { scheduleHandover } from '../../prepare-search';
import { guestRoad, provideRoad } from '../../road';
import { sampleSearch } from './sample-search';

export { ScheduleComponent as default } from '../schedule.component';
export const providers = [provideRoad(guestRoad)];

/** The page has no control for the package: it lists the one that it is handed. */
export async function prepare(): Promise<void> {
  const pageState = inject(PageStateService);
  // Both calls start before anything is awaited. Awaiting the search first would leave
  // `inject(BundlingService)` without an injection context.
  const [search, bundlingList] = await Promise.all([
    sampleSearch(),
    firstValueFrom(inject(BundlingService).getBundlingList()),
  ]);
  pageState.replace(SCHEDULE_HANDOVER, { ...scheduleHandover(search), bundlingList, bundlingCode: 'BPX' });
}
