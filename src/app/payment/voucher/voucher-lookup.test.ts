/*
 * Pins down that a code is needed only if the kind is listed, whatever its case, and a booking
 * code is there.
 */
import type { VoucherDetail } from 'contract/payment';
import { needsCode } from './voucher-lookup';

it.each([
  ['2cov19', 'R7KD2M', true],
  ['2COV19', '', false],
  ['GIFT', 'R7KD2M', false],
  [null, 'R7KD2M', false],
])(
  'a voucher of the kind %s, given for "%s", needs a code: %s',
  (voucherBasisCode, bookingCode, expected) => {
    expect(needsCode({ voucherBasisCode, bookingCode } as VoucherDetail)).toBe(expected);
  },
);
