/*
 * Has the three Souvra steps, which work on one shared store. The first two write the traveller's
 * choice into it and then emit a FORWARD event, and the list reads both choices when it is
 * created. The arrow on each step leaves the flow through the store, while the events move between
 * the steps.
 */
import { Component, inject, output } from '@angular/core';
import { trail } from '../../../shared/header/trails';
import type { AddOnPassenger, AddOnSegment } from '../../../travel/add-ons/add-on-segment';
import { SegmentListComponent } from '../frame/steps/segment-list.component';
import type { AddOnStepEvent } from '../frame/steps/step-host';
import { StepPageComponent } from '../frame/steps/step-page.component';
import { ItemListComponent } from '../meals/items/item-list.component';
import { ItemPassengersComponent } from '../meals/items/item-passengers.component';
import { souvraItems } from './souvra-items';
import { SouvraOfferComponent } from './souvra-offer.component';
import { SouvraStore } from './souvra.store';

/** All steps show the same trail as the hub. */
const hubTrail = trail('booking', 'Extra');

/**
 * Shown just for journeys of more than one segment.
 */
@Component({
  selector: 'app-souvra-segment',
  imports: [SegmentListComponent, SouvraOfferComponent, StepPageComponent],
  template: `
    <app-step-page pageTitle="Souvra" [trail]="trail" (back)="store.exit()">
      <app-souvra-offer />
      <app-segment-list [segments]="store.segments" (chosen)="chooseSegment($event)" />
    </app-step-page>
  `,
  host: { class: 'screen' },
})
export class SouvraSegmentComponent {
  protected readonly store = inject(SouvraStore);
  protected readonly trail = hubTrail;

  readonly backButton = output<AddOnStepEvent>();

  protected chooseSegment(segment: AddOnSegment): void {
    // Set before the event, so that the next step already sees the new segment.
    this.store.segment.set(segment);
    this.backButton.emit({ type: 'FORWARD', from: 'SEGMENT' });
  }
}

/**
 * Follows the store's segment signal, so the passengers shown are those of the selected segment.
 */
@Component({
  selector: 'app-souvra-pax',
  imports: [ItemPassengersComponent, SouvraOfferComponent, StepPageComponent],
  template: `
    <app-step-page pageTitle="Souvra" [trail]="trail" (back)="store.exit()">
      <app-souvra-offer />
      <app-item-passengers [kind]="kind" [segment]="store.segment()" (addSsr)="addSsr($event)" />
    </app-step-page>
  `,
  host: { class: 'screen' },
})
export class SouvraPaxComponent {
  protected readonly store = inject(SouvraStore);
  protected readonly trail = hubTrail;

  readonly backButton = output<AddOnStepEvent>();

  protected readonly kind = souvraItems;

  protected addSsr(passenger: AddOnPassenger): void {
    // The list takes the passenger from the store when it is created, so this has to precede the
    // event.
    this.store.paxChoosen.set(passenger);
    this.backButton.emit({ type: 'FORWARD', from: 'PAX' });
  }
}

/**
 * The list itself knows nothing of the store: it gets the kind of item and the choice, and reports
 * when it is done.
 */
@Component({
  selector: 'app-souvra-list',
  imports: [ItemListComponent],
  template: `
    <app-item-list [kind]="kind" [choice]="choice" [trail]="trail" (back)="store.exit()" (done)="leave()" />
  `,
  host: { class: 'screen' },
})
export class SouvraListComponent {
  protected readonly store = inject(SouvraStore);
  protected readonly trail = hubTrail;

  readonly backButton = output<AddOnStepEvent>();

  protected readonly kind = souvraItems;
  /**
   * A snapshot, not a computed value: later changes of the signals do not reach it. That suffices
   * because the host creates the list anew each time it switches to it, and selections are made in
   * the steps before.
   */
  protected readonly choice = {
    segment: this.store.segment(),
    paxSsr: this.store.offerInHand(),
    paxChoosen: this.store.paxChoosen(),
  };

  /**
   * Done leads back to the passengers, so that another one can be served. The arrow goes to the
   * hub instead.
   */
  protected leave(): void {
    this.backButton.emit({ type: 'BACK', from: 'LIST' });
  }
}
