/*
 * Sums up the stay that was searched and lets the traveller change it in a sheet. The component
 * doesn't alter `request` or search by itself: it emits the new search through `changed`, and the
 * summary follows once the host binds another `request`.
 */
import { Component, input, output } from '@angular/core';
import type { HotelSearchRequest } from 'contract/hotel';
import { dateTostring } from '../../core/dates/calendar';
import { OneAtATime } from '../../core/one-at-a-time';
import { injectSheets } from '../../core/overlays/sheets';

/** What was searched, and the way to change it. */
@Component({
  selector: 'app-stay-summary',
  template: `
    @let stay = request();
    <ul>
      <li>{{ day(stay.StartDate) }}</li>
      <li>{{ stay.Night }} Night</li>
      <li>{{ stay.Adult }} Guest</li>
      <li>{{ stay.Room }} Room</li>
    </ul>
    <button type="button" class="link" (click)="modalChange()">Change</button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--s3);
      padding-block: var(--s1);
    }
    ul {
      display: flex;
      flex-wrap: wrap;
      font-size: var(--t-s);
      font-weight: 650;
      /* A dot that begins a line is cut off. */
      margin-inline-start: -21px;
      clip-path: inset(0 0 0 21px);
    }
    li::before {
      display: inline-block;
      width: 5px;
      height: 5px;
      margin-inline: var(--s2);
      border-radius: 50%;
      background: var(--green);
      content: '';
      vertical-align: middle;
    }
    button {
      flex: none;
    }
  `,
  host: { class: 'card', lang: 'en' },
})
export class StaySummaryComponent {
  readonly #sheets = injectSheets();
  readonly #changing = new OneAtATime();

  readonly request = input.required<HotelSearchRequest>();
  /** What the traveller wants searched instead. */
  readonly changed = output<HotelSearchRequest>();

  /**
   * Gives 5 March as "05 Mar". The month is English whatever the language of the app, like the
   * rest of this template.
   */
  protected day(date: string): string {
    return dateTostring(date, 'DD MMM', 'en');
  }

  /**
   * Opens the popup as "CB" with the current search. The answer is the record that `searchHotel`
   * closes the sheet with.
   */
  protected async modalChange(): Promise<void> {
    // Imported on demand, so the popup and the search form within it are loaded only when a change
    // is asked for.
    const sheet = () => import('./popup-hotel.component').then((m) => m.PopupHotelComponent);
    const request = await this.#changing.run(() =>
      this.#sheets.ask<HotelSearchRequest>(
        sheet(),
        { Type: 'CB', DataRequest: this.request() },
        { cssClass: 'medium', backdropDismiss: true },
      ),
    );
    // A sheet left without an answer emits nothing, and the host keeps its search.
    if (request) this.changed.emit(request);
  }
}
