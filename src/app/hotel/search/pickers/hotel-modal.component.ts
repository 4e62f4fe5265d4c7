import { Component, computed, inject, input, type OnInit } from '@angular/core';
import { type JourneyQuestion, lacksOrigin } from '../../../booking/search/rules/stations';
import { BookModalComponent } from '../../../booking/search/sheets/book-modal.component';
import { OpenSheet } from '../../../core/overlays/open-sheet';
import { CalendarHotelComponent, type HotelDates } from './calendar-hotel.component';
import { GuestHotelOptionComponent } from './guest-hotel-option.component';
import { HotelOptionComponent } from './hotel-option.component';
import type { HotelParty } from './party-rules';

/** The pickers by `TypeModal`, each with its input. */
export type HotelPicker =
  | { TypeModal: 'CALENDAR'; FlightData: HotelDates }
  | { TypeModal: 'JOURNEY' | 'CHANGE'; DataJourney: JourneyQuestion }
  | { TypeModal: 'PAX' | 'PAXCHANGE'; DataGuest: { guest: HotelParty } };

/** The headings, which are the same in every language. That of a city depends on `DataJourney`. */
const headings: Partial<Record<HotelPicker['TypeModal'], string>> = {
  CALENDAR: 'Pilih Tanggal',
  PAX: 'Guest',
  PAXCHANGE: 'Guest',
};

/**
 * The sheet for all pickers of the hotel search. Closes with the role "confirm" and the choice, or at once
 * with "errorORI" if `DataJourney` asks for a destination without an origin.
 */
@Component({
  selector: 'app-hotel-modal',
  imports: [BookModalComponent, CalendarHotelComponent, GuestHotelOptionComponent, HotelOptionComponent],
  template: `
    <app-book-modal leave="back" [heading]="heading()" [headingLang]="DataGuest() ? 'en' : 'id'">
      @if (FlightData(); as dates) {
        <app-calendar-hotel [FlightDataInput]="dates" (choosing)="confirm($event)" />
      }
      @if (DataJourney()) {
        <app-hotel-option (choosing)="confirm($event)" />
      }
      @if (DataGuest(); as party) {
        <app-guest-option [guest]="party.guest" (choosing)="confirm($event)" />
      }
    </app-book-modal>
  `,
})
export class HotelModalComponent implements OnInit {
  readonly #sheet = inject(OpenSheet);

  readonly TypeModal = input.required<HotelPicker['TypeModal']>();
  readonly FlightData = input<HotelDates>();
  readonly DataJourney = input<JourneyQuestion>();
  readonly DataGuest = input<{ guest: HotelParty }>();

  protected readonly heading = computed(
    () => headings[this.TypeModal()] ?? (this.DataJourney()?.Type === 'ORIGIN' ? 'Kota Tujuan' : 'Kembali'),
  );

  ngOnInit(): void {
    const question = this.DataJourney();
    if (question && lacksOrigin(question)) this.#sheet.close('errorORI');
  }

  protected confirm(picked: unknown): void {
    this.#sheet.close('confirm', picked);
  }
}
