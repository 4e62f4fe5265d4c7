/*
 * Renders the price card once per row and compares its whole text, so the figures and the absence
 * of a card are both covered. The rows vary a few shared fixtures for flight, voucher and hotel,
 * and each sets its own currency rate.
 */
import { TestBed } from '@angular/core/testing';
import { useAirline } from '../../../testing/airline';
import { signIn } from '../../../testing/payment-step';
import { show } from '../../../testing/show';
import { CurrencyService } from '../../core/money/currency.service';
import { HoldItineraryComponent } from './hold-itinerary.component';

useAirline();
afterEach(() => vi.restoreAllMocks());

const flight = { order: 4, currencyCode: 'IDR', bookingSum: { totalCost: 1_500_000, balanceDue: 500_000 } };
const voucher = (voucherAvailable: number) => ({ otherData: { dataVoucher: { voucherAvailable } } });
/**
 * Takes 500,000 off when the booking below is given too: its own 400,000 and the seat fee of
 * 100,000.
 */
const milesVoucher = { otherData: { dataVoucher: { voucherAvailable: 400_000, voucherBasisCode: 'MIL' } } };
const seat = { feeCode: 'SEAT', serviceCharges: [{ chargeType: 6, amount: 100_000 }] };
const booking = { bookingInfo: { booking: { passengers: [{ passengerFees: [seat] }] } } };
const dataHotel = { RoomChoosen: { rateInfo: { currency: 'IDR', price: { totalRateWithTax: 750_000 } } } };

// In the dollar row the voucher comes off first: (1,500,000 - 600,000) * 0.00007 = 63. The hotel
// row has the same rate and a voucher, and neither changes its price.
it.each<[what: string, inputs: object, rate: number, says: string]>([
  ['a flight', flight, 1, 'Total Amount IDR 1,500,000 ( IDR 500,000 )'],
  [
    'a voucher beyond the balance',
    { ...flight, ...voucher(600_000) },
    1,
    'Total Amount IDR 900,000 ( IDR 0 )',
  ],
  [
    'a miles voucher, which also pays the seat',
    { ...flight, ...milesVoucher, booking },
    1,
    'Total Amount IDR 1,000,000 ( IDR 0 )',
  ],
  ['a voucher beyond the total', { ...flight, ...voucher(2e6) }, 1, 'Total Amount IDR 0 ( IDR 0 )'],
  [
    'dollars',
    { ...flight, ...voucher(600_000), currencyCode: 'USD' },
    0.00007,
    'Total Amount USD 63 ( USD 0 )',
  ],
  ['hidden prices', { ...flight, otherData: { allowSeePrice: false } }, 1, ''],
  ['no sum yet', { order: 4 }, 1, ''],
  ['a hotel, as it is', { order: 5, dataHotel, ...voucher(600_000) }, 0.00007, 'Total Amount IDR 750,000'],
  ['no layout', { ...flight, order: 0, dataHotel }, 1, ''],
])('tells the total of %s', async (_, inputs, rate, says) => {
  await signIn('guest');
  // The rate is a getter, hence the spy on its 'get', and it has to be in place before the
  // component renders.
  vi.spyOn(TestBed.inject(CurrencyService), 'getRateValue', 'get').mockReturnValue(rate);
  // Without a card the joined text is empty, as the rows for hidden prices, no sum and no layout
  // expect.
  expect((await show(HoldItineraryComponent, inputs)).read('.card').join()).toBe(says);
});
