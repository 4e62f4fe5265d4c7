/*
 * Adds extra bags to one flight segment in two steps. The passenger list loads the segment's bag
 * offer and shows the weight and cost for each passenger. A tap stores the segment, the offer and
 * the passenger for the second page, then goes there. That page wraps the shared bag choice, and
 * saving reopens the list, whose lines then include the new bag.
 */
import { Component, computed, inject } from '@angular/core';
import type { SsrAvailabilityResponse } from 'contract/addons';
import { CurrencyService } from '../../../core/money/currency.service';
import { PricePipe } from '../../../core/money/price.pipe';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { BagChoiceComponent } from '../../../seats/bags/bag-choice.component';
import { BAG_LIST_HANDOVER } from '../../../seats/bags/bag-handovers';
import type { NoBagQuestion } from '../../../seats/bags/bag-options';
import { LoadFailedComponent } from '../../../shared/empty/load-failed.component';
import type { AddOnPassenger } from '../../../travel/add-ons/add-on-segment';
import { baggageFlow } from '../baggage/baggage-flow';
import { injectInfo } from '../frame/info/info';
import { injectSegmentOffer } from '../frame/segment-offer';
import { FlightBandComponent } from '../frame/steps/flight-band.component';
import { PassengerListComponent, type PassengerRow } from '../frame/steps/passenger-list.component';
import { StepOfferComponent } from '../frame/steps/step-offer.component';
import { StepPageComponent } from '../frame/steps/step-page.component';
import { injectTripSignature } from '../frame/trip-signature';
import { atrAllowance, baggageLine } from './baggage-line';
import { injectManagePages } from './manage-pages';

// The older hub's baggage pages: one to choose a passenger, one to choose a bag.

@Component({
  selector: 'app-flight-manage-baggage',
  imports: [
    FlightBandComponent,
    LoadFailedComponent,
    PassengerListComponent,
    StepOfferComponent,
    StepPageComponent,
  ],
  providers: [PricePipe],
  template: `
    <app-step-page pageTitle="page.bag.title" (back)="pages.back()">
      <app-step-offer
        heading="page.bag.label.pick"
        picture="/pictures/baggage.svg"
        (info)="showInformation({ title: 'page.bag.info.title', leave: 'button' })"
      >
        from idr 50.000
      </app-step-offer>
      @if (offer.state() === 'failed') {
        <app-load-failed (retry)="load()" />
      } @else {
        <app-passenger-list [rows]="rows()" [isLoading]="isLoading()" (chosen)="addBag($event)">
          <app-flight-band [segments]="[segment]" />
        </app-passenger-list>
      }
    </app-step-page>
  `,
})
export class BaggageComponent {
  readonly #pageState = inject(PageStateService);
  readonly #signature = injectTripSignature();
  readonly #currency = inject(CurrencyService);
  readonly #price = inject(PricePipe);
  readonly #handover = this.#pageState.read(baggageFlow.handover)!;
  /**
   * The latest answer, kept outside signals because only `addBag` reads it. Until an answer comes
   * it is an empty offer, and a segment without a sell key hands on just that.
   */
  #xtrabag: SsrAvailabilityResponse = { ssrSegments: [] };

  protected readonly pages = injectManagePages();
  protected readonly showInformation = injectInfo();
  protected readonly segment = this.#handover.segment;
  protected readonly offer = injectSegmentOffer(
    'getXtraBagsAvailability',
    (answer) => (this.#xtrabag = answer),
  );
  /**
   * Without a sell key no request is made, so the request's state alone can't tell that waiting is
   * over. The list then shows its passengers at once.
   */
  protected readonly isLoading = computed(
    () => !!this.segment.segmentSellKey && this.offer.state() === 'loading',
  );
  /**
   * The price is formatted in the currency shown to the user, with its code in front, as in "IDR
   * 420,000".
   */
  protected readonly rows = computed(() => {
    const show = (rupiah: number) => `${this.#currency.shownCurrency} ${this.#price.transform(rupiah)}`;
    return this.segment.passenggers.map((passenger): PassengerRow<AddOnPassenger> => ({
      passenger,
      detail: baggageLine(passenger, show),
      action: 'add',
    }));
  });

  constructor() {
    // On an ATR this overwrites the free weight that came with the passengers. It has to happen
    // before the rows are first computed, because writing a plain property doesn't make a computed
    // run again. With a 15 kg bag the line then starts from 10 and reads 25 Kg.
    if (this.#handover.aircraftType === 'ATR')
      for (const passenger of this.segment.passenggers) passenger.freeBag = atrAllowance;
    // Only a segment with a sell key is asked for. Others keep the empty offer.
    if (this.segment.segmentSellKey) this.load();
  }

  /**
   * Also serves the retry button, and takes the trip's signature anew for each request.
   */
  protected load(): void {
    this.offer.load(this.segment, this.#signature());
  }

  protected addBag(paxChoosen: AddOnPassenger): void {
    // Stored before navigating, so that the bag page finds the passenger and the offer when it
    // opens.
    this.#pageState.merge(BAG_LIST_HANDOVER, { segment: this.segment, xtrabag: this.#xtrabag, paxChoosen });
    this.pages.replaceBy('baggage/baglist');
  }
}

/**
 * Has no state of its own beyond the question's wording. Back and save take different ways: back
 * uses the pages' usual step, while save reopens the passenger list so that its lines are computed
 * again.
 */
@Component({
  selector: 'app-bag-list',
  imports: [BagChoiceComponent],
  template: `<app-bag-choice
    [question]="question"
    (back)="pages.back()"
    (saved)="pages.reopen('baggage')"
  />`,
})
export class BagListComponent {
  protected readonly pages = injectManagePages();
  protected readonly question: NoBagQuestion = ['pilih esktra bagasi', 'Tidak ada tambahan esktra bagasi?'];
}
