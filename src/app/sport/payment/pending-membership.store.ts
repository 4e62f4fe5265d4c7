import { inject, Injectable } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { catchError, concat, of, switchMap } from 'rxjs';
import { Logger } from '../../core/log/logger';
import { injectSheets } from '../../core/overlays/sheets';
import type { PendingMembership } from '../../travel/payment/membership-handover';
import { runsOut, SportMember } from '../sport-member.service';

const log = new Logger('PendingMembershipStore');

/** Loads the unpaid membership for the community's payment pages. */
@Injectable()
export class PendingMembershipStore {
  readonly #member = inject(SportMember);
  readonly #sheets = injectSheets();
  readonly #pending = rxResource({
    stream: () =>
      this.#member.findPending().pipe(
        catchError((failure: unknown) => {
          log.error(failure);
          // What was loaded before stays.
          if (this.pending) return of(this.pending);
          throw failure;
        }),
        switchMap((pending) => (pending ? concat(of(pending), runsOut(pending)) : of(pending))),
      ),
  });

  /** False during a reload: the page shows the membership until the airline has answered again. */
  readonly isLoading = () => this.#pending.isLoading() && !this.pending;
  readonly hasFailed = () => !!this.#pending.error();

  /** Undefined for a member without one. */
  get pending(): PendingMembership | undefined {
    return this.#pending.hasValue() ? this.#pending.value() : undefined;
  }

  reload(): void {
    this.#pending.reload();
  }

  async detailPayment(): Promise<void> {
    const sheet = import('./valesport-payment-detail.component').then(
      (m) => m.ValeSportPaymentDetailComponent,
    );
    const valeSportData = { name: 'VALESPORT', price: this.pending?.balanceDue };
    await this.#sheets.open(sheet, { valeSportData }, { cssClass: 'tall' });
  }
}
