import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { firstValueFrom, forkJoin } from 'rxjs';
import { BundlingService } from '../api/bundling.service';
import { RouteService } from '../api/route.service';
import { SearchPreparation } from '../booking/prepare-search';
import { emptySearch } from '../travel/search/flight-search-request';
import { SCHEDULE_HANDOVER, type ScheduleHandover } from '../travel/search/search-handover';
import { guestRoad, memberRoad } from '../booking/road';
import { searchOfLink, takeStationsOfLink } from '../booking/search/rules/search-link';
import { RoutePaths } from '../core/constants/route-paths';
import { StorageKeys } from '../core/constants/storage-keys';
import { Logger } from '../core/log/logger';
import { Overlays } from '../core/overlays/overlays.service';
import { PageStateService } from '../core/page-state/page-state.service';
import { CredentialsService } from '../core/session/credentials.service';
import { storedText } from '../core/storage/stored';
import { Device } from '../platform/device';
import { HeaderComponent } from '../shared/header/header.component';
import { LoaderComponent } from '../shared/loader/loader.component';

const log = new Logger('BookCustomerComponent');
const openedByLink = storedText(StorageKeys.valeScheduleDeeplink);

/** Turns a link from another app into a flight search. Whoever comes otherwise is led home. */
@Component({
  selector: 'app-deeplink-page',
  imports: [HeaderComponent, IonContent, LoaderComponent],
  template: `
    <app-header pageTitle="Skyvale" (backButtonEmitter)="handleBackButton()" />
    <ion-content>
      <div class="page"><app-comps-loader page="SCHEDULE_PAGE" /></div>
    </ion-content>
  `,
})
export class DeeplinkPageComponent {
  readonly #bundling = inject(BundlingService);
  readonly #credentials = inject(CredentialsService);
  readonly #overlays = inject(Overlays);
  readonly #pageState = inject(PageStateService);
  readonly #preparation = inject(SearchPreparation);
  readonly #router = inject(Router);
  readonly #routes = inject(RouteService);
  readonly #link = inject(ActivatedRoute).snapshot.queryParamMap;

  constructor() {
    log.debug('deeplink page');
    const isSearch = this.#link.get('type')?.toUpperCase() === 'BOOK';
    if (inject(Device).isPhone && openedByLink.get() && isSearch) void this.schedulePage();
    else this.handleBackButton();
    openedByLink.remove();
  }

  protected handleBackButton(): void {
    void this.#router.navigateByUrl(RoutePaths.HOME_MEMBER_PATH, { replaceUrl: true });
  }

  protected async schedulePage(): Promise<void> {
    const { pages } = this.#credentials.isB2CAuthenticated() ? guestRoad : memberRoad;
    try {
      this.#pageState.replace(SCHEDULE_HANDOVER, await this.#search());
      void this.#router.navigateByUrl(pages.schedule, { replaceUrl: true });
    } catch (error) {
      log.error(error);
      void this.#overlays.toast('Please try again later', { duration: 2000 });
      this.handleBackButton();
    }
  }

  async #search(): Promise<ScheduleHandover> {
    const { stations, bundlingList } = await firstValueFrom(
      forkJoin({ stations: this.#routes.getOriginRoute(), bundlingList: this.#bundling.getBundlingList() }),
    );
    const query = Object.fromEntries(this.#link.keys.map((key) => [key, this.#link.get(key)]));
    const search = { ...emptySearch(), PromoCode: 'LTFRB', MaxBudget: 500_000, ...searchOfLink(query) };
    if (!takeStationsOfLink(search, query, stations)) throw new Error('The link names unknown stations');
    return firstValueFrom(this.#preparation.prepareSearch(search, { bundlingList }));
  }
}
