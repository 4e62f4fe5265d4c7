import { Component, computed, inject, input, linkedSignal, type OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import add from 'ionicons/svg/add.svg' with { loader: 'text' };
import checkmarkCircle from 'ionicons/svg/checkmark-circle.svg' with { loader: 'text' };
import remove from 'ionicons/svg/remove.svg' with { loader: 'text' };
import { Overlays } from '../../../core/overlays/overlays.service';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import type { FlightSearchRequest, PartyCounts } from '../../../travel/search/flight-search-request';
import {
  addTraveller,
  type CountedTraveller,
  isClosedToMinors,
  partyFaults,
  removeTraveller,
} from '../rules/party-rules';
import { isPilgrimage } from '../rules/search-choices';
import { BrandComponent } from '../../../shared/header/brand.component';
import { BookModalComponent } from './book-modal.component';
import { OpenSheet } from '../../../core/overlays/open-sheet';

const counters: { type: CountedTraveller; label: string; age: string }[] = [
  { type: 'Adult', label: 'page.book.label.flight_passenger_adult', age: 'page.book.label.adult_desc' },
  { type: 'Child', label: 'page.book.label.flight_passenger_child', age: 'page.book.label.child_desc' },
  { type: 'Infant', label: 'page.book.label.flight_passenger_infant', age: 'page.book.label.infant_desc' },
];

/** Counts who flies. A button that would pass a limit does nothing, but keeps the keyboard's focus. */
@Component({
  selector: 'app-pax-option',
  imports: [BookModalComponent, BrandComponent, IonButton, IconComponent, TranslatePipe],
  templateUrl: './pax-option.component.html',
  styleUrl: './pax-option.component.css',
})
export class PaxOptionComponent implements OnInit {
  readonly #overlays = inject(Overlays);
  readonly #sheet = inject(OpenSheet);

  readonly RequestBooking = input.required<FlightSearchRequest>();
  /** Shows the cabin class over the counters. There is one: the others are chosen with the flight. */
  readonly withClass = input(true);

  protected readonly pax = linkedSignal<PartyCounts>(() => {
    const { Adult, Child, Infant, Elderly } = this.RequestBooking();
    return { Adult, Child, Infant, Elderly };
  });
  /** Only adults go on the pilgrimage. */
  protected readonly typeJeddah = computed(() => isPilgrimage(this.RequestBooking()));

  protected readonly rows = computed(() =>
    (this.typeJeddah() ? counters.slice(0, 1) : counters).map((counter) => {
      const isFull = !this.#isBarred(counter.type) && addTraveller(this.pax(), counter.type) === this.pax();
      return { ...counter, count: this.pax()[counter.type], isFull };
    }),
  );

  constructor() {
    addIcons({ add, checkmarkCircle, remove });
  }

  ngOnInit(): void {
    if (isClosedToMinors(this.RequestBooking()))
      this.#say('travel on 19 July 2021 to 25 July 2021, passengers under 18 years old are not allowed');
  }

  protected incPax(type: CountedTraveller): void {
    if (this.#isBarred(type))
      this.#say('Passengger under 18yo not allowed to fly from 19 Jul 2021 to 25 Jul 2021.');
    else this.pax.update((pax) => addTraveller(pax, type));
  }

  protected decPax(type: CountedTraveller): void {
    this.pax.update((pax) => removeTraveller(pax, type));
  }

  protected save(): void {
    const faults = partyFaults(this.pax());
    if (faults.length)
      void this.#overlays.inform(faults.join(','), {
        header: 'Error',
        subHeader: 'page.book.label.error_form',
      });
    else this.#sheet.close('confirm', this.pax());
  }

  #isBarred(type: CountedTraveller): boolean {
    return type !== 'Adult' && isClosedToMinors(this.RequestBooking());
  }

  #say(message: string): void {
    void this.#overlays.toast(message, { duration: 2000 });
  }
}
