import { Component, DestroyRef, inject, input } from '@angular/core';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { EventBus } from '../../core/page-state/event-bus';
import { ADD_TRIP_TOPIC, AddBookNumberComponent } from './add-book-number.component';
import type { AddTripPayload } from '../lookup/booking-code-fields.component';

/** The sheet with the add-trip form, for guests and members. It closes with the form's first event. */
@Component({
  selector: 'app-activity-modal, app-mybook-modal',
  imports: [AddBookNumberComponent],
  template: '<app-add-book-number [typed]="typed()" />',
})
export class ActivityModalComponent {
  readonly typed = input<AddTripPayload>();

  constructor() {
    const events = inject(EventBus);
    const sheet = inject(OpenSheet);
    const listening = events.subscribe<AddTripPayload | null>(ADD_TRIP_TOPIC, (typed) => {
      events.unsubscribe(ADD_TRIP_TOPIC);
      if (typed) sheet.close('confirm', typed);
      else sheet.close('close');
    });
    // The phone's back button closes the sheet without an event from the form.
    inject(DestroyRef).onDestroy(() => listening.unsubscribe());
  }
}
