import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { FlightPackageOption } from 'contract/availability';
import { PriceComponent } from '../../../shared/price.component';

/** The fare packages that the flights are sold in, each with its lowest price and what it brings. */
@Component({
  selector: 'app-package-choice',
  imports: [PriceComponent, TranslatePipe],
  template: `
    <div class="strip" role="radiogroup" [attr.aria-label]="'schedule.package' | translate">
      @for (offer of offers(); track offer.ssr) {
        <button
          type="button"
          class="chip"
          role="radio"
          [attr.aria-checked]="offer.ssr === selected()"
          [disabled]="offer.price === 'Unavailable'"
          (click)="choose.emit(offer)"
        >
          {{ offer.bundlingName }}
          @if (offer.price !== 'Unavailable') {
            <app-price [amount]="offer.price" />
          }
        </button>
      }
    </div>
    <p class="s muted">
      @for (benefit of benefits(); track benefit) {
        {{ $first ? '' : '·' }} {{ benefit | translate }}
      }
    </p>
  `,
  styles: `
    app-price {
      font-size: inherit;
    }
  `,
})
export class PackageChoiceComponent {
  readonly offers = input.required<readonly FlightPackageOption[]>();
  /** Code of the package that is listed. */
  readonly selected = input.required<string>();
  readonly choose = output<FlightPackageOption>();

  /** The airline's own words, such as "Choose your seat", are the keys of their translations. */
  protected readonly benefits = computed(() =>
    this.offers()
      .find(({ ssr }) => ssr === this.selected())
      ?.descriptions.map(({ description }) => description),
  );
}
