/*
 * Keeps one passenger of a segment selected and attaches the page's current item to them. Both a
 * tap on a tab and a change of an input end in the same method, which rewrites the marks on the
 * page's passenger objects, rebuilds the tabs from them and then emits the passenger. Because the
 * objects are shared with the page, they are changed in place and never replaced.
 */
import { Component, computed, input, type OnChanges, output, signal } from '@angular/core';
import briefcaseOutline from 'ionicons/svg/briefcase-outline.svg' with { loader: 'text' };
import eyedropOutline from 'ionicons/svg/eyedrop-outline.svg' with { loader: 'text' };
import { addIcons } from '../../shared/icon/icon.component';
import { fullName } from '../../shared/passenger-name';
import {
  type FlightHeading,
  PassengerHeaderComponent,
} from '../../shared/passenger-header/passenger-header.component';
import {
  PassengerStripComponent,
  type PassengerTab,
} from '../../shared/passenger-header/passenger-strip.component';
import type { SeatPassenger } from '../../travel/seats/seat-segment';
import { seatOutline } from '../seat-icon';

/** Prices are rupiah. The header writes the last three fields. */
export interface HeaderPassenger extends SeatPassenger {
  /**
   * Gives the tab its price on the "ZUDADADUVI" page, where itemPrice is not shown.
   */
  pcrSwabSsr?: { price: number } | null;
  isSelected?: boolean;
  itemInfo?: string | null;
  itemPrice?: number | null;
}

/**
 * The fallback for an unknown page name, and the base of "MMB-BAG", which differs from it only in
 * its icon.
 */
const seatPages = { product: 'Instara', icon: 'seat-outline', namesFlight: false };
const kindsOfPage = new Map([
  ['ZUDADADUVI', { product: 'ZudaDaduvi', icon: 'eyedrop-outline', namesFlight: true }],
  ['WONDERA', { product: 'Wondera', icon: 'seat-outline', namesFlight: true }],
  ['MMB-BAG', { ...seatPages, icon: 'briefcase-outline' }],
]);

/** A header for pages that choose one item for the selected passenger, whom it marks in the page's own list. */
@Component({
  selector: 'app-header-pax',
  imports: [PassengerHeaderComponent, PassengerStripComponent],
  template: `
    <app-passenger-header [heading]="heading()" (closed)="backButton.emit()">
      <app-passenger-strip
        [tabs]="tabs()"
        [selected]="paxIndexSelected()"
        (tapped)="getPaxData(paxSegment().passenggers![$event]!)"
      />
    </app-passenger-header>
  `,
})
export class HeaderPaxSelectComponent implements OnChanges {
  readonly paxSegment = input.required<{
    departure: string;
    arrival: string;
    passenggers?: HeaderPassenger[];
  }>();
  readonly itemInfo = input<string>();
  readonly itemPrice = input<number>();
  /** "ZUDADADUVI", "WONDERA" or "MMB-BAG"; anything else is a seat page. */
  readonly fromPage = input('');
  readonly flightNo = input('');
  readonly airCraftType = input('');
  readonly paxDataSelected = output<HeaderPassenger>();
  readonly backButton = output();

  /**
   * A position in the list, not a passenger number. It outlives a change of segment, so the same
   * position is selected in the new list.
   */
  protected readonly paxIndexSelected = signal(0);
  protected readonly tabs = signal<PassengerTab[]>([]);
  readonly #kind = computed(() => kindsOfPage.get(this.fromPage()) ?? seatPages);
  protected readonly heading = computed((): FlightHeading => {
    const { product, namesFlight } = this.#kind();
    const flight = namesFlight
      ? { flightNo: this.flightNo(), aircraft: `${this.flightNo()} - ${this.airCraftType()}` }
      : { flightNo: 'ZV 123', aircraft: 'ZV 816 - Airbus A320-220' };
    return { ...flight, product, segment: this.paxSegment() };
  });

  constructor() {
    addIcons({ briefcaseOutline, eyedropOutline, seatOutline });
  }

  /**
   * Runs on a change of any input, so a new item or price is written and emitted again without a
   * tap. If the list is missing or shorter than the selected position, nothing is emitted and the
   * tabs stay as they were.
   */
  ngOnChanges(): void {
    const passenger = this.paxSegment().passenggers?.[this.paxIndexSelected()];
    if (passenger) this.getPaxData(passenger);
  }

  getPaxData(selected: HeaderPassenger): void {
    const passengers = this.paxSegment().passenggers ?? [];
    // Matches by passenger number, so the argument need not be the same object as the one in the
    // list. Everyone else loses their item: if 3A was on passenger 0 and passenger 1 is tapped, 0
    // gets null and 1 gets 3A.
    for (const [index, passenger] of passengers.entries()) {
      passenger.isSelected = passenger.passenggerNumber === selected.passenggerNumber;
      passenger.itemInfo = passenger.isSelected ? this.itemInfo() : null;
      passenger.itemPrice = passenger.isSelected ? this.itemPrice() : null;
      if (passenger.isSelected) this.paxIndexSelected.set(index);
    }
    // The passengers are plain objects, whose changes no signal notices. Building a new array is
    // what makes the strip redraw.
    this.tabs.set(
      passengers.map((passenger) => ({
        icon: this.#kind().icon,
        choice: passenger.itemInfo ?? '',
        name: fullName(passenger),
        price: this.fromPage() === 'ZUDADADUVI' ? passenger.pcrSwabSsr?.price : (passenger.itemPrice ?? 0),
        held: passenger.unitDesignator,
      })),
    );
    // Emitted last, so that a listener already finds the new marks in the list.
    this.paxDataSelected.emit(selected);
  }
}
