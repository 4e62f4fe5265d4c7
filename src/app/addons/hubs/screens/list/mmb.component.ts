import { Component, computed, effect, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import type { PassengerName } from 'contract/reservation';
import alertCircle from 'ionicons/svg/alert-circle.svg' with { loader: 'text' };
import personOutline from 'ionicons/svg/person-outline.svg' with { loader: 'text' };
import { PageStateService } from '../../../../core/page-state/page-state.service';
import { HeaderComponent } from '../../../../shared/header/header.component';
import { addIcons, IconComponent } from '../../../../shared/icon/icon.component';
import { injectIsMember } from '../../../../shared/passenger-name';
import { fromExtras, TRIP_SUMMARY } from '../../../../travel/flights/trip-summary-handover';
import { healthQuestion } from '../../../flows/health/health-sheets';
import { HubStore } from '../../engine/hub.store';
import { HubMenuStore } from '../../openers/hub-menu.store';
import { HubPageComponent, hubProviders } from '../hub-page.component';
import { ListTileComponent } from './list-tile.component';
import { hasDiscountedItem, listTiles, sellsSeats } from './list-tiles';
import { TripCardComponent } from './trip-card.component';

/** The number of tiles that a collapsed list still shows: seat and baggage. */
const firstTiles = 2;

/** The extras as a list, for members and guests: of a new booking, and of one that is made. */
@Component({
  selector: 'app-mmb',
  imports: [
    HeaderComponent,
    HubPageComponent,
    IconComponent,
    ListTileComponent,
    TranslatePipe,
    TripCardComponent,
  ],
  providers: hubProviders,
  templateUrl: './mmb.component.html',
  styleUrl: './mmb.component.css',
})
export class MmbComponent {
  protected readonly hub = inject(HubStore);
  protected readonly menu = inject(HubMenuStore);
  readonly #isMember = injectIsMember();
  readonly #pageState = inject(PageStateService);
  readonly #navigation = inject(NavController);

  protected readonly isShowMore = signal(true);
  protected readonly booking = computed(() => this.hub.trip()?.booking.bookingInfo.booking);

  /** A tier's benefits are for its member alone, who need not be on the booking. */
  readonly #members = computed(() => {
    const passengers = this.hub.trip()?.benefitByTier ? this.booking()!.passengers : [];
    return passengers.filter(({ names }) => names.some(this.#isMember));
  });

  protected readonly tiles = computed(() => {
    const trip = this.hub.trip();
    if (!trip) return [];
    const tiles = listTiles({
      trip,
      totals: this.hub.tiles(),
      totalsByJourney: this.hub.tilesByJourney(),
      booked: this.hub.booked(),
      isReseated: this.hub.isReseated(),
      benefits: this.#members().length ? trip.benefitByTier : undefined,
    });
    return this.isShowMore() ? tiles : tiles.slice(0, firstTiles);
  });

  protected readonly isHadDiscBenefitTier = computed(() =>
    this.#members().some(({ passengerNumber }) => hasDiscountedItem(this.hub.trip()!, passengerNumber)),
  );

  constructor() {
    addIcons({ alertCircle, personOutline });
    // After a step in the browser's history, the page may be new, but the hub was opened before.
    const isBack = inject(Router).currentNavigation()?.trigger === 'popstate';
    const opening = effect(() => {
      if (isBack || !this.hub.trip()) return;
      opening.destroy();
      // Not if the tile is grey, as for a guest with an agency's booking, nor if the fare includes seats.
      if (!this.menu.isGreyed('seat') && sellsSeats(this.hub.trip()!)) void this.#showModalSeatPromo();
    });
  }

  ionViewWillEnter(): void {
    void this.menu.enter();
  }

  /** For a campaign of the swab tests. Nothing calls it at present. */
  async showModalPcrSwab(): Promise<void> {
    const { role } = await this.menu.offer(healthQuestion(), { TypeModal: 'PCRSWAB' });
    if (role === 'learn') await this.menu.open('swab', { label: 'ZudaDaduvi' });
  }

  protected goToTripSummary(): void {
    this.#pageState.merge(TRIP_SUMMARY, { bookedTrip: this.hub.bookedTrip() });
    void this.#navigation.navigateForward(['/public/trip-summary', { [fromExtras]: true }], {
      queryParams: this.hub.query,
    });
  }

  protected nameOf([name]: readonly PassengerName[]): string {
    return [name?.title, name?.firstName, name?.middleName, name?.lastName].filter(Boolean).join(' ');
  }

  async #showModalSeatPromo(): Promise<void> {
    const offer = import('../../../flows/seats/mmb-info-modal.component').then(
      (file) => file.MmbInfoModalComponent,
    );
    const { role } = await this.menu.offer(offer, { TypeModal: 'SEAT' });
    if (role === 'confirm') await this.menu.open('seat', { label: 'page.manage.label.seat' });
  }
}
