/*
 * Frames one segment's seat session with a passenger header above the seat map and a single footer
 * button below it. The session comes in from the host and holds the seat state: the template reads
 * its signals, and the header's events go back into it as a selection or a removal. A change of
 * passenger also hands the seats that are blocked from then on to the page state. Going back and
 * leading on are only emitted, so navigation stays with the host.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { PageStateService } from '../../core/page-state/page-state.service';
import {
  MmbHeaderPaxComponent,
  type PaxHeaderData,
} from '../../shared/passenger-header/mmb-header-pax.component';
import { cabinOf } from '../map/cabins';
import type { SeatSegmentSession } from '../session/seat-segment-session';
import { SeatChooserComponent } from './seat-chooser.component';
import { SEAT_STEP_HANDOVER } from './seat-step-handover';

/** A session as a whole screen: the passengers' tabs, the map, and the button that leads on. */
@Component({
  selector: 'app-seat-screen',
  imports: [IonButton, IonContent, IonFooter, MmbHeaderPaxComponent, SeatChooserComponent],
  template: `
    @let seats = session();
    <app-mmbheader-pax
      [dataHeader]="dataHeader()"
      [selectedJourney]="selectedJourney() ?? ownFlight()"
      [isLoading]="seats.isLoading()"
      [paxIndex]="seats.paxIndex()"
      [benefitValue]="discount()"
      (onChangePax)="onChangePassenger($event)"
      (onRemoveInfoPax)="seats.remove($event)"
      (backButton)="closed.emit()"
    />
    <ion-content><app-seat-chooser [session]="seats" /></ion-content>
    <ion-footer>
      <div class="foot">
        <ion-button expand="block" (click)="leadOn()">
          {{ isHaveNextFlight() ? 'Next flight' : 'Done' }}
        </ion-button>
      </div>
    </ion-footer>
  `,
  host: { class: 'screen' },
})
export class SeatScreenComponent {
  readonly #pageState = inject(PageStateService);

  readonly session = input.required<SeatSegmentSession>();
  /** Without it the header names the segment's own flight. */
  readonly selectedJourney = input<{ flightNo: string; aircraftType: string }>();
  readonly bundlingName = input<string>();
  /** Percent, for the member's tab. */
  readonly discount = input(0);
  readonly isHaveNextFlight = input(false);

  readonly closed = output();
  readonly done = output();

  /**
   * A key such as "XY 12~A~B" gives the flight number "XY 12"; a key without "~" is used whole. A
   * plane type that cabinOf doesn't know is shown as it stands.
   */
  protected readonly ownFlight = computed(() => {
    const { segmentSellKey, planeType } = this.session().segment;
    // A segment's key begins with its flight.
    return { flightNo: segmentSellKey.split('~')[0]!, aircraftType: cabinOf(planeType)?.name ?? planeType };
  });
  /**
   * Recomputed when a choice or an assignment changes, because it reads the session's
   * selectedPaxInfo signal. The segment is a plain object, so changing its fields alone doesn't
   * refresh the header.
   */
  protected readonly dataHeader = computed((): PaxHeaderData => {
    const { segment, selectedPaxInfo } = this.session();
    return {
      departure: segment.departure,
      arrival: segment.arrival,
      selectedPaxInfo: selectedPaxInfo(),
      passengers: segment.passenggers,
      isDelete: true,
      bundlingName: this.bundlingName(),
    };
  });

  protected onChangePassenger(index: number): void {
    // Has to come first, since selecting fixes which seats the other passengers block. If the
    // first two passengers have 4A and 4B, selecting index 1 blocks 4A and leaves 4B free, and the
    // next lines hand over that new list.
    this.session().select(index);
    const additionalNotAvailableSeat = this.session().additionalNotAvailableSeat();
    this.#pageState.merge(SEAT_STEP_HANDOVER, { additionalNotAvailableSeat });
  }

  protected leadOn(): void {
    // A tap while a seat is being assigned or cancelled, or while a question is open, is dropped
    // and not remembered, so the traveller has to tap again.
    if (!this.session().isBusy()) this.done.emit();
  }
}
