/*
 * Lets a member claim a scanned benefit and shows the outcome in a sheet. The benefit is read from
 * the page state, and claim() sends it through #send(), which settles on true, false or undefined.
 * That result decides what follows: true is shown in any case, false only while the page is still
 * open, and undefined not at all. The role with which the sheet closes then decides whether the
 * member leaves for the search.
 */
import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import { lastValueFrom, map } from 'rxjs';
import { BookingFromRecordLocatorService } from '../../api/booking-from-record-locator.service';
import { isRefusal, nullOnFailure } from '../../api/failures';
import { Logger } from '../../core/log/logger';
import { OneAtATime } from '../../core/one-at-a-time';
import { injectSheets } from '../../core/overlays/sheets';
import { PageStateService } from '../../core/page-state/page-state.service';
import { injectLeaveToSearch } from '../../core/session/own-search';
import { injectStillHere } from '../../core/routing/still-here';
import { EmptyStateComponent } from '../../shared/empty/empty-state.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { PictureComponent } from '../../shared/picture.component';
import { VALE_TREAT } from '../../travel/vale-treat';
import { ClaimValeTreatsModalComponent } from './claim-vale-treats-modal.component';

const log = new Logger('ClaimValeTreatComponent');

/** A merchant's benefit that a member has scanned. It can be claimed once. */
@Component({
  selector: 'claim-vale-treat',
  imports: [
    EmptyStateComponent,
    IonButton,
    IonContent,
    IonFooter,
    PageHeaderComponent,
    PictureComponent,
    TranslatePipe,
  ],
  templateUrl: './claim-vale-treat.component.html',
  styleUrl: './claim-vale-treat.component.css',
})
export class ClaimValeTreatComponent {
  readonly #passes = inject(BookingFromRecordLocatorService);
  readonly #sheets = injectSheets();
  readonly #watchPage = injectStillHere();

  /**
   * Read once, when the page is created. The entry must be in the page state by then, as
   * valeTreats is taken from it without a check.
   */
  protected readonly treat = inject(PageStateService).read(VALE_TREAT)!.valeTreats;
  protected readonly isClaimed = signal(false);
  protected readonly claiming = new OneAtATime();
  protected readonly leave = injectLeaveToSearch();

  protected async claim(): Promise<void> {
    // Taken before the first await, so that it stands for the visit in which the claim began.
    const isStillHere = this.#watchPage();
    const isClaimed = await this.claiming.run(() => this.#send());
    // A claimed benefit is shown even on another page, since the merchant wants to see it.
    if (isClaimed === undefined || (!isClaimed && !isStillHere())) return;
    this.isClaimed.set(isClaimed);
    const { valueBenefit, benefit } = this.treat;
    const { role } = await this.#sheets.open(
      ClaimValeTreatsModalComponent,
      { TypeModal: isClaimed ? 'claim' : 'error', valueBenefit, benefit },
      { backdropDismiss: false, cssClass: 'fitted centred' },
    );
    // Only the button of a successful claim closes with "close". After an error the role is
    // "close-error", and the member stays here and can try again.
    if (role === 'close' && isStillHere()) await this.leave();
  }

  /** Resolves to whether the benefit was claimed, or to undefined if the member has signed out meanwhile. */
  async #send(): Promise<boolean | undefined> {
    const { email: Email, perkPassId: PerkPassId } = this.treat;
    const claim = { Email, PerkPassId };
    try {
      // Whatever the answer holds, its arrival counts as success. A stream that completes without
      // a value gives undefined through defaultValue, where lastValueFrom would otherwise reject.
      const answer = this.#passes.claimPerkPass(claim).pipe(map(() => true));
      return await lastValueFrom(answer, { defaultValue: undefined });
    } catch (failure) {
      log.error(failure);
      // If only the answer was lost, the pass shows that the benefit is claimed.
      const pass = isRefusal(failure)
        ? null
        : await lastValueFrom(this.#passes.getClaimPerkPass(claim).pipe(nullOnFailure()));
      // Only an explicit false proves the claim. After a refusal pass is null, so the comparison
      // is undefined === false, and the member sees the error.
      return pass?.isAvailableToClaim === false;
    }
  }
}
