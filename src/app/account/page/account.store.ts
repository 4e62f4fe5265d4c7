/*
 * Derives what the account page shows from the stored credentials, and refreshes them on entry.
 * Each card record is folded into a view that remembers the same member's earlier figures, and the
 * missing miles are calculated from that view. Separately, it has the airline draw the card as a
 * picture and opens a sheet with it.
 */
import { computed, inject, Injectable, linkedSignal } from '@angular/core';
import type { TrailMilesMembership } from 'contract/account';
import { AccountService } from '../../api/account.service';
import { Overlays } from '../../core/overlays/overlays.service';
import { injectSheets } from '../../core/overlays/sheets';
import { injectUnderCover } from '../../core/overlays/under-cover';
import { OneAtATime } from '../../core/one-at-a-time';
import { AuthenticationService } from '../../core/session/authentication.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { activationRequest } from '../../travel/miles-card';
import { type CardView, cardView, newCard, requiredPoint } from './card-view';

/**
 * Serves as source and as result of `#shown`: the source carries the member and the card, the
 * result the member and the view.
 */
interface Shown {
  member?: string;
  card?: TrailMilesMembership;
  view?: CardView;
}

const title = 'tabs.title.account';

/** The member and the TrailMiles card, fetched again whenever the page is entered. */
@Injectable()
export class AccountStore {
  readonly #account = inject(AccountService);
  readonly #authentication = inject(AuthenticationService);
  readonly #credentials = inject(CredentialsService);
  readonly #overlays = inject(Overlays);
  readonly #sheets = injectSheets();
  readonly #underCover = injectUnderCover();
  readonly #drawing = new OneAtATime();

  readonly member = computed(() => this.#credentials.credentials);
  readonly loyaltyTrailMiles = computed(() => this.#credentials.loyaltyTrailMiles);
  /** What a record lacks is kept from the same member's earlier ones. */
  readonly #shown = linkedSignal<Shown, Shown>({
    source: () => ({ member: this.member()?.user_id, card: this.loyaltyTrailMiles() }),
    computation: ({ member, card }, before) => {
      // An earlier view counts only if it belongs to the same `user_id`. After a change of member
      // it is dropped, so the next one doesn't inherit figures or a drawing.
      const view = before?.source.member === member ? before?.value.view : undefined;
      return { member, view: card ? cardView(card, view) : view };
    },
  });
  readonly view = computed(() => this.#shown().view ?? newCard);
  /**
   * Gives 0 without a card, even if `view` still holds the member's earlier figures.
   */
  readonly requiredPoint = computed(() => (this.loyaltyTrailMiles() ? requiredPoint(this.view()) : 0));

  /** Fetches the member's data. If that fails, the page shows what is stored on the device. */
  async enter(): Promise<void> {
    const message = 'page.account.label.get_data';
    // The failure is swallowed so that the status check below also runs on the stored card.
    await this.#underCover(this.#authentication.retrieveUserDetailTrailMiles(), message, title).catch(
      () => {},
    );
    if (this.loyaltyTrailMiles()?.status === 'INACTIVEEMAIL')
      void this.#overlays.toast(activationRequest, { duration: 2000, position: 'top', color: 'warning' });
  }

  async generateCard(): Promise<void> {
    if (!this.loyaltyTrailMiles())
      return this.#overlays.toast('account.no_card', { duration: 2000, position: 'top' });
    // The run lasts until the sheet's `open` has settled, not just until the picture is there.
    await this.#drawing.run(async () => {
      const file = await this.#underCover(
        this.#account.generateTrailCard(),
        'Generating Card...',
        title,
      ).catch(() => undefined);
      if (!file) {
        const message = 'Oops! Error occurred when generating card. Please try again.';
        return this.#overlays.toast(message, { duration: 2000, position: 'top', color: 'danger' });
      }
      const imgCardUrl = URL.createObjectURL(file);
      const sheet = import('./view-card-modal.component').then((m) => m.AccountViewCardModalComponent);
      const inputs = { imgCardUrl, imgFile: file, userName: this.member()?.username };
      // An object URL keeps its file in memory until it is revoked. `finally` does so even when
      // opening the sheet fails.
      await this.#sheets
        .open(sheet, inputs, { cssClass: ['whole', 'see-through'] })
        .finally(() => URL.revokeObjectURL(imgCardUrl));
    });
  }
}
