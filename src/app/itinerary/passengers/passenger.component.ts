import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, input, output } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import briefcaseOutline from 'ionicons/svg/briefcase-outline.svg' with { loader: 'text' };
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import personOutline from 'ionicons/svg/person-outline.svg' with { loader: 'text' };
import restaurantOutline from 'ionicons/svg/restaurant-outline.svg' with { loader: 'text' };
import { LiftStatusEnum } from '../../core/constants/enums';
import { FoldComponent } from '../../shared/fold.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { PictureComponent } from '../../shared/picture.component';
import {
  type BaggageSsrEntry,
  bagOf,
  getPaxtypeLabel,
  mealsOf,
  type MealSsrEntry,
  type PassengerRow,
} from './passenger-rows';

/** Where a passenger's line leads: to web check-in, or to the boarding pass. */
export interface PassengerWays {
  checkin: string;
  bp: string;
}

/** The passengers of a booking as one card: what each has on a flight, or how far each is with check-in. */
@Component({
  selector: 'app-tpl-passenger',
  imports: [FoldComponent, IconComponent, NgTemplateOutlet, PictureComponent],
  templateUrl: './passenger.component.html',
  styleUrl: './passenger.component.css',
})
export class PassengerComponent {
  readonly #navigation = inject(NavController);

  /** The layout: 1 unfolds each passenger's bag, seat and meals, 4 leads to check-in and boarding passes. */
  readonly order = input(0);
  readonly paxs = input<readonly PassengerRow[]>([]);

  // For layout 1: the services of the flight.
  readonly bagssr = input<readonly BaggageSsrEntry[]>([]);
  readonly mealssr = input<readonly MealSsrEntry[]>([]);

  // For layout 4: where a line leads, and the booking and journey of the boarding pass.
  readonly url = input<PassengerWays>();
  readonly pnr = input('');
  readonly selectedJourneyIdx = input(0);
  /** Emitted before a line leads to check-in, for the host's hand-over. */
  readonly checkIn = output();

  protected readonly lift = LiftStatusEnum;
  protected readonly getPaxtypeLabel = getPaxtypeLabel;
  protected readonly bagOf = bagOf;
  protected readonly mealsOf = mealsOf;

  constructor() {
    addIcons({
      briefcaseOutline,
      chevronForwardOutline,
      personOutline,
      restaurantOutline,
    });
  }

  protected checkOrBoarding(bc: string, paxidx: number): void {
    const url = this.url();
    if (!url) return;
    const { liftStatus } = this.paxs()[paxidx]!;
    if (liftStatus === LiftStatusEnum.DEFAULT) {
      this.checkIn.emit();
      void this.#navigation.navigateForward([url.checkin], { queryParams: { bc } });
    }
    if (liftStatus === LiftStatusEnum.CHECKED_IN) {
      const queryParams = { pnr: bc, paxidx, selectedJourneyIdx: this.selectedJourneyIdx() };
      void this.#navigation.navigateForward([url.bp], { queryParams });
    }
  }
}
