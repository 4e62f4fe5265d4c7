import { inject, Injectable, signal } from '@angular/core';
import type { CountryRecord } from 'contract/common';
import type { SportProgrammeCategory } from 'contract/sport';
import { BookingService } from '../../api/booking.service';
import { ReferenceLists } from '../../api/reference-lists.service';
import { ValeSportService } from '../../api/vale-sport.service';
import { APP_CONFIG } from '../../core/config/config';
import { MembershipCategoryEnum } from '../../core/constants/enums';
import { Logger } from '../../core/log/logger';
import { OneAtATime } from '../../core/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { type ThisVisit, Visit } from '../../core/visit';
import { AlertComponent } from '../../shared/sheets/alert.component';
import { newMembershipPayment } from '../../travel/payment/membership-handover';
import { JOIN_HANDOVER, type JoinHandover } from '../handovers';
import { injectMembershipPayment } from '../payment/membership-payment';
import { getRegisterParams, namesIn, type SportRegistration } from './registration';

const log = new Logger('ValeSportRegisterComponent');
/** Gives the member time to read that the request is on its way, in milliseconds. */
const pause = 2000;

/** Registers a member of the airline with the community, and opens the payment of the membership. */
@Injectable()
export class ValeSportRegisterStore {
  readonly #alerts = inject(AlertComponent);
  readonly #community = inject(ValeSportService);
  readonly #countries = inject(ReferenceLists);
  readonly #credentials = inject(CredentialsService);
  readonly #overlays = inject(Overlays);
  readonly #pay = injectMembershipPayment();
  readonly #password = inject(APP_CONFIG).pacelyPwd;
  readonly #sessions = inject(BookingService);
  readonly #handover = inject(PageStateService).read(JOIN_HANDOVER)!;
  readonly #visit = new Visit();
  readonly #joining = new OneAtATime();
  #lists = Promise.resolve();

  readonly valeSportInfo = this.#handover.valeSportInfo;
  /** The member's id in the community, which takes no corrections of the form once there is one. */
  readonly userId = signal(this.#handover.userIdValeSport);
  readonly isLoading = this.#joining.isRunning;
  readonly hasFailed = signal(false);
  /** Whether the member can correct the name and the e-mail address, as after a failed attempt. */
  readonly isEditable = signal(false);
  readonly countries = signal<readonly CountryRecord[]>([]);
  readonly sports = signal<readonly SportProgrammeCategory[]>([]);

  load(): Promise<void> {
    return (this.#lists = this.#load());
  }

  /** Waits for the sports, or loads them again after a failure. Resolves to whether there are any. */
  async loadSports(): Promise<boolean> {
    const uncover = this.#overlays.cover('', 300);
    await (this.hasFailed() ? this.load() : this.#lists).finally(uncover);
    return !!this.sports().length;
  }

  async #load(): Promise<void> {
    const visit = this.#visit.begin();
    this.hasFailed.set(false);
    try {
      const countries = await visit.ask(this.#countries.getAllCountries());
      this.countries.set(countries.filter(({ countryCode }) => countryCode === 'ID'));
      const { VALESPORT } = MembershipCategoryEnum;
      this.sports.set(await visit.ask(this.#community.getMembershipCategoryList(VALESPORT)));
    } catch (failure) {
      if (visit.isOver) return;
      log.error(failure);
      this.hasFailed.set(true);
    }
  }

  async processRegister(entry: SportRegistration, sport: SportProgrammeCategory | undefined): Promise<void> {
    if (!sport) return this.#overlays.failure('please fill your hobby');
    await this.#joining.run(async () => {
      const visit = this.#visit.begin();
      this.isEditable.set(false);
      try {
        const { sessionId: signature } = await visit.ask(this.#sessions.getSessionBooking());
        const user = await this.#idOf(entry, visit);
        await new Promise((resolve) => setTimeout(resolve, pause));
        if (visit.isOver) return;
        const { valeSportInfo } = this;
        const { id: membership, price } = valeSportInfo;
        const setMembershipParam = { signature, membership_category: sport.id, membership, user };
        // "Back" leads from the payment to this page, which opens only with its own hand-over.
        const own: JoinHandover = { valeSportInfo, userIdValeSport: user };
        await this.#pay({ ...own, ...newMembershipPayment(price, { setMembershipParam }) });
      } catch (failure) {
        if (visit.isOver) return;
        log.error(failure);
        this.isEditable.set(!this.userId());
        void this.#alerts.presentSimpleAlert(
          'OK',
          'Oops!',
          'Please check your form data again, if the problem persist, please contact our support.',
        );
      }
    });
  }

  async #idOf(entry: SportRegistration, visit: ThisVisit): Promise<number> {
    const known = this.userId();
    if (known) return known;
    const { guestFirstCredentials, userDetails: profile } = this.#credentials;
    if (!profile) throw new Error('Only a member of the airline can join');
    // The profile knows the first name from the last. The form has only the whole one, which may be corrected.
    const isCorrected = entry.firstName !== guestFirstCredentials?.full_name;
    const names = isCorrected ? namesIn(entry.firstName) : profile;
    const request = getRegisterParams(entry, names, this.#password);
    const { pk } = await visit.ask(this.#community.valeSportRegister(request));
    if (!pk) throw new Error('The community has registered nobody');
    this.userId.set(pk);
    return pk;
  }
}
