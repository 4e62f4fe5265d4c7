import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { RouteStation } from 'contract/routes';
import { BookModalComponent } from './book-modal.component';
import { OpenSheet } from '../../../core/overlays/open-sheet';
import { type JourneyQuestion, lacksOrigin } from '../rules/stations';
import { StationListComponent } from './station-list.component';
import { SearchFieldComponent } from '../../../shared/forms/search-field.component';

/**
 * Picks the station where a flight begins, or one that can be reached from there. Closes with it, or at once with
 * the role "errorORI" when it is asked for a destination without an origin.
 */
@Component({
  selector: 'app-journey-book',
  imports: [BookModalComponent, StationListComponent, SearchFieldComponent, TranslatePipe],
  templateUrl: './journey-book.component.html',
})
export class JourneyBookComponent implements OnInit {
  readonly #sheet = inject(OpenSheet);

  /** A text or its key, in place of "Origin" or "Destination". */
  readonly Title = input('');
  readonly Type = input<JourneyQuestion['Type']>('ORIGIN');
  /** For a destination: where the flight begins. */
  readonly OriginCode = input('');

  protected readonly question = computed(() => ({ Type: this.Type(), OriginCode: this.OriginCode() }));

  protected readonly text = signal('');
  protected readonly heading = computed(
    () =>
      this.Title() ||
      (this.Type() === 'ORIGIN' ? 'page.book.label.flight_origin' : 'page.book.label.flight_destination'),
  );

  ngOnInit(): void {
    if (lacksOrigin(this.question())) this.#sheet.close('errorORI');
  }

  protected choose(station: RouteStation): void {
    this.#sheet.close('confirm', station);
  }
}
