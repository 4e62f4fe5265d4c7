/*
 * Lets the traveller pick the days of a quick booking and emits the selection with them, either to
 * book it or to open the passengers' step. The given days and the newly picked ones are held
 * apart: the view shows the given ones until the first new pick, while the button to book looks
 * only at the new ones. Booking may first offer the premium class. What follows an emitted
 * selection is up to the host.
 */
import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { TranslatePipe } from '@ngx-translate/core';
import airplane from 'ionicons/svg/airplane.svg' with { loader: 'text' };
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import peopleOutline from 'ionicons/svg/people-outline.svg' with { loader: 'text' };
import { type DateChoice, type Day, isComplete, pickDay } from '../../booking/search/rules/date-choice';
import { BookingSheets } from '../../booking/search/sheets/booking-sheets.service';
import { MonthListComponent } from '../../booking/search/sheets/calendar/month-list.component';
import { TypeCabin } from '../../core/constants/type-cabin';
import { dateTostring } from '../../core/dates/calendar';
import { clock } from '../../core/dates/clock';
import { OneAtATime } from '../../core/one-at-a-time';
import { I18nService } from '../../core/texts/i18n.service';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import type { QuickbookSelection } from '../selection';
import { daysOf, quickMonths, withDays } from './quick-dates';

/** The calendar of a quick booking. It shows the given days, but only days chosen here can be booked. */
@Component({
  selector: 'app-calendar-quickbook',
  imports: [IconComponent, IonButton, IonToggle, MonthListComponent, TranslatePipe],
  providers: [BookingSheets],
  templateUrl: './calendar-quickbook.component.html',
  styleUrl: './calendar-quickbook.component.css',
  host: { class: 'screen' },
})
export class CalendarQuickbookComponent {
  readonly #sheets = inject(BookingSheets);
  readonly #i18n = inject(I18nService);
  /**
   * Keeps a second tap from raising another offer while the first is still open.
   */
  readonly #booking = new OneAtATime();

  readonly FlightDataInput = input.required<QuickbookSelection>();
  /** The final choice, or one whose `switchModal` asks for another step. */
  readonly choosing = output<QuickbookSelection>();

  protected readonly today = dateTostring(clock.now());
  protected readonly manner = quickMonths;
  /**
   * Takes over only the type, not the given days, so `isComplete` demands a new pick.
   */
  protected readonly choice = linkedSignal<DateChoice>(() => ({ Type: this.FlightDataInput().Type }));
  /** The given days, until the traveller makes a new choice. */
  protected readonly earlier = linkedSignal<DateChoice | undefined>(() => daysOf(this.FlightDataInput()));
  protected readonly days = computed(() => this.earlier() ?? this.choice());
  protected readonly submitDisabled = computed(() => !isComplete(this.choice()));
  /**
   * One adult, two children and an infant give 4. `Elderly` isn't counted.
   */
  protected readonly paxCount = computed(() => {
    const { Adult, Child, Infant } = this.FlightDataInput().DataPax.pax;
    return Adult + Child + Infant;
  });
  /**
   * Built from `days` rather than `choice`, so that the given days survive another visit to the
   * passengers' step.
   */
  readonly #flightData = computed(() => withDays(this.FlightDataInput(), this.days()));

  constructor() {
    addIcons({ airplane, chevronForwardOutline, peopleOutline });
  }

  protected write(day: Day | undefined): string | undefined {
    return day && dateTostring(day, 'D MMM YYYY', this.#i18n.language);
  }

  /**
   * Goes on from the new choice, not from the days in sight. If the 3rd is shown as given and the
   * 4th is tapped, a one-way trip has just the 4th.
   */
  protected selectDate(day: Day): void {
    this.#choose(pickDay(this.choice(), day, this.today));
  }

  /**
   * Starts again from the type alone, so the days picked before are dropped.
   */
  protected isRoundtrip(isOn: boolean): void {
    this.#choose({ Type: isOn ? 'RoundTrip' : 'OneWay' });
  }

  protected managePax(): void {
    this.choosing.emit({ ...this.#flightData(), switchModal: 'PAX' });
  }

  protected bookRoute(): Promise<void> {
    return this.#booking.run(async () => {
      // Read before the offer is awaited, so the trip booked is the one that stood there at the
      // tap.
      const trip = this.#flightData();
      // A premium trip skips the offer. Otherwise true raises the class, false keeps it, and
      // undefined emits nothing.
      const isPremium = trip.classType === TypeCabin.CE || (await this.#sheets.showCrestlineAlert());
      // The traveller went back from the offer of the premium class to the days.
      if (isPremium === undefined) return;
      // `switchModal` must be cleared, as the input may still hold "PAX" from an earlier step, and
      // the host would open that step again instead of closing.
      this.choosing.emit({
        ...trip,
        classType: isPremium ? TypeCabin.CE : trip.classType,
        switchModal: null,
      });
    });
  }

  /**
   * Without clearing `earlier`, `days` would go on returning the given days and hide the new
   * choice.
   */
  #choose(choice: DateChoice): void {
    this.earlier.set(undefined);
    this.choice.set(choice);
  }
}
