/*
 * Draws a banner from two inputs: the station's code selects the picture, with a general one as
 * the fallback, and the weather becomes up to two blocks of text on top of it. The blocks are
 * derived in `places`, so the template has no conditions of its own. The picture lies behind them
 * with a dark gradient over it, which keeps the white text readable.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PictureComponent } from '../../../shared/picture.component';
import type { TripWeather } from '../../../travel/search/trip-weather';
import { WeatherIconComponent } from '../weather-icon.component';

/** A picture of the destination, and the weather at both ends as far as it is known. */
@Component({
  selector: 'app-trip-weather',
  imports: [PictureComponent, TranslatePipe, WeatherIconComponent],
  template: `
    <app-picture
      alt=""
      cover
      eager
      fallback="public/assets/imgs/weather/aiport-dummy.jpg"
      [path]="'public/assets/imgs/book/schedule/stations/' + station() + '.jpg'"
      [width]="720"
      [height]="200"
    />
    @for (place of places(); track place.label) {
      <div>
        <app-weather-icon [icon]="place.weather.icon" />
        <p>
          <small>{{ place.label | translate }}</small>
          <b>{{ place.weather.temperature }}°C &#64; {{ place.weather.region }}</b>
          <small>{{ place.weather.description.join(', ') }}</small>
        </p>
      </div>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      align-content: end;
      gap: var(--s4);
      min-height: 120px;
      padding: var(--s4);
      border-radius: var(--r-card);
      overflow: hidden;
      color: #fff;
      isolation: isolate;
    }
    app-picture,
    :host::after {
      position: absolute;
      inset: 0;
      z-index: -1;
      height: 100%;
    }
    :host::after {
      background: linear-gradient(rgb(6 48 26 / 0.4), rgb(6 48 26 / 0.85));
      content: '';
    }
    div {
      display: flex;
      align-items: start;
      gap: var(--s2);
    }
    app-weather-icon {
      flex: none;
      padding: var(--s1);
      border-radius: 50%;
      background: #fff;
    }
    small,
    b {
      display: block;
    }
    b {
      font-size: var(--t-s);
    }
  `,
})
export class TripWeatherComponent {
  /**
   * Required, so a parent that has no forecast still has to pass a value whose two ends are marked
   * as not available.
   */
  readonly weather = input.required<TripWeather>();
  /** The code of the station in the picture. */
  readonly station = input.required<string>();

  /** The destination's weather is only shown together with that of the departure. */
  protected readonly places = computed(() => {
    // With both ends available there are two blocks, departure first. With only the departure
    // there is one, and with only the arrival there is none, which leaves the bare picture. The
    // template tracks the blocks by label, so the labels must differ.
    const { depart, arrival } = this.weather();
    if (!depart.isAvail) return [];
    return [
      { label: 'page.book.label.flight_schedule_departure', weather: depart },
      ...(arrival.isAvail
        ? [{ label: 'page.book.label.flight_schedule_destination', weather: arrival }]
        : []),
    ];
  });
}
