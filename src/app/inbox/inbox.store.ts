import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, EMPTY, of, type Subscription } from 'rxjs';
import { StorageKeys } from '../core/constants/storage-keys';
import { clock } from '../core/dates/clock';
import { injectFailureReport } from '../core/http/failure-report';
import { Logger } from '../core/log/logger';
import { CredentialsService } from '../core/session/credentials.service';
import { storedText } from '../core/storage/stored';
import { injectMemberFlights } from '../itinerary/member/activity/member-flights';
import { InboxService } from './inbox.service';
import { fetchInboxData, type ListedMessage, readMessages } from './messages';

const log = new Logger('InboxComponent');

/** What the inbox asks on every entry: the airline's messages, and beside them a member's flights. */
@Injectable()
export class InboxStore {
  readonly #inbox = inject(InboxService);
  readonly #credentials = inject(CredentialsService);
  readonly #memberFlights = injectMemberFlights();
  readonly #report = injectFailureReport();
  readonly #life = inject(DestroyRef);
  #underWay: Subscription[] = [];

  readonly #isMsgLoading = signal(true);
  readonly #areTripsLoading = signal(true);
  readonly #messages = signal<readonly ListedMessage[] | undefined>(undefined);

  readonly isNotificationAllowed = storedText(StorageKeys.notificationState).get() !== 'denied';
  readonly isLoading = computed(() => this.#isMsgLoading() || this.#areTripsLoading());
  /** Undefined when the airline sent none. Empty when all have run out. */
  readonly inboxMessages = this.#messages.asReadonly();

  /** `refreshRecentBuy` is called once the device's list is as fresh as it gets. */
  enter(refreshRecentBuy: () => void): void {
    for (const request of this.#underWay) request.unsubscribe();
    this.#underWay = [this.#loadMessages(), this.#loadFlights(refreshRecentBuy)];
  }

  notificationsAreReady(isReady: boolean): void {
    this.#areTripsLoading.set(!isReady);
  }

  #loadMessages(): Subscription {
    this.#isMsgLoading.set(true);
    return this.#inbox
      .getAllInboxMessages()
      .pipe(
        catchError((failure: unknown) => {
          log.error('Could not load messages data: ', failure);
          return of([]);
        }),
        takeUntilDestroyed(this.#life),
      )
      .subscribe((messages) => {
        this.#messages.set(
          messages.length > 0 ? fetchInboxData(messages, readMessages.all, clock.now()) : undefined,
        );
        this.#isMsgLoading.set(false);
      });
  }

  #loadFlights(then: () => void): Subscription {
    this.#areTripsLoading.set(true);
    const flights = this.#credentials.isAuthenticated() ? this.#memberFlights() : EMPTY;
    return flights.pipe(takeUntilDestroyed(this.#life)).subscribe({
      complete: () => !this.#life.destroyed && then(),
      error: (failure: unknown) => {
        log.debug('Could not load flight activity information: ', failure);
        this.#report(failure);
        then();
      },
    });
  }
}
