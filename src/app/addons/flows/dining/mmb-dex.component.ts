/*
 * Switches between the four dining steps, which share one DiningStore provided here, so their
 * state lasts as long as this component. Each step reports where it was left, and the step host
 * looks up the next page in a table. A back request from the surrounding flow takes the same
 * routes, except on the package page, which first has to settle its seat.
 */
import { Component, inject, viewChild } from '@angular/core';
import { SeatDesignComponent } from '../../../seats/selection/seat-design.component';
import { FlowSteps } from '../frame/add-on-flow';
import { injectStepHost } from '../frame/steps/step-host';
import { DexMealComponent } from './dex-meal.component';
import { DexMenuComponent } from './dex-menu.component';
import { DexPaxComponent } from './dex-pax.component';
import { DiningStore } from './dining.store';

/** The dining experience: for each passenger a tray of three dishes and a seat, at one price. */
@Component({
  selector: 'app-mmb-dex',
  imports: [DexMealComponent, DexMenuComponent, DexPaxComponent, SeatDesignComponent],
  providers: [DiningStore],
  template: `
    @switch (steps.page()) {
      @case ('PAX') {
        <app-dex-pax (backButton)="steps.handleBackButton($event)" />
      }
      @case ('LIST') {
        <app-dex-menu (backButton)="steps.handleBackButton($event)" />
      }
      @case ('MEALDEX') {
        <app-dex-meal (backButton)="steps.handleBackButton($event)" />
      }
      @case ('DESIGNSEAT') {
        <app-seat-design
          isDining
          (backButton)="steps.handleBackButton({ type: 'BACK', from: 'DESIGNSEAT' })"
        />
      }
    }
  `,
  host: { class: 'screen' },
})
export class MmbDexComponent {
  /**
   * Present only while the LIST page is shown.
   */
  private readonly packagePage = viewChild(DexMenuComponent);

  /**
   * The outer key is the event's type, the inner one its from value. MMB is not a page here: it
   * ends the flow.
   */
  protected readonly steps = injectStepHost<'PAX' | 'LIST' | 'MEALDEX' | 'DESIGNSEAT'>('PAX', {
    FORWARD: { PAX: 'LIST', LIST: ({ menu }) => (menu === 'SEAT' ? 'DESIGNSEAT' : 'MEALDEX') },
    BACK: { PAX: 'MMB', LIST: 'PAX', MEALS: 'LIST', DESIGNSEAT: 'LIST' },
  });

  constructor() {
    const flow = inject(FlowSteps, { optional: true });
    if (flow) flow.back = () => this.#back();
  }

  #back(): boolean {
    const page = this.steps.page();
    // Closing goes on in the background and emits the step back itself once the seat is settled.
    if (page === 'LIST') void this.packagePage()!.closeDexMenu();
    else if (page !== 'PAX')
      this.steps.handleBackButton({ type: 'BACK', from: page === 'MEALDEX' ? 'MEALS' : page });
    // False on the first page, where no step back was taken here.
    return page !== 'PAX';
  }
}
