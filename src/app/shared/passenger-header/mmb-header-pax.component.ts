import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { fullName, injectIsMember, type PassengerName } from '../passenger-name';
import { flightHeading, PassengerHeaderComponent } from './passenger-header.component';
import { PassengerStripComponent, type PassengerTab } from './passenger-strip.component';

export interface PaxHeaderData {
  departure: string;
  arrival: string;
  bundlingName?: string;
  passengers: readonly PassengerName[];
  /** In the order of the passengers. */
  selectedPaxInfo: readonly PaxHeaderChoice[];
  /** Whether a choice can be taken away here. */
  isDelete?: boolean;
}

export interface PaxHeaderChoice {
  /** Empty when nothing is chosen. */
  names: readonly string[];
  /** Rupiah. */
  totalPrice: number;
  /** For the page's own use. */
  isAssign?: boolean;
}

/** The header of add-on pages that serve one passenger after another. The page owns all data. */
@Component({
  selector: 'app-mmbheader-pax',
  imports: [PassengerHeaderComponent, PassengerStripComponent],
  template: `
    <app-passenger-header [heading]="heading()" (closed)="backButton.emit('MMB')">
      <app-passenger-strip
        [tabs]="tabs()"
        [selected]="selected()"
        (tapped)="selected.set($event); onChangePax.emit($event)"
        (removed)="onRemoveInfoPax.emit($event)"
      />
    </app-passenger-header>
  `,
  styles: ':host { display: contents }',
})
export class MmbHeaderPaxComponent {
  readonly #isMember = injectIsMember();

  /** Changes within the record aren't detected: set a new one. */
  readonly dataHeader = input.required<PaxHeaderData>();
  readonly selectedJourney = input<{ flightNo: string; aircraftType: string }>();
  /** Hides the icons that remove a choice. */
  readonly isLoading = input(false);
  readonly paxIndex = input(0);
  /** The benefit of the member's tier, in percent, or in kilograms if `isBaggage` is set. */
  readonly benefitValue = input(0);
  readonly isBaggage = input(false);

  readonly backButton = output<'MMB'>();
  /* eslint-disable @angular-eslint/no-output-on-prefix -- The names by which every add-on page knows them. */
  readonly onChangePax = output<number>();
  /** Followed by `onChangePax` for the same passenger. */
  readonly onRemoveInfoPax = output<number>();
  /* eslint-enable @angular-eslint/no-output-on-prefix */

  protected readonly selected = linkedSignal(this.paxIndex);

  protected readonly heading = computed(() =>
    flightHeading(this.selectedJourney(), this.dataHeader().bundlingName?.toLowerCase(), this.dataHeader()),
  );

  protected readonly tabs = computed(() => {
    const { passengers, selectedPaxInfo, isDelete } = this.dataHeader();
    const value = this.benefitValue();
    const text = this.isBaggage() ? `Extra Baggage ${value}Kg` : `Discount ${value}%`;
    return passengers.map((passenger, index): PassengerTab => {
      const { names = [], totalPrice = 0 } = selectedPaxInfo[index] ?? {};
      return {
        name: fullName(passenger),
        choice: names.join(',') || '-',
        price: totalPrice,
        isRemovable: isDelete && names.length > 0 && !this.isLoading(),
        benefit: value > 0 ? { text, isShown: this.#isMember(passenger) } : undefined,
      };
    });
  });
}
