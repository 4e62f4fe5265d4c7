import { computed, inject, Injectable, signal } from '@angular/core';
import { catchError, forkJoin, map, type Observable, of, switchMap, tap } from 'rxjs';
import { AccountService } from '../../api/account.service';
import { ReferenceLists } from '../../api/reference-lists.service';
import { Logger } from '../../core/log/logger';
import { OneAtATime } from '../../core/one-at-a-time';
import { failureToast, Overlays } from '../../core/overlays/overlays.service';
import { injectSheets } from '../../core/overlays/sheets';
import { injectOrderUnderCover, injectUnderCover } from '../../core/overlays/under-cover';
import { AuthenticationService } from '../../core/session/authentication.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { SessionCalls } from '../../core/session/session-calls';
import type { UserProfile } from '../../core/session/user-profile';
import { changedOn, type ProfileChange, type ProfileMode, updateRequest } from './profile-rules';

const log = new Logger('ProfileComponent');

/** The only country whose provinces the airline knows, and the only one for a member's phone. */
const home = 'ID';
const untold = 'N/A';
/** A code of no province, for which the list of cities is empty. */
const nowhere = 'ZZZ';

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

  readonly #changing = new OneAtATime();
  /** Changes that couldn't be saved. The next attempt begins with them. */
  readonly #refused: Partial<Record<ProfileMode, ProfileChange>> = {};

  readonly profile = computed(() => this.#credentials.userDetails);
  /** The lines of the address that the member has filled in. */
  readonly address = computed(() => {
    const { Address, StateName, CityName, ZipCode } = this.profile() ?? {};
    return [Address, StateName, CityName, ZipCode].filter((line) => line && line !== untold);
  });
  readonly cardNumber = computed(() => this.#credentials.loyaltyTrailMiles?.cardNumber);
  readonly hasFailed = signal(false);

  async load(): Promise<void> {
    if (this.profile()) return;
    this.hasFailed.set(false);
    await this.#underCover(this.#authentication.retrieveUserDetailTrailMiles()).catch(() =>
      this.hasFailed.set(true),
    );
  }

  refresh(): void {
    this.#authentication.credentialDetail();
  }

  async change(data: ProfileMode): Promise<void> {
    await this.#changing.run(() => this.#change(data));
  }

  async #change(data: ProfileMode): Promise<void> {
    // Another device may have changed the profile. If it can't be read, the sheet opens all the same.
    await this.#underCover(this.#authentication.retrieveUserDetailTrailMiles()).catch(() => {});
    const before = this.profile()!;
    const profile = { ...before, ...this.#refused[data] };
    const sheet = await this.#sheets.ask<ProfileChange>(
      import('./profile-modal.component').then((sheet) => sheet.ProfileModalComponent),
      { data, profile, ...(await this.#underCover(this.#choices(profile))) },
      { cssClass: 'medium' },
    );
    // Whoever closes the sheet gives the refused change up.
    this.#refused[data] = undefined;
    if (sheet) await this.#save(data, changedOn(sheet, before));
  }

  /** Loads the lists for the sheet. One that fails is replaced by the member's own entry. */
  #choices({ TitleCode, Title, State, StateName, City, CityName }: UserProfile) {
    const either = <Entry>(list: Observable<Entry[]>, own: Entry) => list.pipe(catchError(() => of([own])));
    return forkJoin({
      salutation: either(this.#lists.getSalutations(), { title: TitleCode, description: Title }),
      countries: this.#lists.getAllCountries().pipe(
        map((countries) => countries.filter(({ countryCode }) => countryCode === home)),
        catchError(() => of([])),
      ),
      states: either(this.#lists.getStatesByCountry(), { provinceStateCode: State, name: StateName }),
      cities: either(this.#lists.getCitiesByState(State === untold ? nowhere : State), {
        cityCode: City,
        name: CityName,
      }),
    });
  }

  /** Goes on when the page is left, since the change can't be withdrawn. */
  async #save(mode: ProfileMode, change: ProfileChange): Promise<void> {
    const changed = () => ({ ...this.profile()!, ...change });
    // Read first, since the update replaces the whole profile, and another device may have changed it.
    const update = this.#authentication
      .retrieveUserDetailTrailMiles()
      .pipe(switchMap(() => this.#account.updateProfileData(updateRequest(changed()))));
    try {
      await this.#order(update);
    } catch (failure) {
      log.error('update result error ', failure);
      this.#refused[mode] = change;
      const message = 'Oops! Error occurred when updating. Please try again later.';
      return this.#overlays.toast(message, { ...failureToast, duration: 2000 });
    }
    // Shown at once, in case the profile can't be read again.
    this.#credentials.setUserDetails(changed());
    await this.#order(this.#readBack()).catch((failure: unknown) => log.debug('Not refreshed', failure));
  }

  /** Reads the profile and the autofill data as they were saved. */
  #readBack(): Observable<unknown> {
    return this.#authentication.retrieveUserDetailTrailMiles().pipe(
      switchMap(() => this.#calls.getAutoFillPax()),
      tap((autofill) =>
        this.#credentials.setAutoFill({ ...autofill, identityType: '', identityNo: '', vaccine: '' }),
      ),
    );
  }
}
