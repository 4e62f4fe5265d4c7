/*
 * Holds what the inbox shows and reloads it on each entry. `enter` starts a visit, takes over the
 * ids of read messages and sends two independent requests, which are tied to that visit. The
 * messages end up in signals, from which the visible list is computed; the flights only matter by
 * their end, which triggers the callback. `isLoading` waits for the messages and for the bookings,
 * whose state is reported from outside through `notificationsAreReady`.
 */
import { computed, inject, Injectable, signal } from '@angular/core';
import type { InboxMessage } from 'contract/inbox';
import { catchError, EMPTY, of } from 'rxjs';
import { clock } from '../core/dates/clock';
import { injectFailureReport, unlessServerFails } from '../core/http/failure-report';
import { Logger } from '../core/log/logger';
import { CredentialsService } from '../core/session/credentials.service';
import { Visit } from '../core/visit';
import { injectMemberFlights } from '../itinerary/member/member-flights';
import { injectPushPermission } from '../travel/push-permission';
import { InboxService } from './inbox.service';
import { fetchInboxData, readMessages } from './messages';

const log = new Logger('InboxComponent');

/** Loads the airline's messages and a member's flights whenever the inbox is entered. */
@Injectable()
export class InboxStore {
  readonly #inbox = inject(InboxService);
  readonly #credentials = inject(CredentialsService);
  readonly #memberFlights = injectMemberFlights();
  readonly #report = injectFailureReport(unlessServerFails);
  readonly #visit = new Visit();

  readonly #isMsgLoading = signal(true);
  readonly #areTripsLoading = signal(true);
  readonly #hasFailed = signal(false);
  readonly #messages = signal<readonly InboxMessage[]>([]);
  /**
   * A copy taken on each entry. Storage isn't a signal, so a message just opened would otherwise
   * stay marked as unread.
   */
  readonly #read = signal<readonly string[]>([]);

  readonly isNotificationAllowed = injectPushPermission().get() !== 'denied';
  /** False while something is shown, which stays until it has been loaded again. */
  readonly isLoading = computed(() => this.#isMsgLoading() || this.#areTripsLoading());
  /** Whether the messages couldn't be loaded. */
  readonly hasFailed = this.#hasFailed.asReadonly();
  readonly inboxMessages = computed(() => fetchInboxData(this.#messages(), this.#read(), clock.now()));

  /** Calls `refreshRecentBuy` once the device's list has the member's flights, or they couldn't be loaded. */
  enter(refreshRecentBuy: () => void): void {
    // Must come before the requests, which attach themselves to the visit that is current.
    this.#visit.begin();
    this.#read.set(readMessages.all);
    this.loadMessages();
    this.#loadFlights(refreshRecentBuy);
  }

  notificationsAreReady(isReady: boolean): void {
    this.#areTripsLoading.set(!isReady);
  }

  loadMessages(): void {
    // Messages already listed stay visible during a reload, so loading is only shown if there are
    // none.
    this.#isMsgLoading.set(!this.#messages().length);
    this.#hasFailed.set(false);
    this.#inbox
      .getAllInboxMessages()
      .pipe(
        catchError((failure: unknown) => {
          log.error('Could not load messages data: ', failure);
          this.#hasFailed.set(true);
          // An empty list instead of the error lets the subscriber below end the loading. It also
          // replaces messages shown before.
          return of([]);
        }),
        this.#visit.whileItLasts(),
      )
      .subscribe((messages) => {
        this.#messages.set(messages);
        this.#isMsgLoading.set(false);
      });
  }

  #loadFlights(then: () => void): void {
    // For a guest `EMPTY` completes at once, so the callback runs without any request.
    const flights = this.#credentials.isAuthenticated() ? this.#memberFlights() : EMPTY;
    const isStillWanted = this.#visit.watch();
    flights.pipe(this.#visit.whileItLasts()).subscribe({
      // A cancelled request completes, too.
      complete: () => isStillWanted() && then(),
      error: (failure: unknown) => {
        log.debug('Could not load flight activity information: ', failure);
        this.#report(failure);
        // The bookings known to the device are still worth showing without the member's flights.
        then();
      },
    });
  }
}
