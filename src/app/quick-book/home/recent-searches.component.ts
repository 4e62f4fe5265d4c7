/*
 * Turns the stored searches into a strip of cards and reopens a search when its card is tapped.
 * The computed list joins each stored request with the two places and the short day that the
 * template shows. A tap hands the card's codes and names back to the store, which also clears the
 * history. The component keeps no state of its own.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { dateTostring } from '../../core/dates/calendar';
import { I18nService } from '../../core/texts/i18n.service';
import { RouteLineComponent } from '../../shared/route-line.component';
import { placeOf } from '../../travel/search/place';
import { HomeQuickbookStore } from './home-quickbook.store';

/** The routes that were chosen last on this device. Each opens the search again. */
@Component({
  selector: 'app-recent-searches',
  imports: [RouteLineComponent, TranslatePipe],
  template: `
    <div class="row between">
      <h2>{{ 'page.book.label.flight_recent_search' | translate }}</h2>
      <button type="button" class="link" (click)="store.clearFlightHistory()">
        {{ 'page.book.label.flight_recent_clear_all' | translate }}
      </button>
    </div>
    <div class="strip">
      @for (search of searches(); track $index) {
        <button
          type="button"
          class="card"
          (click)="store.gotoBook(search.Arival, search.ArrDesc, search.Departure, search.DepartDesc)"
        >
          <span class="names xs muted">
            @for (place of search.places; track $index) {
              <span>
                <b>{{ place.city }}</b>
                {{ place.airport === place.city ? '' : place.airport }}
              </span>
            }
          </span>
          <app-route-line
            [from]="search.Departure ?? ''"
            [to]="search.Arival ?? ''"
            [above]="search.day"
            [below]="search.Class"
          />
        </button>
      }
    </div>
  `,
  styles: `
    .strip {
      align-items: stretch;
      gap: var(--s3);
    }
    .card {
      display: grid;
      align-content: space-between;
      gap: var(--s1);
      width: 280px;
      padding-block: var(--s3);
    }
    .names {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: var(--s3);
    }
    .names b {
      display: block;
    }
    .names > :last-child {
      text-align: end;
    }
  `,
})
export class RecentSearchesComponent {
  readonly #i18n = inject(I18nService);
  /**
   * Not provided here, so it is the instance of the surrounding page, and both buttons act on that
   * one.
   */
  protected readonly store = inject(HomeQuickbookStore);

  /**
   * The request's own fields are kept because `gotoBook` needs them, there with the arrival first.
   * In `places` the departure comes first, to match the card's two columns. `map` also hands
   * `placeOf` the index as its second argument. In English, 10 March becomes "10 Mar".
   */
  protected readonly searches = computed(() =>
    this.store.arrRecentFlightData().map(({ requestBooking: search }) => ({
      ...search,
      places: [search.DepartDesc, search.ArrDesc].map(placeOf),
      day: dateTostring(search.Date, 'D MMM', this.#i18n.language),
    })),
  );
}
