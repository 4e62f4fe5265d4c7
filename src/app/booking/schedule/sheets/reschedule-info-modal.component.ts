/*
 * Stacks two lists of reschedule entries, the present flights above their replacements, and asks
 * the traveller to accept or decline. Both required inputs flow into one computed list of headed
 * parts, which the template walks to draw a card for each flight. Nothing is sent or saved here:
 * either button just closes the sheet through OpenSheet, so whoever opened it must act on the role
 * that comes back.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { dateTostring } from '../../../core/dates/calendar';
import type { RescheduleFlightEntry } from '../../../travel/flights/reschedule-state';
import { BookModalComponent } from '../../search/sheets/book-modal.component';
import { RescheduleFlightComponent } from '../reschedule-flight.component';
import { OpenSheet } from '../../../core/overlays/open-sheet';

/** Compares the old flights with the new ones. Closes with "confirm" if the traveller agrees. */
@Component({
  selector: 'app-reschedule-info-modal',
  imports: [BookModalComponent, IonButton, RescheduleFlightComponent, TranslatePipe],
  template: `
    <app-book-modal heading="">
      <!-- With a tabindex, the keyboard can scroll four flights, which contain nothing to focus. -->
      <div class="page" tabindex="0">
        @for (part of parts(); track part.heading) {
          <h2 lang="id">{{ part.heading }}</h2>
          @for (flight of part.flights; track $index) {
            <app-reschedule-flight class="card" [flight]="flight" [day]="day(flight.std)" />
          }
        }
      </div>
      <footer>
        <p class="s">{{ 'reschedule.at_once' | translate }}</p>
        <ion-button lang="id" fill="outline" (click)="closeModal()">Batal</ion-button>
        <ion-button lang="id" (click)="confirm()">Setuju</ion-button>
      </footer>
    </app-book-modal>
  `,
  styles: `
    footer {
      grid-template-columns: 1fr 1fr;
    }
    p {
      grid-column: 1 / -1;
    }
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

  /**
   * Fixed to 'en' instead of following the app's language, so a flight on 2026-03-01 reads "1 Mar
   * 2026" for everyone.
   */
  protected day(time: string): string {
    return dateTostring(time, 'D MMM YYYY', 'en');
  }

  /**
   * The role alone carries the answer; the empty object adds no details to it.
   */
  protected confirm(): void {
    this.#sheet.close('confirm', {});
  }

  /**
   * Passes neither role nor data, so an opener has to test for "confirm" and not merely for the
   * sheet having closed.
   */
  protected closeModal(): void {
    this.#sheet.close();
  }
}
