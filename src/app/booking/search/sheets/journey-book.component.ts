import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import searchOutline from 'ionicons/svg/search-outline.svg' with { loader: 'text' };
import type { RouteStation } from 'contract/routes';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { placeOf } from '../../../travel/search/place';
import { RouteService } from '../../../api/route.service';
import { BookModalComponent } from './book-modal.component';
import { OpenSheet } from '../../../core/overlays/open-sheet';
import { type JourneyQuestion, lacksOrigin, stationsWith } from '../rules/stations';

/**
 * Picks the station where a flight begins, or one that can be reached from there. Closes with it, or at once with
 * the role "errorORI" when it is asked for a destination without an origin.
 */
@Component({
  selector: 'app-journey-book',
  imports: [BookModalComponent, IconComponent, TranslatePipe],
  templateUrl: './journey-book.component.html',
  styleUrl: './journey-book.component.css',
})
export class JourneyBookComponent implements OnInit {
  readonly #routes = inject(RouteService);
  readonly #sheet = inject(OpenSheet);

  /** A text or its key, in place of "Origin" or "Destination". */
  readonly Title = input('');
  readonly Type = input<JourneyQuestion['Type']>('ORIGIN');
  /** For a destination: where the flight begins. */
  readonly OriginCode = input('');

  readonly #question = computed(() => ({ Type: this.Type(), OriginCode: this.OriginCode() }));

  protected readonly stations = rxResource({
    params: () => (lacksOrigin(this.#question()) ? undefined : this.#question()),
    stream: ({ params: { Type, OriginCode } }) =>
      Type === 'ORIGIN' ? this.#routes.getOriginRoute() : this.#routes.getDestinationRoute(OriginCode),
  });
  protected readonly text = signal('');
  protected readonly found = computed(() => {
    const stations = this.stations.hasValue() ? this.stations.value() : [];
    return stationsWith(this.text(), stations).map((station) => ({ station, ...placeOf(station.name) }));
  });

  protected readonly heading = computed(
    () =>
      this.Title() ||
      (this.Type() === 'ORIGIN' ? 'page.book.label.flight_origin' : 'page.book.label.flight_destination'),
  );

  constructor() {
    addIcons({ searchOutline });
  }

  ngOnInit(): void {
    if (lacksOrigin(this.#question())) this.#sheet.close('errorORI');
  }

  protected choose(station: RouteStation): void {
    this.#sheet.close('confirm', station);
  }
}
