/*
 * Draws one line in three states, all read from the promo code store: a spinner during a check,
 * the accepted code with a button to remove it, or a button to enter one. Entering goes through
 * the form's store, removing goes directly to the code's store.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import closeOutline from 'ionicons/svg/close-outline.svg' with { loader: 'text' };
import pricetagOutline from 'ionicons/svg/pricetag-outline.svg' with { loader: 'text' };
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { PromoCodeStore } from './promo-code.store';
import { SearchFormStore } from './search-form.store';

/** The form's line for a promo code: the way to enter one, or the one that was applied. */
@Component({
  selector: 'app-promo-code',
  imports: [IconComponent, TranslatePipe],
  template: `
    @if (promo.isLoadingPromoCode()) {
      <div class="line">
        <span class="spinner" role="status" [attr.aria-label]="'search.running' | translate"></span>
      </div>
    } @else if (promo.promoCode(); as code) {
      <div class="line">
        <app-icon name="pricetag-outline" />
        <b class="grow"
          >Promo Code : <bdi translate="no">{{ code }}</bdi></b
        >
        <button
          type="button"
          [attr.aria-label]="'search.remove' | translate"
          (click)="promo.removePromoCode()"
        >
          <app-icon name="close-outline" />
        </button>
      </div>
    } @else {
      <button type="button" class="line" (click)="form.showPromoCodeInput()">
        <app-icon name="pricetag-outline" />
        <span class="grow">{{ 'page.book.label.promocode' | translate }}</span>
        <app-icon name="chevron-forward-outline" />
      </button>
    }
  `,
  styleUrl: './option-line.css',
})
export class PromoCodeComponent {
  protected readonly form = inject(SearchFormStore);
  /**
   * Not provided here, so the form and this line share one instance. The template looks at the
   * running check first, which hides an earlier code until the new one is settled. Removing a code
   * clears just the traveller's own.
   */
  protected readonly promo = inject(PromoCodeStore);

  constructor() {
    // The template asks for these by their dashed names, such as 'pricetag-outline'.
    addIcons({ chevronForwardOutline, closeOutline, pricetagOutline });
  }
}
