/*
 * Lists a button for each sample and writes what the opened sheet resolves to below them, as JSON.
 * Most samples go through the two services that the component provides itself, so that these get
 * its own injector; the stations are opened directly, without a title and without the checks of
 * `BookingSheets`.
 */
import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { injectSheets } from '../../core/overlays/sheets';
import { emptySearch } from '../../travel/search/flight-search-request';
import { BookingSheets } from './sheets/booking-sheets.service';
import { ChoiceSheets } from './sheets/choice-sheets.service';
import { JourneyBookComponent } from './sheets/journey-book.component';

/** The sheets of the search that no control of the home page opens, or only on days that have passed. */
@Component({
  selector: 'app-search-sheets-gallery',
  imports: [IonContent],
  providers: [BookingSheets, ChoiceSheets],
  template: `
    <ion-content>
      <div class="hero"><h1>Sheets of the search</h1></div>
      <div class="page">
        @for (sample of samples; track sample[0]) {
          <button type="button" class="card" (click)="show(sample[1])">{{ sample[0] }}</button>
        }
        <output>{{ answer() }}</output>
      </div>
    </ion-content>
  `,
})
export default class SearchSheetsGallery {
  readonly #sheets = injectSheets();
  readonly #booking = inject(BookingSheets);
  readonly #choices = inject(ChoiceSheets);

  protected readonly answer = signal('');
  /**
   * Each value is a function, so a sheet opens at a tap and not while the list is built.
   */
  protected readonly samples = Object.entries<() => Promise<unknown>>({
    Cabin: () => this.#choices.cabinClass('NR', false),
    'Cabin, paid with miles': () => this.#choices.cabinClass('NR', true),
    Currency: () => this.#choices.currency(),
    'Party without a cabin': () => this.#booking.party(emptySearch(), false),
    'Party on the holiday': () => this.#booking.party({ ...emptySearch(), Date: '2021-07-20' }),
    'Stations outside a search': () => this.#sheets.open(JourneyBookComponent, { Type: 'ORIGIN' }),
    'Health declaration': () => this.#booking.healthDeclaration(),
    'Premium offer': () => this.#booking.showCrestlineAlert(),
  });

  protected async show(open: () => Promise<unknown>): Promise<void> {
    // `JSON.stringify(undefined)` gives undefined instead of a text, so a sheet closed without a
    // choice is written as "null".
    this.answer.set(JSON.stringify((await open()) ?? null));
  }
}
