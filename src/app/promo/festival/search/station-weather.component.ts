/*
 * Shows a station's weather icon, temperature and wind speed in one line, placed at the end of the
 * row if the host element has a `to` attribute.
 */
import { Component, input } from '@angular/core';
import type { StationWeather } from '../../../travel/search/trip-weather';
import { WeatherIconComponent } from '../weather-icon.component';

/** The weather at a station in one line. */
@Component({
  selector: 'app-station-weather',
  imports: [WeatherIconComponent],
  template: `
    @if (weather(); as now) {
      @if (now.isAvail) {
        <app-weather-icon [icon]="now.icon" />
        {{ now.temperature }}°c | {{ now.windspeed }} km/h
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--s1);
      color: var(--ink-2);
      font-size: var(--t-xs);
    }
    :host([to]) {
      justify-content: end;
    }
  `,
})
export class StationWeatherComponent {
  /**
   * Required, but it may hold weather marked as not available, and the line then stays empty.
   */
  readonly weather = input.required<StationWeather>();
}
