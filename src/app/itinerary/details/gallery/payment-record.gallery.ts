/*
 * Gallery entry for the payment record, filled with the payments and the balance of the demo
 * booking "unpaidExtras".
 */
import { PAYMENT_RECORD_HANDOVER, paymentRecordOf } from '../handovers';
import { handOver } from './hand-over';

export { PaymentRecordComponent as default } from '../payment-record.component';
export const prepare = handOver(PAYMENT_RECORD_HANDOVER, 'unpaidExtras', ({ record }) =>
  paymentRecordOf(record),
);
