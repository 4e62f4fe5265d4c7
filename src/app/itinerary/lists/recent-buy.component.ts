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
 * The bookings that are stored on this device, as cards or as notifications. Its content is shown if there
 * are none.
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

  /** Notifications are loaded only when their page calls `refresh`, cards also by themselves. */
  readonly isPageNotif = input(false, { transform: booleanAttribute });
  /** Past trips can be rated, and open without a look-up. */
  readonly isPast = input(false, { transform: booleanAttribute });
  /** The codes of bookings that the page already shows. They are left out here. */
  readonly listed = input<readonly string[]>([]);
  /** Emitted when the notifications are ready, even if look-ups have failed. */
  readonly stopParent = output<boolean>();
  readonly rate = output<RecentPurchase>();

  readonly isLoading = this.store.isLoading;
  readonly isFollowed = this.store.isFollowed;

  protected readonly cards = computed(() =>
    this.store
      .arrRecentBuy()
      .filter(({ recordLocator }) => !this.listed().includes(recordLocator))
      .map((entry) => ({ entry, trip: cardOf(entry, entry.recordLocator === this.store.newPNR()) })),
  );

  /** Among the upcoming trips, flown ones have their own heading. */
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
