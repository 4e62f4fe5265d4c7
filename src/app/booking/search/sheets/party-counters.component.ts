import { Component, computed, input, model, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CounterComponent } from '../../../shared/forms/counter.component';
import { IconComponent } from '../../../shared/icon/icon.component';
import type { PaxCounts } from '../../../travel/search/flight-search-request';
import { addTraveller, type CountedTraveller, removeTraveller } from '../rules/party-rules';

export interface Counter {
  type: CountedTraveller;
  /** The key of the line under the name. */
  age: string;
  /** The years, if the line under the name doesn't contain them. */
  years?: string;
  /** The host has to register it. */
  icon?: string;
}

const labels: Record<CountedTraveller, string> = {
  Adult: 'page.book.label.flight_passenger_adult',
  Child: 'page.book.label.flight_passenger_child',
  Infant: 'page.book.label.flight_passenger_infant',
};

/** Counts who flies. A button that would pass a limit does nothing, but keeps the keyboard's focus. */
@Component({
  selector: 'app-party-counters',
  imports: [CounterComponent, IconComponent, TranslatePipe],
  templateUrl: './party-counters.component.html',
  styleUrl: './party-counters.component.css',
  host: { class: 'list' },
})
export class PartyCountersComponent {
  readonly pax = model.required<PaxCounts>();
  readonly counters = input.required<readonly Counter[]>();
  /** Whether to emit `refused` instead of adding a child or an infant. */
  readonly adultsOnly = input(false);
  readonly refused = output();

  protected readonly rows = computed(() =>
    this.counters().map((counter) => {
      const isFull = !this.#isBarred(counter.type) && addTraveller(this.pax(), counter.type) === this.pax();
      return { ...counter, label: labels[counter.type], count: this.pax()[counter.type], isFull };
    }),
  );

  protected incPax(type: CountedTraveller): void {
    if (this.#isBarred(type)) this.refused.emit();
    else this.pax.update((pax) => addTraveller(pax, type));
  }

  protected decPax(type: CountedTraveller): void {
    this.pax.update((pax) => removeTraveller(pax, type));
  }

  #isBarred(type: CountedTraveller): boolean {
    return type !== 'Adult' && this.adultsOnly();
  }
}
