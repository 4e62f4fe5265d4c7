/*
 * Sets up the voucher's details page with a sample voucher.
 */
import { inject } from '@angular/core';
import { PageStateService } from '../../core/page-state/page-state.service';
import { FOUND_VOUCHER } from '../../travel/payment/found-voucher';

/** No visible control leads to a voucher's details yet. */
export { VoucherDetailPage as default } from './voucher-detail.page';
/**
 * Needs an injection context and has to run before the page is created, which reads the voucher at
 * once.
 */
export const prepare = () =>
  inject(PageStateService).replace(FOUND_VOUCHER, {
    status: 'Available',
    voucherReference: 'HEMAT250',
    voucherAvailable: 250_000,
    bookingCode: 'R7KD2M',
    expiration: '2027-12-31T16:59:59Z',
  });
