import { BookingFromRecordLocatorService } from '../../api/booking-from-record-locator.service';
import type { PriceDetailSource } from '../../shared/header/price-detail-source';
import { PriceDetailHeaderComponent } from './price-detail-header.component';

/** What the caret of every header opens. */
export const priceDetailSource: PriceDetailSource = {
  client: BookingFromRecordLocatorService,
  sheet: PriceDetailHeaderComponent,
};
