import { inject, Injectable } from '@angular/core';
import type { VoucherDetail } from 'contract/payment';
import { CredentialsService } from '../../core/session/credentials.service';
import type { FlightPurchase } from '../purchase/hold-request';

/** What is applied to a purchase, and not spent yet. */
export interface Funds {
  voucher?: VoucherDetail;
  /** Rupiah, of the member's whole account. */
  credit?: number;
}

/** What was applied to the last purchase, for who goes back to its extras and then on again. */
@Injectable({ providedIn: 'root' })
export class KeptFunds {
  readonly #credentials = inject(CredentialsService);
  #last?: { purchase: string; funds: Funds };

  keep(purchase: FlightPurchase, funds: Funds): void {
    this.#last = { purchase: this.#nameOf(purchase), funds };
  }

  of(purchase: FlightPurchase): Funds {
    return this.#last?.purchase === this.#nameOf(purchase) ? this.#last.funds : {};
  }

  /** Extras make a new record of the same purchase. The airline knows it by its code, or else by its session. */
  #nameOf({ dataSsr, recordLocator }: FlightPurchase): string {
    return `${this.#credentials.activeCredentials?.user_id} ${recordLocator || dataSsr.Signature}`;
  }
}
