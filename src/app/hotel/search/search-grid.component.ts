/*
 * Shows the city, days and guests of a hotel search and lets the traveller change them. The search
 * itself belongs to the parent and comes in through a two-way model. Each picker opens the same
 * lazily loaded sheet with a different question, waits for the answer and merges it into the
 * model; a sheet closed without an answer changes nothing. The days are checked when they are
 * picked and again before the search is emitted.
 */
import { Component, computed, inject, model, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import locationOutline from 'ionicons/svg/location-outline.svg' with { loader: 'text' };
import moonOutline from 'ionicons/svg/moon-outline.svg' with { loader: 'text' };
import peopleOutline from 'ionicons/svg/people-outline.svg' with { loader: 'text' };
import type { HotelCityEntry, HotelSearchRequest } from 'contract/hotel';
import { picker } from '../../booking/search/sheets/booking-sheets.service';
import { dateTostring, getNowDate } from '../../core/dates/calendar';
import { OneAtATime } from '../../core/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import { injectSheets } from '../../core/overlays/sheets';
import { I18nService } from '../../core/texts/i18n.service';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import type { HotelDates } from './pickers/calendar-hotel.component';
import type { HotelPicker } from './pickers/hotel-modal.component';
import type { HotelParty } from './pickers/party-rules';
import { nextStay, nightsBetween, stayFault } from './stay-rules';

/** City, days and guests of a hotel search. Each is picked on a sheet of its own. */
@Component({
  selector: 'hotel-search-grid',
  imports: [IconComponent, IonButton],
  templateUrl: './search-grid.component.html',
  styleUrl: './search-grid.component.css',
})
export class SearchGridComponent {
  readonly #i18n = inject(I18nService);
  readonly #overlays = inject(Overlays);
  readonly #sheets = injectSheets();
  /**
   * Shared by the three pickers, so that their sheets all pass through the same gate.
   */
  readonly #picking = new OneAtATime();

  readonly DataRequest = model.required<HotelSearchRequest>();
  readonly SearchButton = output<HotelSearchRequest>();

  /**
   * Splits each date into a large day and the rest, for instance "12" and "Fri, Mar 2027" for
   * 2027-03-12 in English.
   */
  protected readonly days = computed(() => {
    const { StartDate, ReturnDate } = this.DataRequest();
    return [
      { label: 'Check-In', date: StartDate },
      { label: 'Check-Out', date: ReturnDate },
    ].map(({ label, date }) => ({
      label,
      day: dateTostring(date, 'DD'),
      rest: dateTostring(date, 'ddd, MMM YYYY', this.#i18n.language),
    }));
  });

  constructor() {
    addIcons({ locationOutline, moonOutline, peopleOutline });
  }

  protected async pickCity(): Promise<void> {
    const city = await this.#pick<HotelCityEntry>({ TypeModal: 'JOURNEY', DataJourney: { Type: 'ORIGIN' } });
    if (city) this.#change({ City: city.cityName, CityDesc: city.name });
  }

  /**
   * The calendar speaks of departure and return, the request of start and return, so the names are
   * translated on the way in and out.
   */
  protected async pickDates(): Promise<void> {
    const { StartDate: DepartureDate, ReturnDate } = this.DataRequest();
    const dates = await this.#pick<HotelDates>({
      TypeModal: 'CALENDAR',
      FlightData: { DepartureDate, ReturnDate },
    });
    if (!dates) return;
    const { DepartureDate: checkIn, ReturnDate: checkOut } = dates;
    // A refused choice isn't dropped in favour of the earlier days but replaced with tomorrow for
    // one night. If today is 10 March, picking 12 to 30 March makes 18 nights, more than the 15
    // allowed: the toast says so and the stay becomes 11 to 12 March. `Night` is set together with
    // the dates, so that the three agree.
    this.#change(
      this.#isRefused(checkIn, checkOut)
        ? nextStay(getNowDate())
        : { StartDate: checkIn, ReturnDate: checkOut, Night: nightsBetween(checkIn, checkOut) },
    );
  }

  /** Checks the days again: those of a recent search, or of a page left open, may have passed. */
  protected search(): void {
    const { StartDate, ReturnDate } = this.DataRequest();
    if (!this.#isRefused(StartDate, ReturnDate)) this.SearchButton.emit(this.DataRequest());
  }

  /** Returns whether a stay can't be booked, and tells the traveller why. */
  #isRefused(checkIn: string, checkOut: string): boolean {
    const fault = stayFault(checkIn, checkOut, getNowDate());
    // The toast isn't waited for; the caller gets its answer at once.
    if (fault) void this.#overlays.toast(fault, { duration: 5000 });
    return !!fault;
  }

  /**
   * The sheet calls `Guest` what the request calls `Adult`.
   */
  protected async pickGuests(): Promise<void> {
    const { Room, Adult } = this.DataRequest();
    const party = await this.#pick<HotelParty>({
      TypeModal: 'PAX',
      DataGuest: { guest: { Room, Guest: Adult } },
    });
    if (party) this.#change({ Room: party.Room, Adult: party.Guest });
  }

  /**
   * Puts a new object into the model, as a signal wouldn't notice a change inside the old one.
   */
  #change(changes: Partial<HotelSearchRequest>): void {
    this.DataRequest.update((request) => ({ ...request, ...changes }));
  }

  #pick<Picked>(question: HotelPicker): Promise<Picked | undefined> {
    const sheet = () => import('./pickers/hotel-modal.component').then((m) => m.HotelModalComponent);
    return this.#picking.run(() => this.#sheets.ask<Picked>(sheet(), { ...question }, picker)) as Promise<
      Picked | undefined
    >;
  }
}
