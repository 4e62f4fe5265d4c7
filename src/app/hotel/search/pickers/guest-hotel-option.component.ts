/*
 * Edits the number of rooms and guests in a working copy that starts from the input and is
 * replaced when the input changes. The counters write to this copy alone, and the result is
 * emitted only on saving, if the party rules find no fault.
 */
import { Component, inject, input, linkedSignal, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { Overlays } from '../../../core/overlays/overlays.service';
import { CounterComponent } from '../../../shared/forms/counter.component';
import { changeParty, hotelPartyFault, type HotelParty } from './party-rules';

/** Lets the traveller set the number of rooms and guests. */
@Component({
  selector: 'app-guest-option',
  imports: [CounterComponent, IonButton],
  template: `
    <div class="page">
      <section class="card list">
        @for (what of counted; track what) {
          <app-counter
            [label]="'hotel-' + what"
            [count]="party()[what]"
            [canRemove]="change(what, -1) !== party()"
            [canAdd]="change(what, 1) !== party()"
            (step)="party.set(change(what, $event))"
          >
            <b [id]="'hotel-' + what">{{ what }}</b>
          </app-counter>
        }
      </section>
      <ion-button expand="block" (click)="save()">Save</ion-button>
    </div>
  `,
})
export class GuestHotelOptionComponent {
  readonly #overlays = inject(Overlays);

  readonly guest = input.required<HotelParty>();
  readonly choosing = output<HotelParty>();

  protected readonly counted = ['Room', 'Guest'] as const;
  protected readonly party = linkedSignal(() => this.guest());

  /**
   * Computes the party after one step without storing it. The template enables a button when the
   * result is not the same object as the present party, so changeParty has to return its argument
   * itself when a step is not possible. An equal copy would keep the button enabled.
   */
  protected change(what: keyof HotelParty, by: 1 | -1): HotelParty {
    return changeParty(this.party(), what, by);
  }

  protected save(): void {
    const fault = hotelPartyFault(this.party());
    // With a fault, nothing is emitted and the counts stay as they are, to be corrected.
    if (fault) void this.#overlays.toast(fault, { duration: 3000 });
    else this.choosing.emit(this.party());
  }
}
