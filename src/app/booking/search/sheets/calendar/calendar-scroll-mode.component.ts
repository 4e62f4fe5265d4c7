import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { TranslatePipe } from '@ngx-translate/core';
import { dateTostring } from '../../../../core/dates/calendar';
import { clock } from '../../../../core/dates/clock';
import { I18nService } from '../../../../core/texts/i18n.service';
import { BookModalComponent } from '../book-modal.component';
import { MonthListComponent } from './month-list.component';
import { writeDay } from '../../rules/search-fields';
import {
  answerOf,
  type CalendarFlightData,
  type DateChoice,
  type Day,
  isComplete,
  pickDay,
} from '../../rules/date-choice';
import { OpenSheet } from '../../../../core/overlays/open-sheet';

/**
 * Picks the days of a trip from months that follow each other as the traveller scrolls. Every opening begins
 * with nothing chosen, so that two taps are always a new trip. Closes with the host's record and the new days.
 */
@Component({
  selector: 'app-calendar-scroll-mode',
  imports: [BookModalComponent, MonthListComponent, IonButton, IonCheckbox, TranslatePipe],
  templateUrl: './calendar-scroll-mode.component.html',
  styleUrl: './calendar-scroll-mode.component.css',
})
export class CalendarScrollModeComponent {
  readonly #sheet = inject(OpenSheet);
  readonly #i18n = inject(I18nService);

  readonly FlightDataInput = input.required<CalendarFlightData>();

  protected readonly today = dateTostring(clock.now());
  protected readonly choice = linkedSignal<DateChoice>(() => ({ Type: this.FlightDataInput().Type }));
  protected readonly isComplete = computed(() => isComplete(this.choice()));

  /** The search's current days, which are shown above the months. */
  protected readonly dates = computed(() => {
    const { Type, DepartureDate, ReturnDate } = this.FlightDataInput();
    const { language } = this.#i18n;
    return [
      { label: 'page.book.label.calendar_departure', date: writeDay(DepartureDate, language) },
      { label: 'page.book.label.calendar_return', date: writeDay(ReturnDate, language) },
    ].slice(0, Type === 'RoundTrip' ? 2 : 1);
  });

  protected selectDate(day: Day): void {
    this.choice.update((choice) => pickDay(choice, day, this.today));
  }

  protected isRoundtrip(isTicked: boolean): void {
    this.choice.set({ Type: isTicked ? 'RoundTrip' : 'OneWay' });
  }

  protected bookRoute(): void {
    this.#sheet.close('confirm', answerOf(this.FlightDataInput(), this.choice()));
  }
}
