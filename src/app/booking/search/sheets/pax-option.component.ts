/*
 * Edits a draft of the party, and of the cabin, that starts from the search request. The draft
 * lives in two linked signals, so the request itself stays unchanged until the opener applies the
 * answer. Saving checks the party first: faults are reported and the sheet stays open, otherwise
 * it closes with the counts and, only if it differs, the cabin.
 */
import { Component, computed, inject, input, linkedSignal, type OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import checkmarkCircle from 'ionicons/svg/checkmark-circle.svg' with { loader: 'text' };
import type { CabinCode } from '../../../core/constants/type-cabin';
import { Overlays } from '../../../core/overlays/overlays.service';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import type { FlightSearchRequest, PaxCounts } from '../../../travel/search/flight-search-request';
import { isClosedToMinors, partyFaults } from '../rules/party-rules';
import { cabinFields, isPilgrimage } from '../rules/search-choices';
import { BrandComponent } from '../../../shared/header/brand.component';
import { BookModalComponent } from './book-modal.component';
import { cabinChoices } from './cabin-choices';
import { OpenSheet } from '../../../core/overlays/open-sheet';
import { type Counter, PartyCountersComponent } from './party-counters.component';

/**
 * Adults must stay first, because the pilgrimage keeps only the first entry.
 */
const counters: Counter[] = [
  { type: 'Adult', age: 'page.book.label.adult_desc' },
  { type: 'Child', age: 'page.book.label.child_desc' },
  { type: 'Infant', age: 'page.book.label.infant_desc' },
];

/** Who flies, and the cabin if another was chosen. */
export type PartyChoice = PaxCounts & Partial<ReturnType<typeof cabinFields>>;

/** Asks who flies. Confirms only a party that can fly. */
@Component({
  selector: 'app-pax-option',
  imports: [
    BookModalComponent,
    BrandComponent,
    IonButton,
    IconComponent,
    PartyCountersComponent,
    TranslatePipe,
  ],
  templateUrl: './pax-option.component.html',
  styleUrl: './pax-option.component.css',
})
export class PaxOptionComponent implements OnInit {
  readonly #overlays = inject(Overlays);
  readonly #sheet = inject(OpenSheet);

  readonly RequestBooking = input.required<FlightSearchRequest>();
  /** Shows the cabin class over the counters. */
  readonly withClass = input(true);

  /**
   * A writable copy for the counters. If the request changes, the copy starts again from its
   * counts.
   */
  protected readonly pax = linkedSignal<PaxCounts>(() => {
    // Takes the counts alone, so that no other field of the request slips into the answer.
    // `Elderly` has no counter in this sheet but travels along with the rest.
    const { Adult, Child, Infant, Elderly } = this.RequestBooking();
    return { Adult, Child, Infant, Elderly };
  });
  /**
   * Reduces the product class to the two cabins offered here: "CE" stays, and whatever else was
   * searched counts as "NR". It is both the cabin's starting value and the yardstick for a change
   * in `#answer`.
   */
  readonly #searched = computed(() => (this.RequestBooking().ProductClass === 'CE' ? 'CE' : 'NR'));
  protected readonly cabin = linkedSignal<CabinCode>(this.#searched);
  /** Only economy, unless the search is for the premium class: it can be given up here, but not chosen. */
  protected readonly cabins = computed(() =>
    cabinChoices.filter(({ value }) => value === 'NR' || value === this.#searched()),
  );
  /** Only adults go on the pilgrimage. */
  protected readonly typeJeddah = computed(() => isPilgrimage(this.RequestBooking()));
  protected readonly counters = computed(() => (this.typeJeddah() ? counters.slice(0, 1) : counters));
  /**
   * Inside the arrow function the bare name is the imported rule, not this field.
   */
  protected readonly isClosedToMinors = computed(() => isClosedToMinors(this.RequestBooking()));

  constructor() {
    addIcons({ checkmarkCircle });
  }

  /**
   * The request can't be read in the constructor: Angular sets required inputs later, and reading
   * one too early throws.
   */
  ngOnInit(): void {
    if (this.isClosedToMinors())
      this.#say('travel on 19 July 2021 to 25 July 2021, passengers under 18 years old are not allowed');
  }

  /**
   * Only gives the reason; the counts stay as they are.
   */
  protected refuseMinor(): void {
    this.#say('Passengger under 18yo not allowed to fly from 19 Jul 2021 to 25 Jul 2021.');
  }

  protected save(): void {
    const faults = partyFaults(this.pax());
    // All faults go into one message, and the draft is kept so that it can be corrected.
    if (faults.length)
      void this.#overlays.inform(faults.join(','), {
        header: 'Error',
        subHeader: 'page.book.label.error_form',
      });
    else this.#sheet.close('confirm', this.#answer());
  }

  #answer(): PartyChoice {
    const cabin = this.cabin();
    // Spreading `false` adds nothing. A search for "CE" that stays "CE" returns just the four
    // counts; switching to "NR" adds the cabin's fields.
    return { ...this.pax(), ...(cabin !== this.#searched() && cabinFields(cabin)) };
  }

  #say(message: string): void {
    void this.#overlays.toast(message, { duration: 2000 });
  }
}
