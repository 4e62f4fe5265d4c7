/*
 * Shows a fixed notice that there are no flight credits, below a header of chips that lead to the
 * trip lists. Which chips appear depends on the sessions that are open at the moment, while the
 * chip of this view is a plain text, marked as the current one.
 */
import { Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { CredentialsService } from '../../core/session/credentials.service';
import { TripsHeaderComponent } from '../../itinerary/lists/trips-header.component';
import { EmptyStateComponent } from '../../shared/empty/empty-state.component';
import { tripLists } from '../../travel/bookings/trip-lists';

/** The third view of "My Booking", beside upcoming and past trips. Empty, since no credit is granted yet. */
@Component({
  selector: 'app-flight-credit',
  imports: [EmptyStateComponent, IonContent, RouterLink, TranslatePipe, TripsHeaderComponent],
  template: `
    <app-trips-header>
      @for (list of listsOfSession(); track list.past) {
        <a class="chip" [routerLink]="list.upcoming">{{ 'page.activity.label.upcoming' | translate }}</a>
        <a class="chip" [routerLink]="list.past">{{ 'page.activity.label.past' | translate }}</a>
      }
      <span class="chip" lang="en" aria-current="true">Flight Credit</span>
    </app-trips-header>
    <ion-content>
      <div class="page">
        <app-empty-state
          class="card"
          lang="en"
          heading="No Flight Credits"
          picture="public/assets/imgs/flight-credit-none.gif"
        />
      </div>
    </ion-content>
  `,
})
export class FlightCreditComponent {
  readonly #credentials = inject(CredentialsService);

  /**
   * A guest session and a member session are checked independently, so there may be no list, one
   * or two, with the guest's first. With both, the header has four links. The array is new at each
   * call, but tracking by the path list.past lets the links stay in place.
   */
  protected listsOfSession() {
    return [
      ...(this.#credentials.isB2CAuthenticated() ? [tripLists.guest] : []),
      ...(this.#credentials.isAuthenticated() ? [tripLists.member] : []),
    ];
  }
}
