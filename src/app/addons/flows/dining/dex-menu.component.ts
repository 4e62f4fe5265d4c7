/*
 * Lets the selected passenger fill a package: it leads on to the dishes or the seat map, and saves
 * only when both have been chosen. The host creates the page again each time the flow returns to
 * it, so values read once at creation reflect what the other steps did. Seat cancellations and
 * leaving run through one shared runner, whose running state is exposed as isLoading. The way back
 * always settles the seat first, and only then tells the host.
 */
import { Component, DestroyRef, inject, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import restaurantOutline from 'ionicons/svg/restaurant-outline.svg' with { loader: 'text' };
import { OneAtATime } from '../../../core/one-at-a-time';
import { Overlays } from '../../../core/overlays/overlays.service';
import { SentencePipe } from '../../../core/texts/sentence.pipe';
import { seatOutline } from '../../../seats/seat-icon';
import { trail } from '../../../shared/header/trails';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { LoaderComponent } from '../../../shared/loader/loader.component';
import type { AddOnStepEvent } from '../frame/steps/step-host';
import { StepPageComponent } from '../frame/steps/step-page.component';
import { DiningStore } from './dining.store';
import { PackageBandComponent } from './package-band.component';

/** One passenger's package, with links to its tray and its seat. */
@Component({
  selector: 'app-dex-menu',
  imports: [
    IconComponent,
    IonButton,
    IonFooter,
    LoaderComponent,
    PackageBandComponent,
    SentencePipe,
    StepPageComponent,
    TranslatePipe,
  ],
  templateUrl: './dex-menu.component.html',
  host: { class: 'screen' },
})
export class DexMenuComponent {
  readonly #store = inject(DiningStore);
  readonly #overlays = inject(Overlays);
  readonly #life = inject(DestroyRef);
  readonly #cancelling = new OneAtATime();

  readonly backButton = output<AddOnStepEvent>();

  protected readonly trail = trail('booking', 'Extra');
  /**
   * A snapshot is enough, since another passenger can only be selected on the list page. Its
   * unitDesignator is still read afresh at each check, as cancelling a seat clears it.
   */
  protected readonly passenger = this.#store.paxChoosen();
  /**
   * A package that the booking already holds counts as chosen, so saving it depends on the seat
   * alone.
   */
  protected readonly isMealSelected =
    this.#store.mealCategoriesSelected().length > 0 || this.#store.isAlreadyDEX;
  protected readonly isLoading = this.#cancelling.isRunning;

  constructor() {
    addIcons({ chevronForwardOutline, restaurantOutline, seatOutline });
    // The constructor can't wait, so the page appears while the paid seat is still being
    // cancelled.
    if (this.#store.mustGiveUpSeat) void this.#cancelling.run(() => this.#store.giveUpPaidSeat());
  }

  protected async chooseMeals(): Promise<void> {
    if (this.#store.isAlreadyDEX) return this.#showAlert('Sorry, can not change meal');
    this.backButton.emit({ type: 'FORWARD', from: 'LIST', menu: 'MEALS' });
  }

  protected async chooseSeat(): Promise<void> {
    // With a seat, the button cancels it and stays on this page; the map opens only for a
    // passenger without one. Changing a seat thus takes two taps. holdsDishes looks at the dishes
    // in the booking, not at the tray being filled.
    if (this.passenger.unitDesignator) {
      if (this.#store.holdsDishes) return this.#showAlert('can not change seat');
      return this.#cancelling.run(() => this.#store.removeSeat());
    }
    // The seat step's data must be in the page state before the event brings that step up.
    this.#store.handOverToSeatStep();
    this.backButton.emit({ type: 'FORWARD', from: 'LIST', menu: 'SEAT' });
  }

  protected async saveDexMenu(): Promise<void> {
    if (!this.isMealSelected) return this.#showAlert('you have to select meal');
    if (!this.passenger.unitDesignator) return this.#showAlert('you have to select seat');
    // Saving comes before closing, because closing runs abandon, which cancels a free seat unless
    // the passenger has a package by then.
    this.#store.save();
    await this.closeDexMenu();
  }

  async closeDexMenu(): Promise<void> {
    await this.#cancelling.run(() => this.#store.abandon());
    // Cancelling a seat can outlast the page, for instance when the whole flow is left meanwhile.
    if (!this.#life.destroyed) this.backButton.emit({ type: 'BACK', from: 'LIST' });
  }

  #showAlert(message: string): Promise<void> {
    return this.#overlays.inform(message, { header: 'Information' });
  }
}
