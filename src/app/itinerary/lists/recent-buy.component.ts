import { booleanAttribute, Component, computed, inject, input, type OnInit, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SkeletonComponent } from '../../shared/loader/skeleton.component';
import type { RecentPurchase } from '../../travel/bookings/recent-purchases';
import { isFlown, stageOf } from '../../travel/bookings/stored-booking';
import { cardOf } from './recent-card';
import { RecentTripsStore } from './recent-trips.store';
import { TripCardComponent } from './trip-card.component';
import { TripNotificationComponent } from './trip-notification.component';
import { TripOpener } from './trip-opener';

/**
 * The bookings that this device keeps, as cards or as notifications. What is placed inside stands in their place
 * when there are none.
 */
@Component({
  selector: 'recent-buy',
  imports: [SkeletonComponent, TranslatePipe, TripCardComponent, TripNotificationComponent],
  templateUrl: './recent-buy.component.html',
  styles: `
    :host {
      display: contents;
    }
  `,
  providers: [RecentTripsStore, TripOpener],
})
export class RecentBuyComponent implements OnInit {
  protected readonly store = inject(RecentTripsStore);
  protected readonly opener = inject(TripOpener);

  /** Notifications load when their page says `refresh`, cards by themselves. */
  readonly isPageNotif = input(false, { transform: booleanAttribute });
  /** Past trips can be rated, and open without a look-up. */
  readonly isPast = input(false, { transform: booleanAttribute });
  /** The codes that its page lists itself: nobody has to wonder at a second card. */
  readonly listed = input<readonly string[]>([]);
  /** The notifications are ready, whatever became of the look-ups. */
  readonly stopParent = output<boolean>();
  readonly rate = output<RecentPurchase>();

  /** A page that has something to do before `refresh` sets it, to hide the list until then. */
  readonly isLoading = this.store.isLoading;

  protected readonly cards = computed(() =>
    this.store
      .arrRecentBuy()
      .filter(({ recordLocator }) => !this.listed().includes(recordLocator))
      .map((entry) => ({ entry, trip: cardOf(entry, entry.recordLocator === this.store.newPNR()) })),
  );

  /** Among the trips to come, those that are flown have a heading. */
  protected readonly groups = computed(() => {
    const flown = this.isPast() ? [] : this.cards().filter(({ entry }) => isFlown(entry));
    const others = this.cards().filter((card) => !flown.includes(card));
    return [{ cards: others }, { heading: 'page.activity.label.past', cards: flown }];
  });

  ngOnInit(): void {
    if (!this.isPageNotif()) this.refresh();
  }

  refresh(): void {
    this.store.refresh(this.isPageNotif(), () => {
      if (this.isPageNotif()) this.stopParent.emit(true);
    });
  }

  protected flightSearch(entry: RecentPurchase): void {
    if (this.isPast()) void this.opener.show(entry);
    else void this.opener.flightSearch(entry);
  }

  protected gotoDetailNotif(entry: RecentPurchase): void {
    this.store.markRead(entry);
    // Nobody checks in for a flight that is unpaid, or has landed.
    const stage = stageOf(entry);
    if (stage === 'hold' || stage === 'finish') this.flightSearch(entry);
    else void this.opener.checkIn(entry);
  }
}
