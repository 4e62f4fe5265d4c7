import { computed, inject, Injectable, linkedSignal, signal } from '@angular/core';
import type { CityRecord, CountryRecord, ProvinceRecord, TitleOption } from 'contract/common';
import { firstValueFrom, forkJoin } from 'rxjs';
import { AccountService } from '../../api/account.service';
import { ReferenceLists } from '../../api/reference-lists.service';
import { Logger } from '../../core/log/logger';
import { failureToast, Overlays } from '../../core/overlays/overlays.service';
import { injectSheets } from '../../core/overlays/sheets';
import { injectUnderCover } from '../../core/overlays/under-cover';
import { AuthenticationService } from '../../core/session/authentication.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { mapUserDetailResponse } from '../../core/session/user-profile';
import { type ProfileChange, type ProfileMode, updateRequest } from './profile-rules';

const log = new Logger('ProfileComponent');

/** The only country whose provinces the airline knows, and the only one for a member's phone. */
const home = 'ID';
const untold = 'N/A';
/** Stands for a province without cities. */
const nowhere = 'ZZZ';

/** The signed-in member's profile, and the lists that a change of it chooses from. */
@Injectable()
export class ProfileStore {
  readonly #account = inject(AccountService);
  readonly #authentication = inject(AuthenticationService);
  readonly #credentials = inject(CredentialsService);
  readonly #lists = inject(ReferenceLists);
  readonly #overlays = inject(Overlays);
  readonly #sheets = injectSheets();
  readonly #underCover = injectUnderCover();

  readonly #memberSalutation = signal<readonly TitleOption[]>([]);
  readonly #memberCountries = signal<readonly CountryRecord[]>([]);
  readonly #memberStates = signal<readonly ProvinceRecord[]>([]);
  /** What the airline hasn't taken: the next try starts from it. */
  readonly #unsaved = signal<ProfileChange>({});

  readonly profile = computed(() => this.#credentials.userDetails);
  readonly #memberCities = linkedSignal<readonly CityRecord[]>(() => {
    const { City = untold, CityName = '' } = this.profile() ?? {};
    return City === untold ? [] : [{ cityCode: City, name: CityName }];
  });
  readonly cardNumber = computed(() => this.#credentials.loyaltyTrailMiles?.cardNumber);
  readonly hasFailed = signal(false);

  async load(): Promise<void> {
    if (!this.profile()) await this.#loadProfile();
    const { State = untold } = this.profile() ?? {};
    const lists = forkJoin({
      countries: this.#lists.getAllCountries(),
      titles: this.#lists.getSalutations(),
      states: this.#lists.getStatesByCountry(),
      cities: this.#lists.getCitiesByState(State === untold ? nowhere : State),
    });
    try {
      const { countries, titles, states, cities } = await this.#underCover(lists);
      this.#memberCountries.set(countries.filter(({ countryCode }) => countryCode === home));
      this.#memberSalutation.set(titles);
      this.#memberStates.set(states);
      this.#memberCities.set(cities);
    } catch (failure) {
      log.debug('The lists did not arrive', failure);
    }
  }

  async change(data: ProfileMode): Promise<void> {
    // The lists may have failed when the page opened; and after a move, only the new city is known.
    if (!this.#memberStates().length || this.#memberCities().length < 2) await this.load();
    const change = await this.#sheets.ask<ProfileChange>(
      import('./profile-modal.component').then((sheet) => sheet.ProfileModalComponent),
      {
        data,
        profile: { ...this.profile(), ...this.#unsaved() },
        salutation: this.#memberSalutation(),
        countries: this.#memberCountries(),
        states: this.#memberStates(),
        cities: this.#memberCities(),
      },
      { cssClass: 'medium' },
    );
    if (change) await this.#save(change);
  }

  async #loadProfile(): Promise<void> {
    this.hasFailed.set(false);
    await this.#underCover(this.#authentication.retrieveUserDetailTrailMiles()).catch(() =>
      this.hasFailed.set(true),
    );
  }

  async #save(change: ProfileChange): Promise<void> {
    const profile = { ...this.profile()!, ...change };
    try {
      await this.#underCover(this.#account.updateProfileData(updateRequest(profile)));
    } catch (failure) {
      log.error('update result error ', failure);
      this.#unsaved.set(change);
      const message = 'Oops! Error occured when updating. Please try again later.';
      return this.#overlays.toast(message, { ...failureToast, duration: 2000 });
    }
    this.#unsaved.set({});
    // At once: the next change sends the whole profile, and must not bring back what this one has changed.
    this.#credentials.setUserDetails(profile);
    void this.#refresh().catch((failure: unknown) => log.debug('Not refreshed', failure));
  }

  /** Reads back what the airline has made of the change. It goes on when the page is left. */
  async #refresh(): Promise<void> {
    const member = this.#credentials.credentials?.user_id;
    const { profile } = await firstValueFrom(this.#authentication.getUserDetailTrailMiles());
    const autofill = await firstValueFrom(this.#authentication.getAutoFillPax());
    if (this.#credentials.credentials?.user_id !== member) return;
    this.#credentials.setAutoFill({ ...autofill, identityType: '', identityNo: '', vaccine: '' });
    this.#credentials.setUserDetails(mapUserDetailResponse(profile));
  }
}
