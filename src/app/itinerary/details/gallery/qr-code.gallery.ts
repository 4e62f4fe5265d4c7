/*
 * Gallery entry for the QR code page, filled with the payment hand-over of the demo booking
 * "direct", without a miles summary.
 */
import { PAYMENT_DETAIL_HANDOVER, paymentDetailOf } from '../handovers';
import { handOver } from './hand-over';

export { ItinQRCodeComponent as default } from '../itin-qrcode.component';
export const prepare = handOver(PAYMENT_DETAIL_HANDOVER, 'direct', ({ record, stations }) =>
  paymentDetailOf(record, stations[0]!.journeyStationDetail, { mileageSummary: null, allowSeePrice: true }),
);
