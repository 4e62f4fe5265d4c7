/*
 * Lets the traveller count the passengers and choose a class, and emits both together on saving.
 * The inputs fill two linked signals that serve as a draft, and `save` checks the counts against
 * the party rules. Faults don't hold the answer back: it goes out with status 0 and the reasons,
 * and the host decides what to do with it.
 */
import { Component, input, linkedSignal, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import accessibilityOutline from 'ionicons/svg/accessibility-outline.svg' with { loader: 'text' };
import airplaneOutline from 'ionicons/svg/airplane-outline.svg' with { loader: 'text' };
import happyOutline from 'ionicons/svg/happy-outline.svg' with { loader: 'text' };
import personOutline from 'ionicons/svg/person-outline.svg' with { loader: 'text' };
import sparklesOutline from 'ionicons/svg/sparkles-outline.svg' with { loader: 'text' };
import { partyFaults } from '../../booking/search/rules/party-rules';
import { type Counter, PartyCountersComponent } from '../../booking/search/sheets/party-counters.component';
import { TypeCabin } from '../../core/constants/type-cabin';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import type { PaxCounts } from '../../travel/search/flight-search-request';

/** The result of "Save". */
export interface PaxAnswer {
  pax: PaxCounts;
  /** 0 if these passengers can't be booked together. */
  status: 0 | 1;
  /**
   * All faults, joined by a comma without a space, or "Success" if there are none.
   */
  message: string;
  productClass: TypeCabin;
}

const age = 'page.book.label.flight_passenger_age';
/**
 * `Elderly` has no counter of its own; its given value travels along in the copied counts.
 */
const counters: Counter[] = [
  { type: 'Adult', icon: 'person-outline', years: '12+', age },
  { type: 'Child', icon: 'accessibility-outline', years: '2 - 11', age },
  { type: 'Infant', icon: 'happy-outline', years: '0 - 2', age },
];
const cabins = [
  { name: TypeCabin.CE, icon: 'sparkles-outline', label: 'page.book.label.seat_green', isPremium: true },
  { name: TypeCabin.NR, icon: 'airplane-outline', label: 'page.book.label.seat_economy', isPremium: false },
];

/** Chooses the passengers and the class of a quick booking. Emits nothing before "Save". */
@Component({
  selector: 'app-pax-option-quickbook',
  imports: [IconComponent, IonButton, PartyCountersComponent, TranslatePipe],
  templateUrl: './pax-option-quickbook.component.html',
  styleUrl: './pax-option-quickbook.component.css',
  host: { class: 'screen' },
})
export class PaxOptionQuickBookComponent {
  readonly pax = input.required<PaxCounts>();
  readonly classType = input.required<TypeCabin>();
  readonly choosing = output<PaxAnswer>();

  protected readonly counters = counters;
  protected readonly cabins = cabins;
  /**
   * A copy, so that counting doesn't write into the caller's object. If the traveller goes back
   * without saving, the selection still has its old counts. A new input replaces the draft.
   */
  protected readonly counts = linkedSignal(() => ({ ...this.pax() }));
  protected readonly productClass = linkedSignal(() => this.classType());

  constructor() {
    // The counters and cabins above name these icons in kebab case, `person-outline` for
    // `personOutline`, so a new row needs its icon added here as well.
    addIcons({ accessibilityOutline, airplaneOutline, happyOutline, personOutline, sparklesOutline });
  }

  /**
   * No adult, two children and an infant break two rules, so the status is 0 and the message holds
   * both faults. With one adult more the status is 1. The draft is left as it is, so it can be
   * mended and saved again.
   */
  protected save(): void {
    const faults = partyFaults(this.counts());
    this.choosing.emit({
      pax: this.counts(),
      status: faults.length ? 0 : 1,
      message: faults.join(',') || 'Success',
      productClass: this.productClass(),
    });
  }
}
