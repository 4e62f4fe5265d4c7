/*
 * Sends the handed-over claims while a spinner shows, then returns to the form. Sending starts
 * when the component is built, whereas the way back waits for both the result and the end of the
 * page's entry. Whether a claim failed travels back in the navigation state, which makes the form
 * show its old values. Leaving early stops only the navigation, not the sending.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { BookingService } from '../../api/booking.service';
import { injectFailureReport } from '../../core/http/failure-report';
import { failureToast, Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { Visit } from '../../core/visit';
import { claimAddress, type ClaimEntry, RETRO_CLAIMS } from './claim';
import { LoyaltyService } from './loyalty.service';

/** Sends the claims from the form one after another, and goes back there. */
@Component({
  selector: 'app-account-settings-claim-process',
  imports: [IonContent, TranslatePipe],
  template: `
    <ion-content>
      <div class="page center" role="status">
        <i class="spinner"></i>
        <h1>{{ 'page.claim-mileage.message-process.title' | translate }}</h1>
        <p>{{ 'page.claim-mileage.message-process.detail' | translate }}</p>
      </div>
    </ion-content>
  `,
  styles: `
    .page {
      place-content: center;
      justify-items: center;
      min-height: 100%;
    }
    .spinner {
      color: var(--green-act);
    }
  `,
})
export class ClaimProcessComponent {
  readonly #booking = inject(BookingService);
  readonly #loyalty = inject(LoyaltyService);
  readonly #pageState = inject(PageStateService);
  readonly #overlays = inject(Overlays);
  readonly #navigation = inject(NavController);
  readonly #report = injectFailureReport({
    text: ({ message, statusMessage }) => message || statusMessage,
    toast: { ...failureToast, duration: 3000 },
  });
  readonly #visit = new Visit();
  /** Resolves to whether a claim has failed. Goes on when the page is left: a claim can't be withdrawn. */
  readonly #isRefused = this.#processClaim();

  /** Not earlier: if this page were left while it slides in, Ionic would keep the one before. */
  async ionViewDidEnter(): Promise<void> {
    // The visit begins before the wait, so that leaving during it ends this very visit and the
    // check below notices.
    const visit = this.#visit.begin();
    const state = { isRefused: await this.#isRefused } satisfies ClaimEntry;
    if (!visit.isOver) await this.#navigation.navigateBack(claimAddress, { replaceUrl: true, state });
  }

  ionViewWillLeave(): void {
    this.#visit.end();
  }

  async #processClaim(): Promise<boolean> {
    // The route's guard lets nobody in without this hand-over. The method runs from a field
    // initialiser, so the services it uses must be declared above that field.
    const { retroClaims } = this.#pageState.read(RETRO_CLAIMS)!;
    try {
      // One session serves all the claims. Failing to get it counts as a refusal like any other.
      const { sessionId } = await firstValueFrom(this.#booking.getSessionBooking());
      // One at a time, so the first failure keeps the later claims from being sent, while those
      // before it stay claimed. The session's id replaces the empty signature from the form.
      for (const claim of retroClaims)
        await firstValueFrom(this.#loyalty.retroClaim({ ...claim, signature: sessionId }));
    } catch (failure) {
      this.#report(failure);
      return true;
    }
    // Not awaited, so the toast doesn't hold up the way back.
    void this.#overlays.toast('page.claim-mileage.message-success.detail', {
      header: 'page.claim-mileage.message-success.title',
      color: 'success',
      position: 'top',
    });
    return false;
  }
}
