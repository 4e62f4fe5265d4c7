/*
 * Shows a booking and one button, with all that differs between the steps taken from `REVIEW`:
 * texts, how to read the booking, what to order and where to go. An entry shows the booking at
 * once or after the page's pause. The button then either places the order, stores the answer and
 * moves on, or leads home. `isLoading` covers both waits, and hides the footer with its button
 * meanwhile.
 */
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { OneAtATime } from '../../core/one-at-a-time';
import { PageStateService } from '../../core/page-state/page-state.service';
import { Visit } from '../../core/visit';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { trail } from '../../shared/header/trails';
import { SkeletonComponent } from '../../shared/loader/skeleton.component';
import { type HotelBookingState, HOTEL_SEARCHED } from '../booking-state';
import { injectHotelFailure } from '../hotel-failure';
import { ReviewGridComponent } from './review-grid.component';
import { REVIEW } from './reviews';
import { injectHotelSteps } from '../steps';

/** Shows the summary of a hotel booking at one of its steps, as described by `REVIEW`. */
@Component({
  selector: 'app-hotel-review',
  imports: [IonButton, IonContent, IonFooter, PageHeaderComponent, ReviewGridComponent, SkeletonComponent],
  template: `
    <app-page-header
      [pageTitle]="page.title"
      [subtitle]="page.subtitle ?? ''"
      [trail]="trail"
      [leave]="page.back ? 'back' : 'none'"
      (back)="page.back && steps.back(page.back)"
    />
    <ion-content>
      <div class="page wide" tabindex="0">
        @if (isLoading()) {
          <app-skeleton kind="ONE_LIST" role="status" aria-busy="true" />
        } @else if (booking(); as booking) {
          <app-review-grid [dataHotel]="booking" />
        }
      </div>
    </ion-content>
    @if (!isLoading()) {
      <ion-footer>
        <div class="foot">
          <ion-button expand="block" (click)="goOn()">
            {{ page.button }}
          </ion-button>
        </div>
      </ion-footer>
    }
  `,
  host: { class: 'screen' },
})
export class ReviewPageComponent {
  /**
   * Stays above the fields that read it, since fields are set in the order they are written.
   */
  protected readonly page = inject(REVIEW);
  protected readonly steps = injectHotelSteps();
  /**
   * The outer call happens here, where `inject` still works. It returns the function that `#show`
   * calls for a fresh booking each time.
   */
  readonly #find = this.page.booking();
  /**
   * Set up in the same way, but stays undefined on a page that orders nothing.
   */
  readonly #order = this.page.order?.();
  readonly #navigation = inject(NavController);
  readonly #pageState = inject(PageStateService);
  readonly #report = injectHotelFailure({ toast: { duration: 5000 } });
  readonly #turn = new OneAtATime();
  readonly #visit = new Visit();
  #timer?: ReturnType<typeof setTimeout>;

  protected readonly trail = this.page.isStep && trail('hotel', 'Review');
  /**
   * Begins as true, so the skeleton stands until the first entry has run.
   */
  protected readonly isLoading = signal(true);
  protected readonly booking = signal<HotelBookingState | undefined>(undefined);

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.#timer));
  }

  /** Reads the booking at every entry, since it may have changed. */
  ionViewWillEnter(): void {
    // Begins a new visit at each entry, as `ionViewWillLeave` ended the one before.
    this.#visit.begin();
    if (!this.page.pause) return this.#show();
    this.isLoading.set(true);
    // Drops the timer of an earlier entry. `#timer` holds just one, so the older could no longer
    // be cancelled.
    clearTimeout(this.#timer);
    this.#timer = setTimeout(() => this.#show(), this.page.pause);
  }

  ionViewWillLeave(): void {
    this.#visit.end();
  }

  /**
   * Orders only if the page has both an order and a next step. Any other page needs a `home`,
   * which replaces the navigation stack and the current address.
   */
  protected async goOn(): Promise<void> {
    const { next, home } = this.page;
    const order = this.#order;
    if (!next || !order) return void this.#navigation.navigateRoot(home!, { replaceUrl: true });
    await this.#turn.run(async () => {
      // Taken before the wait, so that it speaks of the visit in which the button was tapped.
      const isStillHere = this.#visit.watch();
      this.isLoading.set(true);
      try {
        const booking = await order();
        // An answer that comes after the page was left is neither stored nor followed by a step,
        // which would pull the traveller away from where they are now.
        if (!isStillHere()) return;
        // Stored before the step forward, because guards such as `needsBooking` read the booking
        // from there and would judge the old one.
        this.#pageState.replace(HOTEL_SEARCHED, booking);
        await this.steps.forward(next);
      } catch (failure) {
        if (isStillHere()) this.#report(failure);
      } finally {
        // Also runs after a failure or an early return. Otherwise a page that Ionic keeps would
        // stay on its skeleton, without a button to try again.
        this.isLoading.set(false);
      }
    });
  }

  /**
   * Without a booking the content stays empty, but the footer appears all the same.
   */
  #show(): void {
    this.booking.set(this.#find());
    this.isLoading.set(false);
  }
}
