/*
 * Draws the tiles of whichever hub and openers are provided around it, and offers the rapid test
 * on entry. Each entry copies the Covid flag, awaits the menu store and then, unless the hub has
 * failed, makes the offer. The tiles are computed from the trip and the loading state in
 * `HubStore`, so they follow a change of either without a further call. The stores come from the
 * component's own providers, which gives each grid a separate set.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import arrowForwardOutline from 'ionicons/svg/arrow-forward-outline.svg' with { loader: 'text' };
import { HealthDocStore } from '../../../../core/storage/health-doc-store';
import { PageHeaderComponent } from '../../../../shared/header/page-header.component';
import { trail } from '../../../../shared/header/trails';
import { addIcons, IconComponent } from '../../../../shared/icon/icon.component';
import { PictureComponent } from '../../../../shared/picture.component';
import { PriceComponent } from '../../../../shared/price.component';
import { healthQuestion } from '../../../flows/health/health-sheets';
import type { HealthAnswer } from '../../../flows/health/rapid-test-modal.component';
import { proposedRapidFlow } from '../../../flows/rapid/rapid-flow';
import { chooseRapidForAll, priceForAll } from '../../../flows/rapid/rapid-tests';
import { HubStore } from '../../engine/hub.store';
import { HubMenuStore } from '../../openers/hub-menu.store';
import { HubPageComponent, hubProviders } from '../hub-page.component';
import { GRID_STYLE } from './grid-style';
import { gridTiles, hasRapidTest, offersRapidTest } from './grid-tiles';

/** The extras as a grid of pictures over the booking's total: the retail hub, and all that look like it. */
@Component({
  selector: 'app-mmb-retail',
  imports: [
    HubPageComponent,
    IconComponent,
    PageHeaderComponent,
    PictureComponent,
    PriceComponent,
    TranslatePipe,
  ],
  providers: hubProviders,
  templateUrl: './mmb-retail.component.html',
  styleUrl: './mmb-retail.component.css',
})
export class MmbRetailComponent {
  protected readonly hub = inject(HubStore);
  protected readonly menu = inject(HubMenuStore);
  protected readonly style = inject(GRID_STYLE);
  /**
   * A copy of a plain value, made a signal so that `tiles` follows it. A later change in the
   * health store shows only after the next entry.
   */
  readonly #isCovid = signal(false);

  protected readonly trail = trail('booking', 'Extra');
  protected readonly pictures = 'public/assets/imgs/manage-booking/';

  /**
   * Without a trip there are no tiles. One that waits for the catalogues stays in the list, marked
   * as loading, because `isOffered` can't judge it yet: insurance with no products is kept during
   * the load and dropped afterwards.
   */
  protected readonly tiles = computed(() => {
    const trip = this.hub.trip();
    return gridTiles
      .filter(({ addOn, pausedByCovid }) => this.menu.has(addOn) && !(pausedByCovid && this.#isCovid()))
      .map((tile) => ({ ...tile, isLoading: !!tile.waitsForCatalogues && this.hub.isLoadingCatalogues() }))
      .filter(({ isLoading, isOffered }) => trip && (isLoading || (isOffered?.(trip) ?? true)));
  });

  constructor() {
    addIcons({ arrowForwardOutline });
  }

  async ionViewWillEnter(): Promise<void> {
    this.#isCovid.set(this.style.heedsCovid && !!HealthDocStore.isCovid);
    await this.menu.enter();
    // The offer reads the loaded trip, so it has to come after `enter`.
    if (!this.hub.hasFailed()) await this.#showModalRapid();
  }

  /** Offers the rapid test, unless somebody has it already: a second "yes" would sell it again. */
  async #showModalRapid(): Promise<void> {
    const trip = this.hub.trip();
    if (!this.menu.has('rapid') || !trip || !offersRapidTest(trip) || hasRapidTest(trip)) return;
    const inputs = { TypeModal: 'RAPID_BOOKING', price: priceForAll(trip) };
    const { role, data } = await this.menu.offer<HealthAnswer>(healthQuestion(), inputs);
    // Sells nothing by itself: the flow opens with the test proposed, and the traveller still has
    // to save it.
    if (role === 'learn') return this.menu.open('rapid', { label: 'Rapid Test' }, proposedRapidFlow);
    // Any other way of closing the sheet ends here, and so does a "no", which is confirmed like a
    // "yes".
    if (role !== 'confirm' || !data?.isRapidAgree) return;
    this.hub.change(chooseRapidForAll);
  }
}
