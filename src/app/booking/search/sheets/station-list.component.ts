/*
 * Loads the stations that answer a question and narrows them to the typed text. Only the question
 * triggers a request; the text is applied to the stations already loaded, so typing doesn't load
 * them again.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import type { RouteStation } from 'contract/routes';
import { RouteService } from '../../../api/route.service';
import { LoadFailedComponent } from '../../../shared/empty/load-failed.component';
import { FoundCountComponent } from '../../../shared/found-count.component';
import { placeOf } from '../../../travel/search/place';
import { type JourneyQuestion, lacksOrigin, stationsWith } from '../rules/stations';

/** The stations that fit a question and a typed text. If there are none, shows the element's content. */
@Component({
  selector: 'app-station-list',
  imports: [FoundCountComponent, LoadFailedComponent],
  templateUrl: './station-list.component.html',
  styleUrl: './station-list.component.css',
})
export class StationListComponent {
  readonly #routes = inject(RouteService);

  readonly question = input.required<JourneyQuestion>();
  readonly text = input.required<string>();
  readonly chosen = output<RouteStation>();

  protected readonly stations = rxResource({
    // `undefined` keeps the resource idle, so nothing is requested for a destination without an
    // origin. A new question object starts a new load, so hosts should keep the same object while
    // its content is unchanged.
    params: () => (lacksOrigin(this.question()) ? undefined : this.question()),
    stream: ({ params: { Type, OriginCode = '' } }) =>
      Type === 'ORIGIN' ? this.#routes.getOriginRoute() : this.#routes.getDestinationRoute(OriginCode),
  });
  readonly isLoading = this.stations.isLoading;

  protected readonly found = computed(() => {
    // `value()` throws after a failed load, hence the test before it.
    const stations = this.stations.hasValue() ? this.stations.value() : [];
    // The station is kept whole beside the parts of its name.
    return stationsWith(this.text(), stations).map((station) => ({ station, ...placeOf(station.name) }));
  });
}
