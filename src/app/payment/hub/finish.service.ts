import { inject, Injectable } from '@angular/core';
import type { BookingCommitRequest } from 'contract/commit';
import type { VoucherDetail } from 'contract/payment';
import { firstValueFrom } from 'rxjs';
import { CommitService } from '../../api/commit.service';
import { APP_CONFIG } from '../../core/config/config';
import { CredentialsService } from '../../core/session/credentials.service';
import type { FlightPurchase } from '../purchase/hold-request';
import { Settlement } from '../purchase/settlement.service';
import { PAYMENT_HUB } from './hubs';

export interface Finishing {
  purchase: FlightPurchase;
  request: BookingCommitRequest;
  /** Called as soon as the booking has its code, even if a later call fails. */
  committed: (recordLocator: string) => void;
}

/** Finishes a purchase for which no payment channel is needed: by voucher or by credit file. */
@Injectable()
export class Finish {
  readonly #hub = inject(PAYMENT_HUB);
  readonly #settlement = inject(Settlement);
  readonly #commit = inject(CommitService);
  readonly #credentials = inject(CredentialsService);
  readonly #config = inject(APP_CONFIG);

  /** If the airline refuses the voucher, the booking is held without free extras, and all of it stays due. */
  async withVoucher({ purchase, request, committed }: Finishing, voucher?: VoucherDetail): Promise<void> {
    const isAccepted = await this.#settlement.paymentWithVoucher(voucher, purchase);
    if (isAccepted) await this.#settlement.overrideSsrVoucher(voucher, purchase, this.#hub.waiverCustomer);
    const call = this.#hub.commit({
      isAccepted,
      isProduction: this.#config.production,
      isGuest: this.#credentials.isB2CAuthenticated(),
    });
    const commit = () => firstValueFrom(this.#commit[call](request));
    const answer = await this.#settlement.hold(purchase, commit, committed);
    await this.#settlement.commentAndMail(this.#hub.comments, answer, purchase, voucher);
  }

  async withCreditFile({ purchase, request, committed }: Finishing): Promise<void> {
    await this.#settlement.payWithCreditFile(purchase);
    const commit = () => firstValueFrom(this.#commit.bookingCommitSendETicket(request));
    const answer = await this.#settlement.hold(purchase, commit, committed);
    const { recordLocator } = answer.bookingUpdateResponseData.success;
    await this.#settlement.addBookingComment(this.#hub.comments, recordLocator, purchase);
  }
}
