/*
 * Puts together the member's page from three segments: account, miles and profile. What it shows
 * of the member and the card comes from a store of its own, which is told to fetch on every entry.
 * The segment to start with can be handed over by the page that navigates here. The menu rows lead
 * on to other pages, to the airline's website or to the sign-out, which asks first.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import ellipsisVertical from 'ionicons/svg/ellipsis-vertical.svg' with { loader: 'text' };
import { APP_CONFIG } from '../../core/config/config';
import { RoutePaths } from '../../core/constants/route-paths';
import { dateTostring } from '../../core/dates/calendar';
import { MilesPipe } from '../../core/money/miles.pipe';
import { Overlays } from '../../core/overlays/overlays.service';
import { injectEntryState } from '../../core/routing/entry-state';
import { injectLeave } from '../../core/routing/leave';
import { I18nService } from '../../core/texts/i18n.service';
import { InAppBrowser } from '../../platform/in-app-browser';
import { injectCopyText } from '../../shared/copy-text';
import { HeaderComponent } from '../../shared/header/header.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { PictureComponent } from '../../shared/picture.component';
import type { AccountEntry } from '../../travel/member-entries';
import { type MenuRow, MenuRowsComponent } from '../menu-rows.component';
import { SignOut } from '../../core/session/sign-out.service';
import { AccountStore } from './account.store';
import { AccountTrailMilesComponent } from './account-trail-miles.component';
import { NoMilesCardComponent } from './no-miles-card.component';

/** From left to right. A label is a text, or its key. */
const segments = [
  { name: 'account', label: 'page.account.label.title' },
  { name: 'miles', label: 'Miles' },
  { name: 'profile', label: 'Profile' },
] as const satisfies { name: Segment; label: string }[];
/**
 * The names that another page may ask for in its entry state. The `satisfies` above rejects a
 * segment that isn't among them.
 */
type Segment = NonNullable<AccountEntry['currentSegment']>;

/**
 * Counts from the left, starting at 0: `account` is 0, `miles` 1 and `profile` 2.
 */
const placeOf = (segment: Segment) => segments.findIndex(({ name }) => name === segment);

/** The member's card and miles, and the way to the profile and the password. */
@Component({
  selector: 'app-account',
  imports: [
    AccountTrailMilesComponent,
    MilesPipe,
    HeaderComponent,
    IconComponent,
    IonContent,
    IonLabel,
    IonSegment,
    IonSegmentButton,
    MenuRowsComponent,
    NoMilesCardComponent,
    PictureComponent,
    TranslatePipe,
  ],
  templateUrl: './account.component.html',
  styleUrl: './account.component.css',
  providers: [AccountStore],
})
export class AccountComponent {
  readonly #i18n = inject(I18nService);
  readonly #navigation = inject(NavController);
  readonly #overlays = inject(Overlays);
  readonly #signOut = inject(SignOut);

  /**
   * Provided by this component, so each instance of the page has its own store, which ends with
   * it.
   */
  protected readonly store = inject(AccountStore);
  protected readonly segments = segments;
  protected readonly leave = injectLeave(RoutePaths.HOME_MEMBER_PATH);
  /**
   * The entry state is read once, on construction. Without a wish in it, the page starts on
   * `account`.
   */
  protected readonly currentSegment = signal<Segment>(
    injectEntryState<AccountEntry>().read().currentSegment ?? 'account',
  );
  /** Whether the segment is left of the previous one, and so slides in from the left. */
  protected readonly comesFromLeft = linkedSignal<Segment, boolean>({
    source: this.currentSegment,
    // From `profile` (2) to `miles` (1) this gives true, from `account` (0) to `miles` (1) false.
    // The first computation has no previous segment and gives false.
    computation: (now, before) => !!before && placeOf(now) < placeOf(before.source),
  });

  /**
   * Stays empty while there is no card, or when its record has no such date.
   */
  protected readonly enrolled = computed(() => this.#dayOf(this.store.loyaltyTrailMiles()?.enrollmentDate));
  protected readonly expiredDateMiles = computed(() =>
    this.#dayOf(this.store.loyaltyTrailMiles()?.expiredMemberTiers),
  );

  /**
   * `injectMilesPage()` runs here, while injection is allowed. Only the function it returns waits
   * for the tap.
   */
  protected readonly aboutMiles: readonly MenuRow[] = [
    { label: 'About TrailMiles', sign: '/pictures/miles.svg', open: injectMilesPage() },
  ];
  /**
   * The pages are opened with `navigateForward`, which keeps this page below them in the stack, so
   * going back returns to it.
   */
  protected readonly profile: readonly MenuRow[] = [
    {
      label: 'Personal Details',
      sign: 'public/assets/imgs/icon/account-notes.svg',
      open: () => this.#navigation.navigateForward('/members/account/profile'),
    },
    {
      label: 'Security',
      sign: 'public/assets/imgs/icon/padlock.svg',
      open: () => this.#navigation.navigateForward('/members/account/change-password'),
    },
    {
      label: 'Logout from this Account',
      sign: 'public/assets/imgs/icon/user-bordered-revamp.svg',
      open: () => this.logout(),
    },
  ];

  /** The member's referral code, which friends enter. */
  protected readonly email = computed(() => this.store.member()?.email ?? '');
  protected readonly copy = injectCopyText({ duration: 2000 });

  constructor() {
    addIcons({ ellipsisVertical });
  }

  /**
   * Ionic calls this on each entry, also when a kept page comes back and the constructor doesn't
   * run again. The promise can be dropped because `enter` catches a failed fetch itself.
   */
  ionViewWillEnter(): void {
    void this.store.enter();
  }

  /**
   * The action sheet answers with the role of the chosen button. Anything but `confirm` leaves the
   * session as it is.
   */
  protected async logout(): Promise<void> {
    const answer = await this.#overlays.actionSheet({
      header: 'dialog.logout.title',
      subHeader: 'dialog.logout.msg',
      buttons: [
        { text: 'dialog.logout.button.yes', role: 'confirm' },
        { text: 'dialog.logout.button.cancel', role: 'cancel' },
      ],
    });
    if (answer === 'confirm') await this.#signOut.signOutMember();
  }

  /**
   * A missing or empty date gives an empty text and never reaches `dateTostring`.
   */
  #dayOf(date: string | undefined): string {
    return date ? dateTostring(date, 'D MMM YYYY', this.#i18n.language) : '';
  }
}

/**
 * Has to be called where injection is allowed, such as in a field initializer. The address is put
 * together once, and the browser opens when the returned function is called.
 */
function injectMilesPage(): () => unknown {
  const browser = inject(InAppBrowser);
  const address = `${inject(APP_CONFIG).webPages.airline}/trailmiles-faq/`;
  return () => browser.open(address);
}
