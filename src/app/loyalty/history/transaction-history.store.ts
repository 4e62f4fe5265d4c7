import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { MilesTransaction } from 'contract/loyalty';
import { finalize } from 'rxjs';
import { AccountService } from '../../api/account.service';
import { Logger } from '../../core/log/logger';
import { historyRequest } from './transactions';

const log = new Logger('TransactionHistoryComponent');

/** The member's miles, earned and spent, ten at a time. */
@Injectable()
export class TransactionHistoryStore {
  readonly #account = inject(AccountService);
  readonly #destroyed = inject(DestroyRef);

  readonly transactionHistoryData = signal<readonly MilesTransaction[]>([]);
  /** The last page that has arrived, counted from 1. */
  readonly page = signal(0);
  readonly hasMore = signal(true);
  readonly isLoading = signal(false);
  readonly hasFailed = signal(false);

  /** Asks for the next page; after a failure for the same one again. */
  requestTrailMilesTransHistory(): void {
    if (this.isLoading() || !this.hasMore()) return;
    const page = this.page() + 1;
    this.isLoading.set(true);
    this.hasFailed.set(false);
    this.#account
      .getTrailTransHistory(historyRequest(page))
      .pipe(
        finalize(() => this.isLoading.set(false)),
        takeUntilDestroyed(this.#destroyed),
      )
      .subscribe({
        next: ({ result, paging }) => {
          this.transactionHistoryData.update((all) => [...all, ...result]);
          this.page.set(page);
          // If the answer doesn't count its pages, the first empty one is the last.
          this.hasMore.set(paging ? page < paging.totalpage : !!result.length);
        },
        error: (failure: unknown) => {
          log.error('No transactions', failure);
          this.hasFailed.set(true);
        },
      });
  }
}
