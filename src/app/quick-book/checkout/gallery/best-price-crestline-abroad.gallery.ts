/*
 * Shows the best-price page to a member for an international Crestline trip with two adults, a
 * child and an infant; prepare stores the selection as the hand-over from which the page builds
 * its offer.
 */
import { inject } from '@angular/core';
import { TypeCabin } from '../../../core/constants/type-cabin';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { QUICKBOOK_HANDOVER } from '../../selection';
import { sampleSelection } from './sample-selection';

export { PublicBestPriceQuickbookComponent as default } from '../best-price.component';

export const visitor = 'member';

export function prepare(): void {
  const quickbookData = sampleSelection({
    arrivalStation: 'KUL',
    arrivalCity: 'Kuala Lumpur',
    tripType: 'International',
    classType: TypeCabin.CE,
    DataPax: { pax: { Adult: 2, Child: 1, Infant: 1, Elderly: 0 }, RequestType: 'Swivo' },
  });
  inject(PageStateService).replace(QUICKBOOK_HANDOVER, { quickbookData });
}
