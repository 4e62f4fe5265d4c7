import { Component, computed, inject, input } from '@angular/core';
import { OpenSheet } from '../../../core/overlays/open-sheet';
import { BookModalComponent } from '../../../booking/search/sheets/book-modal.component';
import { CalendarHotelComponent, type HotelDates } from './calendar-hotel.component';
import { GuestHotelOptionComponent } from './guest-hotel-option.component';
import { HotelOptionComponent } from './hotel-option.component';
import type { HotelParty } from './party-rules';

export interface CityQuestion {
  Type: 'ORIGIN' | 'DESTINATION';
}

/** What can be picked, by `TypeModal`. Each needs the input that is named after it. */
export type HotelPicker =
  | { TypeModal: 'CALENDAR'; FlightData: HotelDates }
  | { TypeModal: 'JOURNEY'; DataJourney: CityQuestion }
  | { TypeModal: 'PAX'; DataGuest: { guest: HotelParty } };

/** The sheet of all pickers of the hotel search. Closes with the role "confirm" and what was picked. */
@Component({
  selector: 'app-hotel-modal',
  imports: [BookModalComponent, CalendarHotelComponent, GuestHotelOptionComponent, HotelOptionComponent],
  template: `
    <app-book-modal leave="back" [heading]="heading()">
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
export class HotelModalComponent {
  readonly #sheet = inject(OpenSheet);

  readonly TypeModal = input.required<HotelPicker['TypeModal']>();
  readonly FlightData = input<HotelDates>();
  readonly DataJourney = input<CityQuestion>();
  readonly DataGuest = input<{ guest: HotelParty }>();

  /** The airline's words, in every language. */
  protected readonly heading = computed(() => {
    if (this.TypeModal() === 'CALENDAR') return 'Pilih Tanggal';
    if (this.TypeModal() === 'PAX') return 'Guest';
    return this.DataJourney()?.Type === 'ORIGIN' ? 'Kota Tujuan' : 'Kembali';
  });

  protected confirm(picked: unknown): void {
    this.#sheet.close('confirm', picked);
  }
}
