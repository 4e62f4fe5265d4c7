import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { dateTostring } from '../../../core/dates/calendar';
import type { RescheduleFlightEntry } from '../../../travel/flights/reschedule-state';
import { BookModalComponent } from '../../search/sheets/book-modal.component';
import { FlightRowComponent } from '../flight-row.component';
import { OpenSheet } from '../../../core/overlays/open-sheet';

/** The flights that go and those that come in their place. The role "confirm" is the traveller's consent. */
@Component({
  selector: 'app-reschedule-info-modal',
  imports: [BookModalComponent, FlightRowComponent, IonButton],
  template: `
    <app-book-modal heading="">
      <div class="page">
        @for (part of parts(); track part.heading) {
          <h2>{{ part.heading }}</h2>
          @for (flight of part.flights; track flight.std) {
            <app-flight-row
              class="card"
              [heading]="day(flight.std)"
              [note]="flight.fligtNumber"
              [from]="flight.depart"
              [to]="flight.arrival"
              [departure]="flight.std.slice(11, 16)"
              [arrival]="flight.sta.slice(11, 16)"
              [above]="flight.flyTime"
              [below]="flight.stopCount"
              [cities]="[flight.departName, flight.arrivalName]"
            />
          }
        }
      </div>
      <footer>
        <ion-button (click)="confirm()">Setuju</ion-button>
        <ion-button fill="clear" (click)="closeModal()">Batal</ion-button>
      </footer>
    </app-book-modal>
  `,
})
export class RescheduleInfoModalComponent {
  readonly #sheet = inject(OpenSheet);

  readonly flightReplaces = input.required<readonly RescheduleFlightEntry[]>();
  readonly flightNew = input.required<readonly RescheduleFlightEntry[]>();

  /** Indonesian in both languages of the app. */
  protected readonly parts = computed(() => [
    { heading: 'Penerbangan Awal', flights: this.flightReplaces() },
    { heading: 'Perubahan jadwal menjadi', flights: this.flightNew() },
  ]);

  protected day(time: string): string {
    return dateTostring(time, 'D MMM YYYY');
  }

  protected confirm(): void {
    this.#sheet.close('confirm', {});
  }

  protected closeModal(): void {
    this.#sheet.close();
  }
}
