/*
 * Shows a list of stations that narrows as text is typed, and emits the one that is tapped. The
 * field writes to `text`, and `question` joins the two inputs into the object that the list takes.
 * The field depends on the list's loading state, so it is hidden rather than left out, and the
 * list is always rendered.
 */
import { Component, computed, input, output, signal } from '@angular/core';
import type { RouteStation } from 'contract/routes';
import type { JourneyQuestion } from '../../booking/search/rules/stations';
import { StationListComponent } from '../../booking/search/sheets/station-list.component';
import { SearchFieldComponent } from '../../shared/forms/search-field.component';

/** The stations for a quick booking, below a search field that is hidden until they are loaded. */
@Component({
  selector: 'app-journey-option-quickbook',
  imports: [StationListComponent, SearchFieldComponent],
  template: `
    <div [hidden]="list.isLoading()">
      <app-search-field lang="en" hint="Search by City or Airport Code" (typed)="text.set($event)" />
    </div>
    <app-station-list #list [question]="question()" [text]="text()" (chosen)="choosing.emit($event)" />
  `,
  styles: `
    div {
      position: sticky;
      top: 0;
      padding: var(--s3) var(--s4) 1px;
      border-bottom: 1px solid var(--line);
      background: var(--surface);
    }
  `,
})
export class JourneyOptionQuickBookComponent {
  readonly Type = input.required<JourneyQuestion['Type']>();
  /** For a destination: where the flight begins. */
  readonly OriginCode = input<string>();
  readonly choosing = output<RouteStation>();

  protected readonly text = signal('');
  /**
   * Passes a missing `OriginCode` on as undefined. Whether a destination is asked for without an
   * origin is checked by the sheet, not here.
   */
  protected readonly question = computed(() => ({ Type: this.Type(), OriginCode: this.OriginCode() }));
}
