/*
 * Shows the best-price page for the one-way sample trip, whose ReturnDate is null; prepare stores
 * it as the page's hand-over.
 */
import { inject } from '@angular/core';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { QUICKBOOK_HANDOVER } from '../../selection';
import { sampleSelection } from './sample-selection';

export { PublicBestPriceQuickbookComponent as default } from '../best-price.component';

export function prepare(): void {
  const quickbookData = sampleSelection({ Type: 'OneWay' });
  inject(PageStateService).replace(QUICKBOOK_HANDOVER, { quickbookData });
}
