import { computed, inject, Injectable, signal } from '@angular/core';
import { catchError, EMPTY, of } from 'rxjs';
import { clock } from '../core/dates/clock';
import { injectFailureReport, unlessServerFails } from '../core/http/failure-report';
import { Logger } from '../core/log/logger';
import { CredentialsService } from '../core/session/credentials.service';
import { Visit } from '../core/visit';
import { injectMemberFlights } from '../itinerary/member/member-flights';
import { injectPushPermission } from '../travel/push-permission';
import { InboxService } from './inbox.service';
import { fetchInboxData, type ListedMessage, readMessages } from './messages';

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
  readonly #messages = signal<readonly ListedMessage[]>([]);

  readonly isNotificationAllowed = injectPushPermission().get() !== 'denied';
  readonly isLoading = computed(() => this.#isMsgLoading() || this.#areTripsLoading());
  /** Whether the messages couldn't be loaded. */
  readonly hasFailed = this.#hasFailed.asReadonly();
  readonly inboxMessages = this.#messages.asReadonly();

  /** Calls `refreshRecentBuy` once the device's list has the member's flights, or they couldn't be loaded. */
  enter(refreshRecentBuy: () => void): void {
    this.#visit.begin();
    this.loadMessages();
    this.#loadFlights(refreshRecentBuy);
  }

  notificationsAreReady(isReady: boolean): void {
    this.#areTripsLoading.set(!isReady);
  }

  loadMessages(): void {
    this.#isMsgLoading.set(true);
    this.#hasFailed.set(false);
    this.#inbox
      .getAllInboxMessages()
      .pipe(
        catchError((failure: unknown) => {
          log.error('Could not load messages data: ', failure);
          this.#hasFailed.set(true);
          return of([]);
        }),
        this.#visit.whileItLasts(),
      )
      .subscribe((messages) => {
        this.#messages.set(fetchInboxData(messages, readMessages.all, clock.now()));
        this.#isMsgLoading.set(false);
      });
  }

  #loadFlights(then: () => void): void {
    this.#areTripsLoading.set(true);
    const flights = this.#credentials.isAuthenticated() ? this.#memberFlights() : EMPTY;
    const isStillWanted = this.#visit.watch();
    flights.pipe(this.#visit.whileItLasts()).subscribe({
      // A cancelled request completes, too.
      complete: () => isStillWanted() && then(),
      error: (failure: unknown) => {
        log.debug('Could not load flight activity information: ', failure);
        this.#report(failure);
        then();
      },
    });
  }
}
