import { computed, inject, Injectable, signal } from '@angular/core';
import type { CityRecord, CountryRecord, ProvinceRecord, TitleOption } from 'contract/common';
import { firstValueFrom, forkJoin } from 'rxjs';
import { AccountService } from '../../api/account.service';
import { isRefusal } from '../../api/failures';
import { ReferenceLists } from '../../api/reference-lists.service';
import { injectFailureReport } from '../../core/http/failure-report';
import { Logger } from '../../core/log/logger';
import { failureToast, Overlays } from '../../core/overlays/overlays.service';
import { injectSheets } from '../../core/overlays/sheets';
import { injectOrderUnderCover, injectUnderCover } from '../../core/overlays/under-cover';
import { AuthenticationService } from '../../core/session/authentication.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { SessionCalls } from '../../core/session/session-calls';
import { mapUserDetailResponse, type UserProfile } from '../../core/session/user-profile';
import { type ProfileChange, type ProfileMode, updateRequest } from './profile-rules';

const log = new Logger('ProfileComponent');

/** The only country whose provinces the airline knows, and the only one for a member's phone. */
const home = 'ID';
const untold = 'N/A';
/** Stands for a province without cities. */
const nowhere = 'ZZZ';

/** What the sheet chooses from, and the province whose cities they are. */
interface Choices {
  province?: string;
  salutation?: readonly TitleOption[];
  countries?: readonly CountryRecord[];
  states?: readonly ProvinceRecord[];
  cities?: readonly CityRecord[];
}

/** The signed-in member's profile, and the lists that a change of it chooses from. */
@Injectable()
export class ProfileStore {
  readonly #account = inject(AccountService);
  readonly #authentication = inject(AuthenticationService);
  readonly #calls = inject(SessionCalls);
  readonly #credentials = inject(CredentialsService);
  readonly #lists = inject(ReferenceLists);
  readonly #overlays = inject(Overlays);
  readonly #sheets = injectSheets();
  readonly #underCover = injectUnderCover();
  readonly #order = injectOrderUnderCover();
  readonly #report = injectFailureReport({ silent: [] });

  readonly #choices = signal<Choices>({});
  /** What the airline hasn't taken: the next try starts from it. */
  readonly #unsaved = signal<ProfileChange>({});
  #latest?: UserProfile;

  readonly profile = computed(() => this.#credentials.userDetails);
  /** Line by line, as far as the member has told it. */
  readonly address = computed(() => {
    const { Address, StateName, CityName, ZipCode } = this.profile() ?? {};
    return [Address, StateName, CityName, ZipCode].filter((line) => line && line !== untold);
  });
  readonly cardNumber = computed(() => this.#credentials.loyaltyTrailMiles?.cardNumber);
  readonly hasFailed = signal(false);

  async load(): Promise<void> {
    if (!this.profile()) await this.#loadProfile();
    await this.#loadChoices().catch((failure: unknown) => log.debug('The lists did not arrive', failure));
  }

  async change(data: ProfileMode): Promise<void> {
    const profile = { ...this.profile(), ...this.#unsaved() };
    // The lists may have failed when the page opened, and after a move the cities are others.
    if (this.#choices().province !== profile.State) {
      try {
        await this.#loadChoices();
      } catch (failure) {
        return this.#report(failure);
      }
    }
    const { province: _, ...choices } = this.#choices();
    const change = await this.#sheets.ask<ProfileChange>(
      import('./profile-modal.component').then((sheet) => sheet.ProfileModalComponent),
      { data, profile, ...choices },
      { cssClass: 'medium' },
    );
    if (change) await this.#save(change);
  }

  async #loadChoices(): Promise<void> {
    const { State: province = untold } = { ...this.profile(), ...this.#unsaved() };
    const lists = forkJoin({
      countries: this.#lists.getAllCountries(),
      salutation: this.#lists.getSalutations(),
      states: this.#lists.getStatesByCountry(),
      cities: this.#lists.getCitiesByState(province === untold ? nowhere : province),
    });
    const { countries, ...others } = await this.#underCover(lists);
    const ours = countries.filter(({ countryCode }) => countryCode === home);
    this.#choices.set({ ...others, province, countries: ours });
  }

  async #loadProfile(): Promise<void> {
    this.hasFailed.set(false);
    await this.#underCover(this.#authentication.retrieveUserDetailTrailMiles()).catch(() =>
      this.hasFailed.set(true),
    );
  }

  /** Goes on when the page is left: the airline takes the change whether anybody waits for it or not. */
  async #save(change: ProfileChange): Promise<void> {
    const profile = { ...this.profile()!, ...change };
    if (!(await this.#isTaken(profile, change))) {
      this.#unsaved.update((unsaved) => ({ ...unsaved, ...change }));
      const message = 'Oops! Error occured when updating. Please try again later.';
      return this.#overlays.toast(message, { ...failureToast, duration: 2000 });
    }
    this.#unsaved.update((unsaved) =>
      Object.fromEntries(Object.entries(unsaved).filter(([name]) => !(name in change))),
    );
    // At once: the next change sends the whole profile, and must not bring back what this one has changed.
    this.#credentials.setUserDetails(profile);
    this.#latest = profile;
    void this.#refresh(profile).catch((failure: unknown) => log.debug('Not refreshed', failure));
  }

  async #isTaken(profile: UserProfile, change: ProfileChange): Promise<boolean> {
    try {
      await this.#order(this.#account.updateProfileData(updateRequest(profile)));
      return true;
    } catch (failure) {
      log.error('update result error ', failure);
      if (isRefusal(failure)) return false;
    }
    // The change may have arrived, and only the answer got lost.
    await firstValueFrom(this.#authentication.retrieveUserDetailTrailMiles()).catch(() => {});
    const now: ProfileChange = this.profile() ?? {};
    return Object.entries(change).every(([name, value]) => now[name as keyof ProfileChange] === value);
  }

  /** Reads back what the airline has made of the latest change. */
  async #refresh(change: UserProfile): Promise<void> {
    const member = this.#credentials.credentials?.user_id;
    const { profile } = await firstValueFrom(this.#calls.getUserDetailTrailMiles());
    const autofill = await firstValueFrom(this.#calls.getAutoFillPax());
    if (this.#latest !== change || this.#credentials.credentials?.user_id !== member) return;
    this.#credentials.setAutoFill({ ...autofill, identityType: '', identityNo: '', vaccine: '' });
    this.#credentials.setUserDetails(mapUserDetailResponse(profile));
  }
}
