/*
 * Submits the code form against a stubbed airline answer and checks whether the sheet closes with
 * the voucher or a failure is shown.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { show } from '../../../testing/show';
import { PaymentService } from '../../api/payment.service';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { Overlays } from '../../core/overlays/overlays.service';
import { OtpModalComponent } from './otp-modal.component';

// Only a statusCode of 0 confirms the code; another number or an empty answer must not.
it.each([
  [{ statusCode: 0 }, true],
  [{ statusCode: 1 }, false],
  [null, false],
])('takes the answer %j for the right code: %s', async (answer, isRight) => {
  const [close, failure] = [vi.fn(), vi.fn()];
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: OpenSheet, useValue: { close } },
      { provide: Overlays, useValue: { failure } },
      { provide: PaymentService, useValue: { checkOTPVoucher: () => of(answer) } },
    ],
  });
  const voucher = { voucherReference: 'V1', email: 'sari@skyvale.test' };
  const sheet = await show(OtpModalComponent, {
    TypeModal: 'VOUCHER',
    VoucherDetailResponse: voucher,
    signature: 'S1',
  });
  sheet.all('form')[0]!.dispatchEvent(new Event('submit'));
  // Checking is asynchronous, so this waits until exactly one of the two outcomes has happened.
  await vi.waitFor(() => expect(close.mock.calls.length + failure.mock.calls.length).toBe(1));
  // In the failing rows close was never called, so the one call counted above must have been the
  // failure message.
  expect(close.mock.calls).toEqual(isRight ? [['confirm', voucher]] : []);
});
