/*
 * Shows a short form and announces its outcome on one topic of the event bus. A submitted form
 * publishes what was typed, and a tap on the header publishes null, so a listener has to tell the
 * two apart. The form can start from an earlier attempt that the opener passes in, which spares
 * the traveller from typing it again.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { EventBus } from '../../core/page-state/event-bus';
import { FormDirective } from '../../shared/forms/form.directive';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import {
  type AddTripPayload,
  BookingCodeFieldsComponent,
  bookingCodeForm,
  nothingTyped,
} from '../lookup/booking-code-fields.component';

/** The topic of an event with an `AddTripPayload`, or with null if the traveller cancels. */
export const ADD_TRIP_TOPIC = 'add-pnr:fire';

/** Asks for a booking code and a last name. The opener looks the booking up. */
@Component({
  selector: 'app-add-book-number',
  imports: [
    BookingCodeFieldsComponent,
    FormDirective,
    IonContent,
    PageHeaderComponent,
    SubmitButtonComponent,
    TranslatePipe,
  ],
  template: `
    <!-- The whole row leads back, not only its arrow. -->
    <app-page-header pageTitle="Add Trip" (click)="cancel()" />
    <ion-content>
      <div class="page">
        <form class="card stack" [appForm]="fields">
          <app-booking-code-fields [fields]="fields" />
          <app-submit-button>{{ 'page.book.label.flight_search_start' | translate }}</app-submit-button>
        </form>
      </div>
    </ion-content>
  `,
  host: { class: 'screen' },
})
export class AddBookNumberComponent {
  readonly #events = inject(EventBus);

  /**
   * Without it, the form starts from `nothingTyped`.
   */
  readonly typed = input<AddTripPayload>();

  /**
   * The linked signal can be written to like any other, and goes back to the input's value when
   * the opener passes a new one.
   */
  protected readonly fields = bookingCodeForm(
    (typed) => this.#events.publish(ADD_TRIP_TOPIC, typed),
    linkedSignal(() => this.typed() ?? nothingTyped),
  );

  protected cancel(): void {
    this.#events.publish(ADD_TRIP_TOPIC, null);
  }
}
