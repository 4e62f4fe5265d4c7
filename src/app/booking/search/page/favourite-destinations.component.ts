/*
 * Loads the recommended places as a resource and opens the article of the one that is chosen. The
 * loader depends on no signal, so it runs once at creation and again only on a reload. A failed
 * request must reach the resource as an error, because an empty list would look like an airline
 * with nothing to recommend.
 */
import { Component, inject, resource } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { DestinationEntry } from 'contract/routes';
import { firstValueFrom } from 'rxjs';
import { APP_CONFIG } from '../../../core/config/config';
import { I18nService } from '../../../core/texts/i18n.service';
import { InAppBrowser } from '../../../platform/in-app-browser';
import { RouteService } from '../../../api/route.service';
import { articleOf } from '../rules/web-pages';
import { LoadFailedComponent } from '../../../shared/empty/load-failed.component';
import { DestinationCardsComponent } from './destination-cards.component';

/** Places that the airline recommends. Each leads to its article on the airline's web site. */
@Component({
  selector: 'app-favourite-destinations',
  imports: [DestinationCardsComponent, LoadFailedComponent, TranslatePipe],
  templateUrl: './favourite-destinations.component.html',
  styles: `
    :host {
      display: block;
      margin-top: var(--s2);
    }
    app-load-failed {
      margin-top: var(--s3);
    }
  `,
})
export class FavouriteDestinationsComponent {
  readonly #routes = inject(RouteService);
  readonly #browser = inject(InAppBrowser);
  readonly #config = inject(APP_CONFIG);
  readonly #texts = inject(I18nService);

  /**
   * The default makes the value an empty list, not undefined, while the first load runs.
   */
  protected readonly destinations = resource({ loader: () => this.#find(), defaultValue: [] });

  protected gotoValetrip({ code, displayName }: DestinationEntry): void {
    void this.#browser.open(articleOf(this.#config.webPages.airline, code, displayName));
  }

  async #find(): Promise<DestinationEntry[]> {
    // Not awaited yet: the same promise is looked at below and then returned, so there is only one
    // request.
    const places = firstValueFrom(this.#routes.getNewFeaturedDestination({ dep: 'CGK', size: 1000, row: 0 }));
    // The message for an empty list isn't among the texts of the first screens.
    if (!(await places.catch(() => [])).length) await this.#texts.complete();
    // The catch above covers only the look at the length. Returned as it is, a rejected promise
    // still rejects here and puts the resource into its error state.
    return places;
  }
}
