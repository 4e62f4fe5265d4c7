/*
 * Supplies the member's name and company from the session, loads upcoming flights into a signal,
 * and offers an activation in a modal. `start` sets off the request and the offer side by side,
 * neither waiting for the other. An accepted offer runs through the account service to one of two
 * alerts: an error, or a success that asks for a new login.
 */
import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { UpcomingFlightEntry } from 'contract/trips';
import { finalize, firstValueFrom } from 'rxjs';
import { AccountService } from '../../api/account.service';
import { TripService } from '../../api/trip.service';
import { RoutePaths } from '../../core/constants/route-paths';
import { Overlays } from '../../core/overlays/overlays.service';
import { injectEntryState } from '../../core/routing/entry-state';
import { CredentialsService } from '../../core/session/credentials.service';
import { AlertComponent } from '../../shared/sheets/alert.component';
import type { SignedInEntry } from '../../travel/member-entries';
import { injectHomeModal } from '../sheets/home-sheets';
import { canActivate } from './home-rules';
import { SERVICE_HOME } from './homes';

/** The part of the home page that is only for members. */
@Injectable()
export class MemberHomeStore {
  readonly #log = inject(SERVICE_HOME).log;
  readonly #account = inject(AccountService);
  readonly #alerts = inject(AlertComponent);
  readonly #credentials = inject(CredentialsService);
  readonly #life = inject(DestroyRef);
  readonly #openHomeModal = injectHomeModal();
  readonly #overlays = inject(Overlays);
  readonly #entry = injectEntryState<SignedInEntry>();
  readonly #trips = inject(TripService);

  /** No part of the page shows them yet. */
  readonly upcomingSchedules = signal<readonly UpcomingFlightEntry[]>([]);
  readonly noSchedule = computed(() => !this.upcomingSchedules().length);

  get name(): string | undefined {
    return this.#credentials.credentials?.full_name;
  }

  get company(): string | undefined {
    return this.#credentials.familyCorpMember?.items.AccountRequestor?.PartnerCorpName;
  }

  start(): void {
    this.#getUpcomingFlight();
    void this.#checkIsSkyvale();
  }

  #getUpcomingFlight(): void {
    this.#trips
      .getUpcomingFlight()
      .pipe(takeUntilDestroyed(this.#life))
      .subscribe({
        next: (flights) => {
          this.upcomingSchedules.set(flights);
          this.#log.debug('success upcoming', flights);
        },
        // A failure is only logged. The list stays empty, so `noSchedule` is true after a failed
        // request as well as for a member without flights.
        error: (failure) => this.#log.error('error upcoming ', failure),
      });
  }

  /** The programme is offered right after a sign-in, and at no other time. */
  async #checkIsSkyvale(): Promise<void> {
    // The entry flag is checked first, so the credentials matter only if it is set. Missing ones
    // are passed to `canActivate` as an empty object.
    if (!this.#entry.take('isShowZVActivation') || !canActivate(this.#credentials.credentials ?? {})) return;
    if (await this.#openHomeModal('ZV_ACTIVATE')) await this.#activateViRovudavStatus();
  }

  async #activateViRovudavStatus(): Promise<void> {
    const uncover = this.#overlays.cover('Activating Feature...');
    try {
      // `finalize` removes the cover on success and on failure, before either alert opens.
      // `firstValueFrom` also rejects if the answer ends without a value, which then counts as an
      // error.
      await firstValueFrom(this.#account.updateViRovudavStatus('').pipe(finalize(uncover)));
    } catch {
      // Returning here keeps the request for a new login to activations that succeeded.
      return this.#alerts.presentSimpleAlert('OK', 'Activation Error', 'Oops! Error Occured!');
    }
    await this.#alerts.presentAlertRelogin(
      'OK',
      'page.account.label.activate_popup_title',
      'page.account.label.activate_popup_msg',
      RoutePaths.LOGIN_PATH,
    );
  }
}
