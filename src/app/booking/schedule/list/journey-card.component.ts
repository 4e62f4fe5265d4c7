import { booleanAttribute, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FigurePipe } from '../../../core/money/figure.pipe';
import { PricePipe } from '../../../core/money/price.pipe';
import { PriceComponent } from '../../../shared/price.component';
import { RouteLineComponent } from '../../../shared/route-line.component';
import { placeOf } from '../../../travel/search/place';
import { StationNames } from '../find/station-names';
import { type FareCompareEntry, getPriceCompare } from '../rules/fare-comparison';
import type { ScheduleJourneyItem } from '../rules/journey-list';

let cards = 0;

/** A journey to choose. A tap anywhere on the card chooses it, except on the button for the details. */
@Component({
  selector: 'app-journey-card',
  imports: [FigurePipe, PriceComponent, PricePipe, RouteLineComponent, TranslatePipe],
  templateUrl: './journey-card.component.html',
  styleUrl: './journey-card.component.css',
  host: { class: 'card', '[class.chosen]': 'isChosen()', '[class.full]': 'item().isFullyBooked' },
})
export class JourneyCardComponent {
  readonly #names = inject(StationNames).all;

  readonly item = input.required<ScheduleJourneyItem>();
  readonly isChosen = input(false);
  /** Whether to show the price in the airline's own miles. */
  readonly isPaidInMiles = input(false);
  /** The fares of other airlines. */
  readonly others = input<readonly FareCompareEntry[]>([]);
  /** Whether these are still loading. A placeholder then keeps the card from moving under the finger. */
  readonly isComparing = input(false);
  readonly hasDetails = input(true, { transform: booleanAttribute });
  readonly choose = output();
  readonly details = output();

  protected readonly id = `flight-${cards++}`;
  protected readonly places = computed(() =>
    [this.item().from, this.item().to].map((code) => placeOf(this.#names().get(code))),
  );
  protected readonly dearer = computed(() => getPriceCompare(this.item().fares.at(0), this.others()));
}
