/*
 * Lists the passengers of the chosen segment and decides what a tap means. One whose first
 * surprise is in the booking can't be changed, one without surprises goes on to the occasions, and
 * one with unsold surprises is asked about cancelling them. The passengers are plain objects
 * changed in place, so the rows are built again after a cancellation.
 */
import { Component, inject, output, signal } from '@angular/core';
import { OneAtATime } from '../../../../core/one-at-a-time';
import { Overlays } from '../../../../core/overlays/overlays.service';
import type { AddOnPassenger } from '../../../../travel/add-ons/add-on-segment';
import { FlightBandComponent } from '../../frame/steps/flight-band.component';
import { itemsRow, PassengerListComponent } from '../../frame/steps/passenger-list.component';
import type { AddOnStepEvent } from '../../frame/steps/step-host';
import { StepPageComponent } from '../../frame/steps/step-page.component';
import { isSold } from '../surprise-offers';
import { injectEvents, SurpriseSteps } from './surprise-steps.store';
import { WonderaOfferComponent } from './wondera-offer.component';

/** A tap leads on to a passenger's first surprise, or cancels those that are chosen. */
@Component({
  selector: 'app-wondera-pax',
  imports: [FlightBandComponent, PassengerListComponent, StepPageComponent, WonderaOfferComponent],
  template: `
    <app-step-page pageTitle="Wondera" (back)="backButton.emit({ type: 'BACK', from: 'PAX' })">
      <app-wondera-offer />
      <app-passenger-list
        [rows]="rows()"
        [isLoading]="events.isLoading()"
        (chosen)="choosePassengger($event)"
      >
        <app-flight-band [segments]="steps.segments" />
      </app-passenger-list>
    </app-step-page>
  `,
  host: { class: 'screen' },
})
export class SupprisePaxComponent {
  readonly #overlays = inject(Overlays);
  readonly #asking = new OneAtATime();
  protected readonly steps = inject(SurpriseSteps);
  readonly backButton = output<AddOnStepEvent>();

  /**
   * Used here only for its loading state; the list of occasions loads its own.
   */
  protected readonly events = injectEvents();
  /**
   * A snapshot taken at construction, so `steps` has to be declared above it. No signal notices a
   * change inside a passenger.
   */
  protected readonly rows = signal(this.#rows());

  protected async choosePassengger(passenger: AddOnPassenger): Promise<void> {
    if (hasBought(passenger)) return;
    // Comes before both branches, because `drop` and the later steps work on `paxChoosen`.
    this.steps.paxChoosen.set(passenger);
    if (!passenger.surpriseSsrs.length) return this.backButton.emit({ type: 'FORWARD', from: 'PAX' });
    await this.#asking.run(() => this.#cancelSsr());
  }

  async #cancelSsr(): Promise<void> {
    if (!(await this.#overlays.confirm('cancel Wondera', 'Do you want to cancel Wondera?'))) return;
    // The removal comes first, so that the published segment and the new rows no longer contain
    // the surprises.
    this.steps.drop();
    this.steps.report('delete');
    this.rows.set(this.#rows());
  }

  #rows() {
    // The override must follow `itemsRow` to win. Spreading `false` adds nothing, so other
    // passengers keep their action.
    return this.steps.segment().passenggers.map((passenger) => ({
      ...itemsRow(passenger, passenger.surpriseSsrs),
      ...(hasBought(passenger) && { action: undefined }),
    }));
  }
}

/**
 * Looks only at the first surprise. Saving appends and dropping keeps the order, so a sold one at
 * the front stays there. An empty list gives false.
 */
function hasBought({ surpriseSsrs: [first] }: AddOnPassenger): boolean {
  return !!first && isSold(first);
}
