/*
 * Offers the popular cities until something is typed, then searches the full list from the server.
 * The typed text goes into `query`, `found` derives the cities from it and from the loaded list,
 * and a tap hands the whole city to the parent. If nothing is found, the template distinguishes a
 * failed request, which can be repeated, from a list without a match; while the list is loading it
 * shows neither.
 */
import { Component, computed, inject, output, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import airplaneOutline from 'ionicons/svg/airplane-outline.svg' with { loader: 'text' };
import type { HotelCityEntry } from 'contract/hotel';
import { HotelService } from '../../../api/hotel.service';
import { LoadFailedComponent } from '../../../shared/empty/load-failed.component';
import { FoundCountComponent } from '../../../shared/found-count.component';
import { SearchFieldComponent } from '../../../shared/forms/search-field.component';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { citiesWith, popularCityHotel } from './cities';

/** Finds a city by its name, its region or its airport. */
@Component({
  selector: 'app-hotel-option',
  imports: [FoundCountComponent, IconComponent, LoadFailedComponent, SearchFieldComponent, TranslatePipe],
  template: `
    <app-search-field hint="hotels.city" (typed)="query.set($event)" />
    <h2 [lang]="query() ? 'en' : 'id'">{{ query() ? 'Result' : 'Populer' }}</h2>
    <app-found-count [text]="query()" [count]="found().length" />
    <ul class="list">
      @for (city of found(); track city.cityName + city.name) {
        <li>
          <button type="button" class="tile" (click)="choosing.emit(city)">
            <span class="pic"><app-icon name="airplane-outline" /></span>
            <span>
              <b>{{ city.cityName }}</b>
              <small class="muted">{{ city.name }}</small>
            </span>
            @if (query()) {
              <span class="badge">{{ city.stationName }}</span>
            }
          </button>
        </li>
      }
    </ul>
    @if (!found().length) {
      @if (cities.error()) {
        <app-load-failed (retry)="cities.reload()" />
      } @else if (!cities.isLoading()) {
        <p class="muted" role="alert">{{ 'hotels.city.none' | translate: { text: query() } }}</p>
      }
    }
  `,
  styles: `
    :host {
      display: block;
      min-height: 100%;
      padding: var(--s4);
      background: var(--surface);
    }
    h2 {
      margin-block: var(--s2) var(--s3);
    }
    small {
      display: block;
    }
    .badge {
      max-width: 140px;
      white-space: normal;
    }
  `,
})
export class HotelOptionComponent {
  readonly #hotels = inject(HotelService);

  readonly choosing = output<HotelCityEntry>();

  /**
   * Empty means that the popular cities are shown, without the badge of the station.
   */
  protected readonly query = signal('');
  /** Without the list, the popular cities can still be chosen. */
  protected readonly cities = rxResource({ stream: () => this.#hotels.getAllCity() });
  /**
   * Depends on the list as well as on the text: whoever types before the list has come sees the
   * matches appear without typing again. `hasValue` comes first because a list that is loading or
   * has failed gives nothing to search, and an empty array then stands in for it.
   */
  protected readonly found = computed(() => {
    if (!this.query()) return popularCityHotel;
    return citiesWith(this.query(), this.cities.hasValue() ? this.cities.value() : []);
  });

  /**
   * The template asks for this icon by the name "airplane-outline".
   */
  constructor() {
    addIcons({ airplaneOutline });
  }
}
