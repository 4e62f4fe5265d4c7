/*
 * Keeps what the community's home shows in signals and starts the ways from there to the other
 * pages. load() signs a member in first and then fetches the offers, which guests see too. Each
 * load asks through the visit it began, so that a late failure can be told from a current one.
 * Registering or paying marks the page as outdated, lookAgain() reads that mark on the way back,
 * and load() clears it. Data for the next page is put into the page state before the navigation
 * starts.
 */
import { computed, inject, Injectable, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { forkJoin } from 'rxjs';
import type {
  SportEvent,
  SportFeedPost,
  SportLoginResponse,
  SportProgramme,
  SportUserDetails,
} from 'contract/sport';
import { AccountService } from '../../api/account.service';
import { ValeSportService } from '../../api/vale-sport.service';
import { APP_CONFIG } from '../../core/config/config';
import { MembershipCategoryEnum } from '../../core/constants/enums';
import { RoutePaths } from '../../core/constants/route-paths';
import { SportPaths } from '../../core/constants/sport-paths';
import { StorageKeys } from '../../core/constants/storage-keys';
import { toDateFromString } from '../../core/dates/calendar';
import { clock } from '../../core/dates/clock';
import { Logger } from '../../core/log/logger';
import { OneAtATime } from '../../core/one-at-a-time';
import { injectSheets } from '../../core/overlays/sheets';
import { PageStateService } from '../../core/page-state/page-state.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { storedText } from '../../core/storage/stored';
import { type ThisVisit, Visit } from '../../core/visit';
import { pictureOf } from '../../profile/picture/picture-rules';
import {
  type MembershipHandover,
  type PendingMembership,
  pendingMembershipPayment,
} from '../../travel/payment/membership-handover';
import { FEED_HANDOVER, type FeedEntry, JOIN_HANDOVER, SPORT_ACCOUNT_HANDOVER } from '../handovers';
import { isRenewalDue, sportMembership } from '../memberships';
import { injectMembershipPayment } from '../payment/membership-payment';
import { runsOut, SportMember } from '../sport-member.service';

const log = new Logger('ValeSportComponent');
const isValeLogin = storedText(StorageKeys.isValeLogin);

const defaultAvatar = '/pictures/avatar.svg';

/** Loads what the community offers to the traveller, and opens its other pages. */
@Injectable()
export class ValeSportStore {
  readonly #account = inject(AccountService);
  readonly #community = inject(ValeSportService);
  readonly #credentials = inject(CredentialsService);
  readonly #member = inject(SportMember);
  readonly #navigation = inject(NavController);
  readonly #pageState = inject(PageStateService);
  readonly #openPayment = injectMembershipPayment();
  readonly #sheets = injectSheets();
  readonly #visit = new Visit();
  readonly #leaving = new OneAtATime();
  /**
   * Set when a registration or a payment begins, not when it succeeds. The outcome isn't known
   * here, so a return loads the page again even if the traveller gave up.
   */
  #isOutdated = false;

  readonly programmePicture = inject(APP_CONFIG).imgValeSportTmp;

  readonly isLoading = signal(true);
  readonly hasFailed = signal(false);
  /** Undefined unless the community knows the member. */
  readonly userDetailsValeSport = signal<SportUserDetails | undefined>(undefined);
  readonly imgProfilePicture = signal(defaultAvatar);
  readonly holdMembership = signal<PendingMembership | undefined>(undefined);
  readonly valeSports = signal<readonly SportProgramme[]>([]);
  readonly promotions = signal<readonly SportEvent[]>([]);
  readonly posts = signal<readonly SportFeedPost[]>([]);

  readonly membership = computed(() => sportMembership(this.userDetailsValeSport()));
  /** Whether there is a card to show. A membership that was ended has none. */
  readonly isShowCardMembership = computed(() => {
    // Either sign is enough: an inactive membership with an expiry date has a card, and so has an
    // active one without a date.
    const membership = this.membership();
    return !!membership && !!(membership.expiry_date || membership.is_active);
  });
  /**
   * Stays false until both the member and the programmes have arrived. The grace period is that of
   * the first programme, which is also the one that openRenewal() offers.
   */
  readonly isExtendMembershipShown = computed(() => {
    const expires = this.membership()?.expiry_date;
    const programme = this.valeSports()[0];
    if (!expires || !programme) return false;
    return isRenewalDue(toDateFromString(expires, 'YYYY-MM-DD'), programme.grace_period, clock.now());
  });

  async load(): Promise<void> {
    const visit = this.#visit.begin();
    // Cleared at the start and not at the end, so that a payment begun during the load still marks
    // the page as outdated.
    this.#isOutdated = false;
    // What is shown stays while it is loaded again.
    this.isLoading.update((isFirst) => isFirst || this.hasFailed());
    // Must follow the update above, which reads the old value: a retry after a failure shows the
    // loader, a reload after a success doesn't.
    this.hasFailed.set(false);
    try {
      // A failure in here also skips the offers, so hasFailed covers both parts.
      if (this.#credentials.isAuthenticated()) await this.#greet(visit);
      await this.#loadOffers(visit);
    } catch (failure) {
      // A visit that is over no longer speaks for the page, so its failure changes neither
      // hasFailed nor isLoading.
      if (visit.isOver) return;
      log.debug('err valesport => ', failure);
      this.hasFailed.set(true);
    }
    this.isLoading.set(false);
  }

  /** Loads the page again if the membership may have changed: by a registration, or by a payment anywhere. */
  lookAgain(): void {
    if (this.#isOutdated || this.holdMembership()) void this.load();
  }

  /**
   * Call this only when the community knows the member, as the details are handed over without a
   * check.
   */
  openAccount(): void {
    this.#pageState.replace(SPORT_ACCOUNT_HANDOVER, {
      userDetailsValeSport: this.userDetailsValeSport()!,
      imgProfilePicture: this.imgProfilePicture(),
    });
    void this.#navigation.navigateForward(`/${SportPaths.VALESPORT_ACCOUNT_PATH}`);
  }

  /**
   * The post travels in the page state, and the title in the history entry of the page that opens.
   */
  openPost(feedInfo: SportFeedPost, state: FeedEntry = {}): void {
    this.#pageState.replace(FEED_HANDOVER, { feedInfo });
    void this.#navigation.navigateForward(`/${SportPaths.VALESPORT_FEED_PATH}`, { state });
  }

  /**
   * Gives an event the form of a post, so that one page can show both. The name becomes the title,
   * and the thumbnail goes where a post keeps its picture.
   */
  openEvent({ name, description, thumbnail }: SportEvent): void {
    this.openPost({ title: name, description, images: { img: { thumbnail } } }, { titlePage: 'Event' });
  }

  /** Shows a programme to a member. Others need an account with the airline first. */
  async openProgramme(valeSportInfo: SportProgramme): Promise<void> {
    if (!this.#credentials.isAuthenticated()) return this.openLanding();
    // Passed on as a promise, so the sheet's code is requested only when a member opens a
    // programme.
    const sheet = import('../join/valesport-detail.component').then((m) => m.ValeSportDetailModalComponent);
    // Any membership counts as joined here, even one that has no card to show.
    const inputs = { valeSportInfo, isNotJoin: !this.membership() };
    if (await this.#sheets.ask(sheet, inputs, { cssClass: 'tall' })) this.#register(valeSportInfo);
  }

  async openLanding(): Promise<void> {
    const sheet = import('../join/valesport-landing-page.component').then(
      (m) => m.ValeSportLandingPageComponent,
    );
    // Closing the sheet without a positive answer leaves the traveller here. Otherwise the sign-in
    // takes this page's place in the history, and its query names the way back.
    if (await this.#sheets.ask(sheet, { valeSports: this.valeSports() }))
      await this.#navigation.navigateForward(RoutePaths.LOGIN_PATH, {
        queryParams: { redirect: `/${SportPaths.VALESPORT_PATH}` },
        replaceUrl: true,
      });
  }

  async openRenewal(): Promise<void> {
    const sheet = import('../join/valesport-renew.component').then((m) => m.ValeSportRenewMembership);
    // The programme and the membership are there whenever isExtendMembershipShown is true. The
    // email may still be undefined.
    const inputs = {
      valeSportData: this.valeSports()[0],
      email: this.#credentials.guestFirstCredentials?.email,
      membership: { MembershipId: this.membership()?.id, IdUser: this.userDetailsValeSport()?.pk },
    };
    const renewal = await this.#sheets.ask<MembershipHandover>(sheet, inputs, { cssClass: 'tall' });
    if (renewal) await this.#pay(renewal);
  }

  async payPending(): Promise<void> {
    const pending = this.holdMembership();
    // The held membership is turned into the same handover that the renewal sheet returns, so both
    // are paid through #pay().
    if (pending) await this.#leaving.run(() => this.#pay(pendingMembershipPayment(pending)));
  }

  openWaysToPay(): void {
    void this.#navigation.navigateForward(`/${SportPaths.VALESPORT_PAYMENT_PATH}`);
  }

  #pay(membership: MembershipHandover): Promise<boolean> {
    this.#isOutdated = true;
    return this.#openPayment(membership);
  }

  #register(valeSportInfo: SportProgramme): void {
    const userIdValeSport = this.userDetailsValeSport()?.pk;
    this.#pageState.replace(JOIN_HANDOVER, { valeSportInfo, userIdValeSport });
    this.#isOutdated = true;
    void this.#navigation.navigateForward(`/${SportPaths.VALESPORT_REGISTER_PATH}`);
  }

  /** Makes one call after another, since the airline keeps only one session for a member. */
  async #greet(visit: ThisVisit): Promise<void> {
    // Without an answer, the details and the picture stay as they are, but a pending membership is
    // still looked for.
    const answer = await visit.ask(this.#member.signIn());
    if (answer) {
      this.#signedIn(answer);
      const picture = pictureOf(await visit.ask(this.#account.getProfilePict()));
      this.imgProfilePicture.set(picture || defaultAvatar);
    }
    const pending = await visit.ask(this.#member.findPending());
    // Also set when nothing was found, so that a membership paid in the meantime disappears and
    // lookAgain() stops loading the page for its sake.
    this.holdMembership.set(pending);
    // Bound to the visit, since a countdown left over from an earlier load could otherwise clear a
    // membership that a later one has found.
    if (pending)
      runsOut(pending)
        .pipe(this.#visit.whileItLasts())
        .subscribe((nothing) => this.holdMembership.set(nothing));
  }

  #signedIn({ token, user_details }: SportLoginResponse): void {
    // An answer without a token doesn't count as a sign-in: neither the stored mark nor the
    // details change.
    if (!token) return;
    isValeLogin.set('true');
    this.userDetailsValeSport.set(user_details);
  }

  async #loadOffers(visit: ThisVisit): Promise<void> {
    // The three calls run side by side, unlike those of #greet(). forkJoin answers once all have
    // completed and fails as soon as one does, so the signals below are set together or not at
    // all.
    const [programmes, events, feed] = await visit.ask(
      forkJoin([
        this.#community.getMembershipList(),
        this.#community.getEventList(),
        this.#community.getFeedList(),
      ]),
    );
    // Only this category is kept, so the first entry, on which the renewal relies, is one of its
    // programmes. Each gets the configured picture in place of its own.
    this.valeSports.set(
      programmes
        .filter(({ id }) => id === MembershipCategoryEnum.VALESPORT)
        .map((programme) => ({ ...programme, image: this.programmePicture })),
    );
    this.promotions.set(events);
    // Posts without a picture are left out, whereas events are all kept.
    this.posts.set(feed.filter(({ images }) => images.img));
  }
}
