/*
 * Leads from the health declaration to the premium offer and hands back the search that results.
 * The search is passed in as a function and read anew after the sheets, because it may have
 * changed or gone while they were open.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { TypeCabin } from '../../../core/constants/type-cabin';
import { Overlays } from '../../../core/overlays/overlays.service';
import { HealthDocStore } from '../../../core/storage/health-doc-store';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import { choosePremium } from '../rules/search-start';
import { BookingSheets } from '../sheets/booking-sheets.service';

/** The health declaration. Whoever gives it is offered the premium class next. */
@Injectable({ providedIn: 'root' })
export class HealthCheck {
  readonly #sheets = inject(BookingSheets);
  readonly #overlays = inject(Overlays);
  readonly #translate = inject(TranslateService);

  /** Answers with what becomes of a search: for the premium class if the traveller liked the offer. */
  async run(current: () => FlightSearchRequest | undefined): Promise<FlightSearchRequest | undefined> {
    const isDeclared = await this.#sheets.healthDeclaration();
    // A refusal is stored as well, so an earlier yes doesn't outlast it.
    HealthDocStore.setCovid(isDeclared);
    // A search that is in the premium class already gets no offer and comes back as it is.
    const isOffered = isDeclared && current()?.Class !== TypeCabin.CE;
    const isWanted = isOffered && (await this.#showCrestlineAlert());
    const search = current();
    if (!isWanted || !search) return search;
    // `choosePremium` writes into the record it is given, so it gets a copy and the caller's
    // search keeps its cabin.
    const premium = { ...search };
    choosePremium(premium);
    return premium;
  }

  async #showCrestlineAlert(): Promise<boolean> {
    const text = (name: string) => this.#translate.instant(`crestline.common.${name}`) as string;
    const role = await this.#overlays.alert({
      subHeader: text('popUpHeader'),
      message: text('popUpMessage'),
      buttons: [
        { text: text('popUpCancel'), role: 'cancel' },
        { text: text('popUpOke'), role: 'confirm' },
      ],
    });
    // Closing the alert in another way than by its confirm button counts as a no.
    return role === 'confirm';
  }
}
