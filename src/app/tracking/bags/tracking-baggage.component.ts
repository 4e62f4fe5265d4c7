/*
 * Loads the bags for the booking code in the query and draws a card for each. The code passes
 * through a signal into a resource, so a changed address loads again by itself. The template goes
 * through the resource's states in order: loading, failed with a retry, then the bags or an empty
 * state. The way back hands the same code to the itinerary.
 */
import { Component, computed, inject } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { map, tap } from 'rxjs';
import { TripService } from '../../api/trip.service';
import { Logger } from '../../core/log/logger';
import { meant } from '../../core/meant';
import { EmptyStateComponent } from '../../shared/empty/empty-state.component';
import { LoadFailedComponent } from '../../shared/empty/load-failed.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { SkeletonComponent } from '../../shared/loader/skeleton.component';
import { loadAdvice } from '../../travel/bookings/load-failure';
import { BagCardComponent } from './bag-card.component';

const log = new Logger('TrackingBaggageComponent');

/** The checked bags of the booking whose code is in the address. */
@Component({
  selector: 'app-tracking-baggage',
  imports: [
    BagCardComponent,
    EmptyStateComponent,
    IonContent,
    LoadFailedComponent,
    PageHeaderComponent,
    SkeletonComponent,
    TranslatePipe,
  ],
  template: `
    <app-page-header pageTitle="Tracking Baggage" (back)="handleBackButton()" />
    <ion-content>
      <div class="page">
        @if (bagList.isLoading()) {
          <app-skeleton kind="ONE_LIST" />
        } @else if (bagList.error(); as failure) {
          <app-load-failed [message]="advice(failure)" (retry)="bagList.reload()" />
        } @else {
          @for (bag of bagList.value(); track bag.barcodeId) {
            <app-bag-card [bag]="bag" />
          } @empty {
            <app-empty-state
              class="card"
              picture="public/assets/imgs/commons/No flight.png"
              [heading]="'itin.label.tracking.bag.error.title' | translate"
              [message]="'itin.label.tracking.bag.error.subtitle' | translate"
            />
          }
        }
      </div>
    </ion-content>
  `,
})
export class TrackingBaggageComponent {
  readonly #trips = inject(TripService);
  readonly #navigation = inject(NavController);
  readonly #query = toSignal(inject(ActivatedRoute).queryParamMap);
  /**
   * An empty code becomes undefined, and a resource without params never calls its stream. The
   * page then shows the empty state at once, without a request or a skeleton.
   */
  readonly #pnr = computed(() => meant.bookingCode(this.#query()?.get('pnr') ?? '') || undefined);

  protected readonly advice = loadAdvice;
  /**
   * The template asks for error() before value(), because reading the value of a failed resource
   * throws. A retry runs the stream again with the same code.
   */
  protected readonly bagList = rxResource({
    params: this.#pnr,
    // An answer of null counts as no bags, so the template's loop always has a list.
    stream: ({ params: pnr }) =>
      this.#trips.getListTrackingBag(pnr).pipe(
        map((bags) => bags ?? []),
        tap((bags) => log.debug('track', bags)),
      ),
    defaultValue: [],
  });

  /**
   * Replaces the history entry, so the browser's back button doesn't return to the bags. Without a
   * code, the router leaves the parameter out of the address.
   */
  protected handleBackButton(): void {
    void this.#navigation.navigateBack('/public-itinerary', {
      queryParams: { pnr: this.#pnr() },
      replaceUrl: true,
    });
  }
}
