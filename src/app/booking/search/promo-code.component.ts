/*
 * Switches between three views: the open field, the accepted code with a button to remove it, and
 * the line that opens the field. isOpen takes precedence, then promoCode decides. A typed code is
 * checked within a booking session, and only an accepted or a removed code goes through #take,
 * which updates the view and tells the host.
 */
import { Component, inject, output, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronForwardOutline, closeOutline, pricetagOutline } from 'ionicons/icons';
import { firstValueFrom, switchMap } from 'rxjs';
import { Overlays } from '../../core/overlays/overlays.service';
import { BookingService } from '../api/clients/booking.service';
import { CommitService } from '../api/clients/commit.service';
import { CodeFieldComponent } from './code-field.component';

/** Asks for a promo code and checks it. A code that the search began with stays out of sight. */
@Component({
  selector: 'app-promo-code',
  imports: [CodeFieldComponent, IonIcon, TranslatePipe],
  template: `
    @if (isOpen()) {
      <app-code-field
        label="page.book.label.promocode"
        takesFocus
        [(code)]="text"
        [isBusy]="isLoadingPromoCode()"
        (apply)="checkPromoCode()"
      />
    } @else if (promoCode()) {
      <div class="line">
        <ion-icon name="pricetag-outline" aria-hidden="true" />
        <b class="grow">Promo Code : {{ promoCode() }}</b>
        <button type="button" [attr.aria-label]="'search.remove' | translate" (click)="removePromoCode()">
          <ion-icon name="close-outline" aria-hidden="true" />
        </button>
      </div>
    } @else {
      <button type="button" class="line" (click)="isOpen.set(true)">
        <ion-icon name="pricetag-outline" aria-hidden="true" />
        <span class="grow">{{ 'page.book.label.promocode' | translate }}</span>
        <ion-icon name="chevron-forward-outline" aria-hidden="true" />
      </button>
    }
  `,
  styleUrl: './option-line.css',
})
export class PromoCodeComponent {
  readonly #booking = inject(BookingService);
  readonly #commit = inject(CommitService);
  readonly #overlays = inject(Overlays);

  /**
   * Emits the accepted code, or an empty text when it is removed. Typing and failed checks emit
   * nothing.
   */
  readonly changed = output<string>();

  protected readonly promoCode = signal('');
  /**
   * What is in the field, bound both ways. It is separate from promoCode, so that a draft never
   * passes for an accepted code.
   */
  protected readonly text = signal('');
  protected readonly isOpen = signal(false);
  protected readonly isLoadingPromoCode = signal(false);

  constructor() {
    addIcons({ chevronForwardOutline, closeOutline, pricetagOutline });
  }

  protected removePromoCode(): void {
    this.#take('');
  }

  /** A code that the airline doesn't know stays in the field, and the search keeps the one it had. */
  protected async checkPromoCode(): Promise<void> {
    // Spaces and case don't matter: " abc1 " is sent, shown and emitted as "ABC1".
    const PromotionCode = this.text().trim().toUpperCase();
    // Applying an empty field just closes it, without a request and without telling the host.
    if (!PromotionCode) {
      this.isOpen.set(false);
      return;
    }
    this.isLoadingPromoCode.set(true);
    try {
      await firstValueFrom(
        this.#booking
          .getSessionBooking()
          .pipe(
            switchMap(({ sessionId }) =>
              this.#commit.checkPromotionCode({ PromotionCode, Signature: sessionId }),
            ),
          ),
      );
      // Reached only when both the session and the check have answered without an error. The check
      // needs the session's id as its signature, so the two calls run one after the other.
      this.#take(PromotionCode);
    } catch {
      void this.#overlays.toast('Promo Code not found', { duration: 5000 });
    } finally {
      // Runs after success and failure alike, so the field doesn't stay busy after a code was
      // refused.
      this.isLoadingPromoCode.set(false);
    }
  }

  /**
   * The one place where an accepted code changes. It also sets the text, so that after a removal
   * the field opens empty instead of with the old code.
   */
  #take(code: string): void {
    this.promoCode.set(code);
    this.text.set(code);
    this.isOpen.set(false);
    this.changed.emit(code);
  }
}
