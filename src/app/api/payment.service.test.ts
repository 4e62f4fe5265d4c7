/*
 * Checks how `PaymentService` and `ValeSportService` report failures, and how voucher codes travel
 * in an address. Each test starts one call, answers it through the fake backend and then looks at
 * the outcome.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import type { CardPaymentRequest, WalletPaymentRequest } from 'contract/payment';
import { refusalReason } from '../core/http/api-error-body';
import { PaymentService } from './payment.service';
import { ValeSportService } from './vale-sport.service';

beforeEach(() =>
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] }),
);

const payments = () => TestBed.inject(PaymentService);
/**
 * Matches whatever the address, and throws unless exactly one request is open.
 */
const onlyRequest = () => TestBed.inject(HttpTestingController).expectOne(() => true);
const refuse = () => onlyRequest().flush({ message: 'No.' }, { status: 400, statusText: 'Bad Request' });

it("delivers a card's failure as a value, and a wallet's as a failure", async () => {
  const refusal = { status: 400, error: { message: 'No.' } };
  // `firstValueFrom` subscribes at once, so the request is open for `refuse`. Awaiting before that
  // would hang.
  const byCard = firstValueFrom(payments().doPaymentCc({} as CardPaymentRequest));
  refuse();
  await expect(byCard).resolves.toMatchObject(refusal);

  const byWallet = firstValueFrom(payments().doEWalletBanking({} as WalletPaymentRequest));
  refuse();
  await expect(byWallet).rejects.toMatchObject(refusal);
});

it.each(['getVoucherDetail', 'sendOTPVoucher'] as const)('%s sends a code as one value, as typed', (call) => {
  payments()[call]('a b&c=d+e').subscribe();
  // Reads the address back as a server would. Unencoded, the `&` would split off a second
  // parameter `c`, and the `+` would turn into a space.
  const { searchParams } = new URL(onlyRequest().request.urlWithParams, location.href);
  expect([...searchParams]).toEqual([['voucherCode', 'a b&c=d+e']]);
});

it('fails for a membership that is refused in a successful answer', async () => {
  const renewal = { signature: 'S', MembershipId: 1, IdUser: 2 };
  const order = firstValueFrom(TestBed.inject(ValeSportService).valeSportExtendMembership(renewal));
  onlyRequest().flush({ pnr: '', numericLocator: '', errormessage: 'Unknown member' });
  // `catch` turns the rejection into a value, from which the reason is read.
  expect(refusalReason(await order.catch((failure: unknown) => failure))).toBe('Unknown member');
});
