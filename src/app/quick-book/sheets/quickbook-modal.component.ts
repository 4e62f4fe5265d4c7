/*
 * Holds the steps of a quick booking in one sheet and turns their answers into the next step or
 * the sheet's result. `mode` tells which step is shown, and `DataCalendar` carries the selection
 * from one to the other; both start from the inputs. A selection with a `switchModal` is kept and
 * leads to that step, one without it closes the sheet. A valid party is written into the selection
 * and leads back to the calendar, while a refused one only brings up a message.
 */
import { Component, inject, input, linkedSignal, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import chevronBackOutline from 'ionicons/svg/chevron-back-outline.svg' with { loader: 'text' };
import location from 'ionicons/svg/location.svg' with { loader: 'text' };
import { type JourneyQuestion, lacksOrigin } from '../../booking/search/rules/stations';
import { BookModalComponent } from '../../booking/search/sheets/book-modal.component';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { Overlays } from '../../core/overlays/overlays.service';
import { BrandComponent } from '../../shared/header/brand.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { PictureComponent } from '../../shared/picture.component';
import type { QuickbookSelection } from '../selection';
import { CalendarQuickbookComponent } from './calendar-quickbook.component';
import { JourneyOptionQuickBookComponent } from './journey-option-quickbook.component';
import { type PaxAnswer, PaxOptionQuickBookComponent } from './pax-option-quickbook.component';

type Mode = 'CALENDAR' | 'PAX' | 'JOURNEY';

/**
 * The sheet of a quick booking. As "JOURNEY" it closes with a station; as "CALENDAR" with the selection, and
 * may show the passengers' step in between. Its pickers only emit answers: the sheet decides what follows.
 */
@Component({
  selector: 'app-quickbook-modal',
  imports: [
    BookModalComponent,
    BrandComponent,
    CalendarQuickbookComponent,
    IconComponent,
    JourneyOptionQuickBookComponent,
    PaxOptionQuickBookComponent,
    PictureComponent,
    TranslatePipe,
  ],
  templateUrl: './quickbook-modal.component.html',
  styleUrl: './quickbook-modal.component.css',
})
export class QuickbookModalComponent implements OnInit {
  readonly #overlays = inject(Overlays);
  protected readonly sheet = inject(OpenSheet);

  /**
   * The passengers' step can't be asked for from outside; it is reached through the calendar.
   */
  readonly TypeModal = input.required<Exclude<Mode, 'PAX'>>();
  readonly FlightData = input<QuickbookSelection>();
  readonly DataJourney = input<JourneyQuestion>();

  protected readonly mode = linkedSignal<Mode>(() => this.TypeModal());
  /**
   * The steps set a new object here and leave the caller's selection unchanged.
   */
  protected readonly DataCalendar = linkedSignal(() => this.FlightData());
  protected readonly anyCity = '/pictures/airport.svg';
  /**
   * An arrow function, so it keeps its `this` when it is passed on as a value. It changes only the
   * mode, so counts that weren't saved don't reach the selection.
   */
  protected readonly closePaxModal = () => this.mode.set('CALENDAR');

  constructor() {
    addIcons({ chevronBackOutline, location });
  }

  /**
   * The inputs have no values yet in the constructor, so the question can only be checked here.
   */
  ngOnInit(): void {
    const question = this.DataJourney();
    if (question && lacksOrigin(question)) this.sheet.close('errorORI');
  }

  protected takeDates(selection: QuickbookSelection): void {
    if (!selection.switchModal) return this.sheet.close('confirm', selection);
    // Stored so that the days are still known when the calendar comes back.
    this.DataCalendar.set(selection);
    this.mode.set(selection.switchModal);
  }

  protected takeParty(
    selection: QuickbookSelection,
    { pax, status, message, productClass }: PaxAnswer,
  ): void {
    // The mode stays as it is, so the traveller can mend the counts in place.
    if (status === 0) {
      void this.#overlays.inform(message, { header: 'Error', subHeader: 'page.book.label.error_form' });
      return;
    }
    // Only `pax` is replaced, so the `RequestType` stays. The calendar treats the days in this
    // selection as given ones: it shows them, but they have to be picked again.
    this.DataCalendar.set({
      ...selection,
      DataPax: { ...selection.DataPax, pax },
      classType: productClass,
    });
    this.closePaxModal();
  }
}
