import { DestroyRef, inject } from '@angular/core';
import type { VoucherDetail } from 'contract/payment';
import { firstValueFrom } from 'rxjs';
import { PaymentService } from '../../api/payment.service';
import { Logger } from '../../core/log/logger';
import { Overlays } from '../../core/overlays/overlays.service';
import { voucherUnavailable } from '../purchase/vouchers';

const log = new Logger('VoucherLookup');

/** The kinds of vouchers that were given for a cancelled booking. */
const otpBlacklist = ['2COGRP', '2COTKT', '2COTRV', '2COV19', '2COVMY', '2COVUS', '2COV21'];

/** Whether a voucher needs a mailed code: one for a cancelled booking belongs to the owner of its mailbox. */
export function needsCode({ voucherBasisCode, bookingCode }: VoucherDetail): boolean {
  return !!bookingCode && otpBlacklist.includes(voucherBasisCode?.toUpperCase() ?? '');
}

/** Finds a voucher by its number. If it can't be used, tells the traveller and resolves to undefined. */
export function injectVoucherLookup(): (number: string) => Promise<VoucherDetail | undefined> {
  const payments = inject(PaymentService);
  const overlays = inject(Overlays);
  const life = inject(DestroyRef);

  return async (number) => {
    try {
      const voucher = await firstValueFrom(payments.getVoucherDetail(number));
      if (voucher.status === 'Available') return voucher;
    } catch (failure) {
      log.error(failure);
    }
    // No message if the traveller has closed the sheet meanwhile.
    if (life.destroyed) return undefined;
    void overlays.failure(voucherUnavailable);
    return undefined;
  };
}
