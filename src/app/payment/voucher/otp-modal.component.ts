/*
 * Asks for the code that was mailed for a voucher and has the airline check it. The countdown
 * starts when the sheet opens and drives the form's validity, so an expired code makes the form
 * invalid until a new one is sent. Submitting runs #check, which closes the sheet with the voucher
 * or shows an error and leaves it open. Resending goes its own way, and starts the countdown anew
 * on success.
 */
import { Component, inject, input, type OnInit, signal } from '@angular/core';
import { form, validate } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import type { VoucherDetail } from 'contract/payment';
import { firstValueFrom } from 'rxjs';
import { PaymentService } from '../../api/payment.service';
import { injectFailureReport } from '../../core/http/failure-report';
import { Logger } from '../../core/log/logger';
import { meant } from '../../core/meant';
import { OneAtATime } from '../../core/one-at-a-time';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { Overlays } from '../../core/overlays/overlays.service';
import { FormDirective } from '../../shared/forms/form.directive';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';
import { PictureComponent } from '../../shared/picture.component';
import { CodeCountdown } from './code-countdown';

const log = new Logger('OtpModal');

/** Takes the code that was mailed for a voucher, and closes with the voucher once the airline accepts it. */
@Component({
  selector: 'app-otp-modal',
  imports: [FormDirective, IonButton, IonInput, PictureComponent, SubmitButtonComponent, TranslatePipe],
  template: `
    @if (TypeModal() === 'VOUCHER') {
      <form class="page center" [appForm]="codeForm">
        <app-picture path="public/assets/imgs/manage-booking/OTP.png" alt="" [width]="160" [height]="120" />
        <h1 lang="id">Masukkan Kode OTP Anda</h1>
        <!-- With a "formField", screen readers would call the code invalid: see FieldDirective. -->
        <ion-input
          lang="id"
          aria-label="Kode OTP"
          placeholder="Kode OTP"
          fill="outline"
          autocomplete="one-time-code"
          (ionInput)="code.set($event.detail.value ?? '')"
        />
        <p class="s muted" lang="id">
          Kode OTP anda telah dikirimkan ke email : <b translate="no">{{ VoucherDetailResponse().email }}</b>
        </p>
        <p class="s" lang="en" role="timer" [class.error]="countdown.isExpired()">
          OTP Expired <b>{{ countdown.timer() }}</b>
        </p>
        <p class="row s muted resend" lang="id">
          tidak menerima email?
          @if (!resending.isRunning()) {
            <button type="button" class="link" (click)="resend()">Kirim Ulang</button>
          }
        </p>
        <app-submit-button>Submit</app-submit-button>
        <ion-button expand="block" fill="clear" (click)="sheet.close('cancel', {})">
          {{ 'Cancel' | translate }}
        </ion-button>
      </form>
    }
  `,
  styles: `
    form {
      width: 100%;
      gap: var(--s2);
      padding-bottom: var(--s4);
    }
    app-picture {
      margin-inline: auto;
    }
    ion-input {
      margin-block: var(--s2);
    }
    .resend {
      justify-content: center;
      min-height: 44px;
    }
  `,
})
export class OtpModalComponent implements OnInit {
  readonly #payments = inject(PaymentService);
  readonly #overlays = inject(Overlays);
  readonly #report = injectFailureReport();

  /** What the code is for. The sheet stays empty unless it is "VOUCHER". */
  readonly TypeModal = input<string>();
  /**
   * Its reference identifies the voucher in both calls, its email is shown to the traveller, and
   * the whole object is handed back on confirmation.
   */
  readonly VoucherDetailResponse = input.required<VoucherDetail>();
  /** The signature of the purchase that the voucher is to pay. */
  readonly signature = input.required<string>();

  protected readonly sheet = inject(OpenSheet);
  /**
   * Has to be created in an injection context, as here, because it injects the DestroyRef that
   * stops its ticker with the sheet.
   */
  protected readonly countdown = new CodeCountdown();
  /**
   * The template hides the resend link while this is running, so one tap cannot be followed by a
   * second before the answer.
   */
  protected readonly resending = new OneAtATime();
  protected readonly code = signal('');
  /**
   * The rule reads a signal, so validity follows the countdown without any typing: it fails once
   * time is up and holds again after a resend. Before the first tick the code counts as not
   * expired.
   */
  protected readonly codeForm = form(
    this.code,
    (field) => validate(field, () => (this.countdown.isExpired() ? { kind: 'expired' } : undefined)),
    { submission: { action: () => this.#check() } },
  );

  ngOnInit(): void {
    // Opening the sheet sends no mail; the five minutes are counted on the assumption that the
    // code has just been sent. The input has no value before init, so this cannot move to the
    // constructor.
    if (this.TypeModal() === 'VOUCHER') this.countdown.start();
  }

  protected resend(): Promise<void> {
    return this.resending.run(async () => {
      try {
        await firstValueFrom(
          this.#payments.sendOTPVoucherV1(this.signature(), this.VoucherDetailResponse().voucherReference),
        );
        // Reached only when the request succeeded. After a failure the old code's countdown goes
        // on, and if the sheet has been closed meanwhile, start does nothing.
        this.countdown.start();
      } catch (failure) {
        this.#report(failure);
      }
    });
  }

  /**
   * Confirmation returns from inside the try. Everything else, whether another status, an empty
   * answer or a failed request, ends at the one message below, and the traveller can try again.
   */
  async #check(): Promise<void> {
    const voucher = this.VoucherDetailResponse();
    try {
      const code = meant.code(this.code());
      const answer = await firstValueFrom(this.#payments.checkOTPVoucher(voucher.voucherReference, code));
      // An empty answer is no proof.
      if (answer?.statusCode === 0) return this.sheet.close('confirm', voucher);
    } catch (failure) {
      // The cause goes only to the log; the traveller reads the same message as for a wrong code.
      log.error(failure);
    }
    // Not awaited, so the submission ends without waiting for the message to be dismissed.
    void this.#overlays.failure('OTP Validation Error');
  }
}
