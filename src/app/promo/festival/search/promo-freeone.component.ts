/*
 * Hosts the festival's search form and ties it to the navigation. On entry the claim goes from the
 * page state into the store, and without a claim the traveller is sent back to claim one. When the
 * store has found flights, the page moves on to their list.
 */
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { RoutePaths } from '../../../core/constants/route-paths';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { injectWayBack } from '../../../core/routing/way-back';
import { PageHeaderComponent } from '../../../shared/header/page-header.component';
import { trail } from '../../../shared/header/trails';
import { claimIn, festivalPages } from '../handovers';
import { FestivalSearchComponent } from './festival-search.component';
import { FestivalSearchStore, provideFestivalSearch } from './festival-search.store';

/** Where the flights of a festival ticket are looked for. */
@Component({
  selector: 'app-promo-freeone',
  imports: [FestivalSearchComponent, IonContent, PageHeaderComponent],
  providers: [provideFestivalSearch()],
  template: `
    <app-page-header pageTitle="page.book.label.flight" [trail]="trail" (back)="goBack()" />
    <ion-content>
      <div class="page">
        <app-festival-search class="card" />
      </div>
    </ion-content>
  `,
})
export class BookComponentBNV {
  readonly #form = inject(FestivalSearchStore);
  readonly #pageState = inject(PageStateService);
  readonly #navigation = inject(NavController);

  protected readonly trail = trail('booking', 'Flight');
  protected readonly goBack = injectWayBack(RoutePaths.HOME_PUBLIC_PATH);

  constructor() {
    // The store emits after it has written the flights to the page state, so the next page finds
    // them there. The subject doesn't repeat missed events, hence the subscription before any
    // search can start.
    this.#form.onSearch
      .pipe(takeUntilDestroyed())
      .subscribe(() => void this.#navigation.navigateForward(festivalPages.flights));
  }

  ionViewWillEnter(): void {
    const claim = claimIn(this.#pageState);
    // Replaces the address, so that "back" from the claim page doesn't lead here again, only to be
    // turned away once more.
    if (!claim) return void this.#navigation.navigateBack(festivalPages.claim, { replaceUrl: true });
    this.#form.start(claim);
    void this.#form.enter();
  }
}
