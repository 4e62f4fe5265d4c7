/*
 * Leads the traveller through the sheets for entering a voucher, and asks before one is removed.
 * The first sheet closes with a role that says whether the voucher can be applied at once or needs
 * a mailed code. In the second case the code is sent, and only then does another sheet ask for it.
 * A signal tells the hub while the sending is under way.
 */
import { inject, Injectable, signal } from '@angular/core';
import type { VoucherDetail } from 'contract/payment';
import { firstValueFrom } from 'rxjs';
import { PaymentService } from '../../api/payment.service';
import { Logger } from '../../core/log/logger';
import { Overlays } from '../../core/overlays/overlays.service';
import { injectSheets } from '../../core/overlays/sheets';
import { voucherUnavailable } from '../purchase/vouchers';
import { OtpModalComponent } from './otp-modal.component';
import { VoucherTermComponent } from './voucher-term.component';

const log = new Logger('VoucherSheets');

const sheet = { backdropDismiss: false, cssClass: 'fitted' };

/** What a hub asks the traveller about a voucher. */
@Injectable()
export class VoucherSheets {
  readonly #sheets = injectSheets();
  readonly #overlays = inject(Overlays);
  readonly #payments = inject(PaymentService);
  readonly #isSendingCode = signal(false);

  readonly isSendingCode = this.#isSendingCode.asReadonly();

  /** Resolves to the voucher to apply, if any. Some need a mailed code as proof of ownership. */
  async enter(
    { asksForCode }: { asksForCode: boolean },
    signature: string,
  ): Promise<VoucherDetail | undefined> {
    const { role, data } = await this.#sheets.open<VoucherDetail>(VoucherTermComponent, {}, sheet);
    if (role === 'confirm') return data;
    // The order matters: the code is sent last, so no mail goes out if the sheet was cancelled,
    // brought no voucher, or belongs to a hub that doesn't ask for codes.
    if (role !== 'confirm-OTP' || !data || !asksForCode || !(await this.#sendCode(signature, data)))
      return undefined;
    const inputs = { TypeModal: 'VOUCHER', VoucherDetailResponse: data, signature };
    return this.#sheets.ask(OtpModalComponent, inputs, sheet);
  }

  async confirmCancel(): Promise<boolean> {
    const answer = await this.#overlays.alert({
      header: 'page.book.label.voucher_cancel',
      message: 'page.book.label.voucher_cancel_text',
      buttons: [
        { text: 'button.yes', role: 'confirm' },
        { text: 'button.no', role: 'cancel' },
      ],
    });
    // "No" and every other way of closing the alert count as keeping the voucher.
    return answer === 'confirm';
  }

  /**
   * Resolves to false on failure instead of throwing, so `enter` can end quietly after the
   * message.
   */
  async #sendCode(signature: string, { voucherReference }: VoucherDetail): Promise<boolean> {
    this.#isSendingCode.set(true);
    try {
      await firstValueFrom(this.#payments.sendOTPVoucherV1(signature, voucherReference));
      return true;
    } catch (failure) {
      log.error(failure);
      void this.#overlays.failure(voucherUnavailable);
      return false;
    } finally {
      // Runs after success and failure alike. Otherwise a failed sending would leave the hub
      // waiting.
      this.#isSendingCode.set(false);
    }
  }
}
