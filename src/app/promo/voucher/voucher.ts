import { inject } from '@angular/core';
import type { VoucherDetail } from 'contract/payment';
import { airlineTime } from '../../core/dates/calendar';
import { showFigure } from '../../core/money/figure.pipe';
import { PageStateService } from '../../core/page-state/page-state.service';
import { FOUND_VOUCHER } from '../../travel/payment/found-voucher';

/** The voucher that was looked up. Its pages are guarded, so it is there. */
export const injectVoucher = () => inject(PageStateService).read(FOUND_VOUCHER)!;

/** "Rp200.000" in Indonesian, "Rp200,000" in English: vouchers are rupiah whatever the traveller pays in. */
export const rupiahText = (amount: number, language?: string) => `Rp${showFigure(amount, language)}`;

/** In English for everybody. */
export const validUntil = ({ expiration }: VoucherDetail, format: string) =>
  expiration ? airlineTime(expiration, format) : '-';
