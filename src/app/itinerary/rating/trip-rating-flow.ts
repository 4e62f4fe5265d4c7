import { Injectable } from '@angular/core';
import { OneAtATime } from '../../core/one-at-a-time';
import type { SheetOptions } from '../../core/overlays/open-sheet';
import { injectSheets } from '../../core/overlays/sheets';
import type { RatingStep } from './rating-flight-modal.component';
import type { RatedSegment, RatedTrip } from './trip-rating';

const looks: Record<RatingStep, SheetOptions> = {
  RATING_FLIGHT: { cssClass: 'fitted', backdropDismiss: false },
  RATING_FLIGHT_MENU: {},
  SUCCESS: { cssClass: 'fitted' },
};

/** Opens the sheets of a rating in turn. A list provides its own, so that none opens once it is gone. */
@Injectable({ providedIn: 'root' })
export class TripRatingFlow {
  readonly #sheets = injectSheets();
  readonly #rating = new OneAtATime();

  async ratingFlight(trip: RatedTrip): Promise<void> {
    if (await this.#rating.run(() => this.#chooseAndRate(trip))) this.thank();
  }

  thank(): void {
    void this.#show('SUCCESS');
  }

  /** Resolves to whether a rating was sent. Closing the form leads back to the choice of a flight. */
  async #chooseAndRate(trip: RatedTrip): Promise<boolean> {
    const choice = await this.#show('RATING_FLIGHT', trip);
    if (choice.role !== 'FORWARD') return false;
    const { role } = await this.#show('RATING_FLIGHT_MENU', choice.data);
    return role === 'CLOSE_RATING' ? this.#chooseAndRate(trip) : role === 'SUCCESS';
  }

  #show(TypeModal: RatingStep, JourneyHistory?: RatedTrip | RatedSegment) {
    const screen = import('./rating-flight-modal.component').then((m) => m.RatingFlight);
    return this.#sheets.open<RatedSegment>(screen, { TypeModal, JourneyHistory }, looks[TypeModal]);
  }
}
