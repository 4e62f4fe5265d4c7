import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { ToastOptions } from '@ionic/angular';
import { catchError, EMPTY, finalize } from 'rxjs';
import { AccountService } from '../../../api/account.service';
import { Overlays } from '../../../core/overlays/overlays.service';
import { AuthenticationService } from '../../../core/session/authentication.service';
import { CredentialsService } from '../../../core/session/credentials.service';
import { refreshOnReturn } from '../../../travel/bookings/payer-is-back';
import { activationRequest } from '../../../travel/miles-card';
import { pictureOf } from '../../../profile/picture/picture-rules';
import { injectPictureSheet } from '../../../profile/picture/picture-sheet';

/** The picture and the miles with which a first page greets a member. Either may fail to load. */
@Injectable()
export class MemberWelcomeStore {
  readonly #account = inject(AccountService);
  readonly #authentication = inject(AuthenticationService);
  readonly #credentials = inject(CredentialsService);
  readonly #overlays = inject(Overlays);
  readonly #destroyed = inject(DestroyRef);
  readonly #pictureSheet = injectPictureSheet();
  readonly #picture = signal('');
  readonly #isLoading = signal(false);
  readonly #isCardFresh = signal(false);

  /** Empty for a member without one. */
  readonly imgProfilePicture = this.#picture.asReadonly();
  /** Whether the picture is loading. */
  readonly isLoading = this.#isLoading.asReadonly();
  /**
   * The card as the airline has confirmed it, since the miles that the device remembers may have been spent.
   * Null for a member without one, undefined until that is known.
   */
  readonly loyaltyTrailMiles = computed(() =>
    this.#isCardFresh() ? (this.#credentials.loyaltyTrailMiles ?? null) : undefined,
  );

  /** For a member, to be called at each entry to the page: the miles may have been spent since the last. */
  readonly enter = refreshOnReturn(() => this.#loadCard());

  /** `warning` is the look of the toast for a card that isn't activated yet. */
  load(warning: ToastOptions = { duration: 2000 }): void {
    this.#loadPicture();
    this.#loadCard(warning);
  }

  async showEditProfileModal(): Promise<void> {
    if (await this.#pictureSheet(this.#picture())) this.#loadPicture();
  }

  #loadPicture(): void {
    this.#isLoading.set(true);
    this.#account
      .getProfilePict()
      .pipe(
        catchError(() => EMPTY),
        finalize(() => this.#isLoading.set(false)),
        takeUntilDestroyed(this.#destroyed),
      )
      .subscribe((answer) => this.#picture.set(pictureOf(answer)));
  }

  #loadCard(warning?: ToastOptions): void {
    this.#authentication
      .retrieveUserDetailTrailMiles()
      .pipe(
        catchError(() => EMPTY),
        takeUntilDestroyed(this.#destroyed),
      )
      .subscribe(() => {
        this.#isCardFresh.set(true);
        if (warning && this.loyaltyTrailMiles()?.status === 'INACTIVEEMAIL')
          void this.#overlays.toast(activationRequest, warning);
      });
  }
}
