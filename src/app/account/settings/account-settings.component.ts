/*
 * Shows the member's settings as groups of menu rows, some with their current value, and the app's
 * version below them. Most rows open a page of their own, while the refresh and the sign-out first
 * ask for confirmation. Which rows appear depends on whether the app runs on a phone. The rows
 * refer to their icons by name, so the constructor registers the drawings.
 */
import { Component, computed, inject } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import cashOutline from 'ionicons/svg/cash-outline.svg' with { loader: 'text' };
import chatbubblesOutline from 'ionicons/svg/chatbubbles-outline.svg' with { loader: 'text' };
import codeSlashOutline from 'ionicons/svg/code-slash-outline.svg' with { loader: 'text' };
import documentTextOutline from 'ionicons/svg/document-text-outline.svg' with { loader: 'text' };
import globeOutline from 'ionicons/svg/globe-outline.svg' with { loader: 'text' };
import lockClosedOutline from 'ionicons/svg/lock-closed-outline.svg' with { loader: 'text' };
import logOutOutline from 'ionicons/svg/log-out-outline.svg' with { loader: 'text' };
import newspaperOutline from 'ionicons/svg/newspaper-outline.svg' with { loader: 'text' };
import notificationsOutline from 'ionicons/svg/notifications-outline.svg' with { loader: 'text' };
import refreshOutline from 'ionicons/svg/refresh-outline.svg' with { loader: 'text' };
import shieldCheckmarkOutline from 'ionicons/svg/shield-checkmark-outline.svg' with { loader: 'text' };
import { RoutePaths } from '../../core/constants/route-paths';
import { getCurrentVersion } from '../../core/dates/date-utils';
import { CurrencyService } from '../../core/money/currency.service';
import { Overlays } from '../../core/overlays/overlays.service';
import { injectLeave } from '../../core/routing/leave';
import { I18nService } from '../../core/texts/i18n.service';
import { Device } from '../../platform/device';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { addIcons } from '../../shared/icon/icon.component';
import { type MenuRow, MenuRowsComponent } from '../menu-rows.component';
import { SignOut } from '../../core/session/sign-out.service';

/** The member's settings, with their current values. */
@Component({
  selector: 'app-account-settings',
  imports: [IonContent, MenuRowsComponent, PageHeaderComponent],
  template: `
    <app-page-header pageTitle="page.settings.label.title" (back)="leave()" />
    <ion-content>
      <div class="page">
        @for (group of groups(); track $index) {
          <app-menu-rows [rows]="group" />
        }
        <p class="muted xs center">
          <b>v{{ version }}</b>
        </p>
      </div>
    </ion-content>
  `,
})
export class AccountSettingsComponent {
  readonly #currency = inject(CurrencyService);
  readonly #i18n = inject(I18nService);
  readonly #isPhone = inject(Device).isPhone;
  readonly #navigation = inject(NavController);
  readonly #overlays = inject(Overlays);
  readonly #router = inject(Router);
  readonly #signOut = inject(SignOut);

  protected readonly leave = injectLeave(RoutePaths.ACCOUNT_PATH);
  protected readonly version = getCurrentVersion();

  /**
   * Each inner array becomes one block of rows. A row without `open` can only be read and appears
   * disabled. The fourth block has three rows either way: in a browser it starts with the refresh,
   * on a phone it ends with the version instead.
   */
  protected readonly groups = computed((): readonly (readonly MenuRow[])[] => [
    [{ label: 'Password', icon: 'lock-closed-outline', open: this.#to('/members/account/change-password') }],
    [
      {
        label: 'page.settings.label.lang',
        icon: 'globe-outline',
        value: this.#i18n.language,
        open: this.#to('/members/account/settings/lang'),
      },
      {
        label: 'page.settings.label.currency',
        icon: 'cash-outline',
        value: this.#currency.currency,
        open: this.#to('/members/account/settings/currency'),
      },
    ],
    [
      {
        label: 'page.settings.label.pushnotif',
        icon: 'notifications-outline',
        open: this.#to('/members/account/settings/push-notif'),
      },
      { label: 'Newsletter and promo info', icon: 'newspaper-outline' },
    ],
    [
      ...(this.#isPhone
        ? []
        : [{ label: 'Refresh Application', icon: 'refresh-outline', open: () => this.#refresh() }]),
      { label: 'Term conditions', icon: 'document-text-outline' },
      { label: 'Privacy policy', icon: 'shield-checkmark-outline' },
      ...(this.#isPhone ? [{ label: `v.${this.version}`, icon: 'code-slash-outline' }] : []),
    ],
    [
      {
        label: 'page.account.label.contactus',
        icon: 'chatbubbles-outline',
        open: this.#to('/contact-us'),
      },
    ],
    [{ label: 'page.settings.label.logout', icon: 'log-out-outline', open: () => this.#logout() }],
  ]);

  constructor() {
    // The rows use the names in kebab case, so `lockClosedOutline` is found as
    // `lock-closed-outline`. An icon for a new row has to be imported and added here too.
    addIcons({
      cashOutline,
      chatbubblesOutline,
      codeSlashOutline,
      documentTextOutline,
      globeOutline,
      lockClosedOutline,
      logOutOutline,
      newspaperOutline,
      notificationsOutline,
      refreshOutline,
      shieldCheckmarkOutline,
    });
  }

  /**
   * Returns a function instead of navigating, because `groups` calls this while it builds the
   * rows. The navigation starts with the tap.
   */
  #to(page: string): () => unknown {
    return () => this.#navigation.navigateForward(page);
  }

  /**
   * Goes to the root address before reloading, since a reload keeps the current address and would
   * otherwise start the app on the settings page.
   */
  async #refresh(): Promise<void> {
    const answer = await this.#overlays.alert({
      header: 'Refresh Application',
      buttons: [
        { text: 'Cancel', role: 'cancel' },
        { text: 'Refresh', role: 'confirm' },
      ],
    });
    // The order of the conditions counts: without `confirm` there is no navigation, and if the
    // router doesn't report success, for example because a guard refuses to leave, the page isn't
    // reloaded.
    if (answer === 'confirm' && (await this.#router.navigateByUrl('/'))) location.reload();
  }

  /**
   * A refusal ends here, before anything of the session is touched. After consent, the `SignOut`
   * service does the rest, the same one the account page uses.
   */
  async #logout(): Promise<void> {
    if (!(await this.#overlays.confirm('dialog.logout.title', 'dialog.logout.msg'))) return;
    await this.#signOut.signOutMember();
  }
}
