/*
 * Connects the page to RescheduleStore, which holds the rows, the days and the loading state. The
 * store and the sheets are provided here, so they live and end with this component. What is left
 * to the component is to start the store on each entry and to put labels and written days to its
 * values.
 */
import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { RescheduleFlightComponent } from '../../booking/schedule/reschedule-flight.component';
import { writeDay } from '../../booking/search/rules/search-fields';
import { BookingSheets } from '../../booking/search/sheets/booking-sheets.service';
import { I18nService } from '../../core/texts/i18n.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { LoaderComponent } from '../../shared/loader/loader.component';
import { FlightChoiceComponent } from '../flight-choice.component';
import { RescheduleStore } from './reschedule.store';

/** The first step of moving a booking to other flights: which journeys, and to which days. */
@Component({
  selector: 'app-reschedule',
  imports: [
    FlightChoiceComponent,
    HeaderComponent,
    IonButton,
    IonContent,
    LoaderComponent,
    RescheduleFlightComponent,
    TranslatePipe,
  ],
  templateUrl: './reschedule.component.html',
  styleUrl: './reschedule.component.css',
  providers: [BookingSheets, RescheduleStore],
})
export class RescheduleComponent {
  readonly #i18n = inject(I18nService);
  protected readonly store = inject(RescheduleStore);

  /**
   * A lone day gets the neutral label even if it belongs to the second journey, since the store
   * then gives a list of one.
   */
  protected readonly dates = computed(() => {
    const [there, back] = this.store.days();
    if (!back) return there ? [{ label: 'Date', day: there }] : [];
    return [
      { label: 'crestline.common.departure', day: there! },
      { label: 'page.book.label.flight_calendar_return', day: back },
    ];
  });

  /**
   * Ionic keeps a page alive beneath the one opened on top of it, so a constructor wouldn't run
   * again on the way back.
   */
  ionViewWillEnter(): void {
    this.store.enter();
  }

  protected written(day: string): string {
    return writeDay(day, this.#i18n.language);
  }
}
