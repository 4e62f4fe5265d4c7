/*
 * Wraps `recent-buy` in its past mode and connects its `rate` output to a `TripRatingFlow` that is
 * provided here, so each instance has its own. Projected content passes through to the inner list,
 * while `refresh` and `stopParent` are relayed between the page and that list.
 */
import { booleanAttribute, Component, inject, input, output, viewChild } from '@angular/core';
import { TripRatingFlow } from '../rating/trip-rating-flow';
import { RecentBuyComponent } from './recent-buy.component';

/** The bookings of `recent-buy`, each with a button to rate it. */
@Component({
  selector: 'past-flight',
  imports: [RecentBuyComponent],
  template: `
    <recent-buy
      isPast
      [isPageNotif]="isPageNotif()"
      (stopParent)="stopParent.emit($event)"
      (rate)="rating.ratingFlight($event)"
    >
      <ng-content />
    </recent-buy>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
  providers: [TripRatingFlow],
})
export class PastFlightComponent {
  protected readonly rating = inject(TripRatingFlow);
  private readonly list = viewChild.required(RecentBuyComponent);

  readonly isPageNotif = input(false, { transform: booleanAttribute });
  readonly stopParent = output<boolean>();

  /**
   * The required view query throws if it is read before the view has been created, so call this
   * only after that.
   */
  refresh(): void {
    this.list().refresh();
  }
}
