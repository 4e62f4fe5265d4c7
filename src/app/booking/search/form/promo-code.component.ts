import { Component, inject, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import closeOutline from 'ionicons/svg/close-outline.svg' with { loader: 'text' };
import pricetagOutline from 'ionicons/svg/pricetag-outline.svg' with { loader: 'text' };
import { firstValueFrom, switchMap } from 'rxjs';
import { Overlays } from '../../../core/overlays/overlays.service';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { BookingService } from '../../../api/booking.service';
import { CommitService } from '../../../api/commit.service';
import { CodeFieldComponent } from './code-field.component';

/** Asks for a promo code and checks it. A code that the search began with stays out of sight. */
@Component({
  selector: 'app-promo-code',
  imports: [CodeFieldComponent, IconComponent, TranslatePipe],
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
        <app-icon name="pricetag-outline" />
        <b class="grow">Promo Code : {{ promoCode() }}</b>
        <button type="button" [attr.aria-label]="'search.remove' | translate" (click)="removePromoCode()">
          <app-icon name="close-outline" />
        </button>
      </div>
    } @else {
      <button type="button" class="line" (click)="isOpen.set(true)">
        <app-icon name="pricetag-outline" />
        <span class="grow">{{ 'page.book.label.promocode' | translate }}</span>
        <app-icon name="chevron-forward-outline" />
      </button>
    }
  `,
  styleUrl: './option-line.css',
})
export class PromoCodeComponent {
  readonly #booking = inject(BookingService);
  readonly #commit = inject(CommitService);
  readonly #overlays = inject(Overlays);

  readonly changed = output<string>();

  protected readonly promoCode = signal('');
  protected readonly text = signal('');
  protected readonly isOpen = signal(false);
  protected readonly isLoadingPromoCode = signal(false);

  constructor() {
    addIcons({ chevronForwardOutline, closeOutline, pricetagOutline });
  }

  protected removePromoCode(): void {
    this.#take('');
  }

  /**
   * Answers whether the search can go on. A code that the airline doesn't know stays in the field, and the search
   * keeps the one it had.
   */
  async checkPromoCode(): Promise<boolean> {
    const PromotionCode = this.text().trim().toUpperCase();
    if (!this.isOpen() || !PromotionCode) {
      this.isOpen.set(false);
      return true;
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
      this.#take(PromotionCode);
      return true;
    } catch {
      void this.#overlays.toast('Promo Code not found', { duration: 5000 });
      return false;
    } finally {
      this.isLoadingPromoCode.set(false);
    }
  }

  #take(code: string): void {
    this.promoCode.set(code);
    this.text.set(code);
    this.isOpen.set(false);
    this.changed.emit(code);
  }
}
