/*
 * Passes the code in the address to the store and draws what the store's signals say. A load
 * starts from an entry of the page or from a changed code, and both run through one subscription.
 * The template asks for loading first, then for a booking, then for a failure, and what remains is
 * an empty screen that offers to find another trip. A tap on a flight sends its position to the
 * store, which decides whether the details may open.
 */
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import shareSocialOutline from 'ionicons/svg/share-social-outline.svg' with { loader: 'text' };
import { combineLatest, distinctUntilChanged, map, Subject } from 'rxjs';
import { PageTypeEnum, ScheduleTypeEnum } from '../../core/constants/enums';
import { RoutePaths } from '../../core/constants/route-paths';
import { injectWayBack } from '../../core/routing/way-back';
import { injectAddTripSheet } from '../../itinerary/add-trip/add-trip-sheet';
import { HistoriesFlight } from '../../itinerary/schedule-card/schedule-card.component';
import { Device } from '../../platform/device';
import { EmptyScreenComponent } from '../../shared/empty/empty-screen.component';
import { LoadFailedComponent } from '../../shared/empty/load-failed.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { SkeletonComponent } from '../../shared/loader/skeleton.component';
import { TrackingLink } from '../../travel/bookings/tracking-link';
import { injectShareFlight } from '../share/share-flight';
import { TrackingStore } from './tracking.store';

/** The flights of the booking that the address names, for anybody with the link. */
@Component({
  selector: 'app-tracking',
  imports: [
    EmptyScreenComponent,
    HistoriesFlight,
    IconComponent,
    IonContent,
    LoadFailedComponent,
    PageHeaderComponent,
    SkeletonComponent,
    TranslatePipe,
  ],
  providers: [TrackingStore],
  template: `
    @let tracked = store.tracked();
    <app-page-header
      pageTitle="Tracking Activity"
      [topic]="tracked?.schedule?.recordLocator ?? ''"
      (back)="back()"
    >
      @if (isWeb && tracked && !store.isLoading()) {
        <button
          slot="end"
          type="button"
          class="icon-button"
          [attr.aria-label]="'tracking.share' | translate"
          (click)="shareFlight(tracked.paramCode)"
        >
          <app-icon name="share-social-outline" />
        </button>
      }
    </app-page-header>
    <ion-content>
      <div class="page">
        @if (store.isLoading()) {
          <app-skeleton kind="ONE_LIST" />
        } @else if (tracked) {
          <h2 class="row between">
            <span class="muted s">{{ 'label.common.pnr' | translate }}</span>
            <span translate="no">{{ tracked.schedule.recordLocator }}</span>
          </h2>
          @for (flight of tracked.schedule.journeyHistories; track $index) {
            <button type="button" class="card" (click)="store.showActivity($index)">
              <app-comps-schedule [schedule]="flight" [type]="layout" />
            </button>
          }
        } @else if (store.hasFailed()) {
          <app-load-failed (retry)="ionViewWillEnter()" />
        } @else {
          <div class="card">
            <app-comps-empty-screen isEmpty [type]="nothing" (buttonEmpty)="findAnotherBook()" />
          </div>
        }
      </div>
    </ion-content>
  `,
})
export class TrackingComponent {
  readonly #link = inject(TrackingLink);
  readonly #askForTrip = injectAddTripSheet();
  /**
   * A subject keeps nothing for later subscribers, so the constructor subscribes before Ionic can
   * announce the first entry.
   */
  readonly #entries = new Subject<void>();

  /**
   * Provided by this component, so each page has a store of its own that ends with it.
   */
  protected readonly store = inject(TrackingStore);
  /**
   * Decides whether there is a share button: on a phone there is none.
   */
  protected readonly isWeb = !inject(Device).isPhone;
  protected readonly layout = ScheduleTypeEnum.TRACKING;
  protected readonly nothing = PageTypeEnum.TRACKING;
  protected readonly back = injectWayBack(RoutePaths.HOME_MEMBER_PATH);
  protected readonly shareFlight = injectShareFlight();

  constructor() {
    addIcons({ shareSocialOutline });
    // Angular keeps the page when only its code changes. Loads once for each entry and each new code.
    const codes = inject(ActivatedRoute).queryParamMap.pipe(
      map((query) => query.get('code')),
      distinctUntilChanged(),
    );
    // combineLatest waits until both sides have emitted, so a code alone loads nothing before the
    // first entry. Afterwards either side is enough: entering with code A loads A, a change to B
    // loads B without another entry, and entering again loads B once more. Another query parameter
    // changing beside the same code loads nothing.
    combineLatest([codes, this.#entries])
      .pipe(takeUntilDestroyed())
      .subscribe(([code]) => this.store.load(code));
  }

  /**
   * Ionic calls this before the page is shown. The retry button calls it too, which asks for the
   * same code again.
   */
  ionViewWillEnter(): void {
    this.#entries.next();
  }

  /**
   * A sheet closed without a trip changes nothing. Otherwise the new link replaces the current
   * history entry, so going back doesn't lead to the one that found no booking.
   */
  protected async findAnotherBook(): Promise<void> {
    const trip = await this.#askForTrip();
    if (trip) await this.#link.open(trip, { replaceUrl: true });
  }
}
