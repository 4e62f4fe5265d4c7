/*
 * Lists what a member with a TrailMiles card can do, and puts the empty state in its place as long
 * as no membership is passed in. The parent decides between the two through one input. The rows
 * are built once, on construction, and a tap on one leads through `#go` to another page.
 */
import { Component, inject, input, output } from '@angular/core';
import { Router } from '@angular/router';
import type { HalcyraMilesMembership, TrailMilesMembership } from 'contract/account';
import { APP_CONFIG } from '../../core/config/config';
import { RoutePaths } from '../../core/constants/route-paths';
import type { SearchEntryState } from '../../travel/search/search-handover';
import { type MenuRow, MenuRowsComponent } from '../menu-rows.component';
import { NoMilesCardComponent } from './no-miles-card.component';

/** What a member can do with TrailMiles. */
@Component({
  selector: 'account-trail-miles',
  imports: [MenuRowsComponent, NoMilesCardComponent],
  template: `
    @if (loyaltyTrailMiles()) {
      <app-menu-rows [rows]="rows" />
    } @else {
      <app-no-miles-card />
    }
  `,
})
export class AccountTrailMilesComponent {
  readonly #router = inject(Router);

  readonly loyaltyTrailMiles = input<TrailMilesMembership>();
  // Part of the component's interface, but unused: the inputs aren't shown, and the outputs never emit.
  readonly loyaltyHX = input<HalcyraMilesMembership>();
  readonly imgProfilePicture = input<string>();
  readonly isLoading = input(false);
  readonly btnEditProfilePicture = output();
  readonly btnSynchronizeNow = output();

  /**
   * Built in a field initializer, where `inject(APP_CONFIG)` is still allowed. With
   * `disableRedeemMember` set, the spread adds nothing and three rows remain instead of four.
   */
  protected readonly rows: readonly MenuRow[] = [
    {
      label: 'page.account.label.redeem_miles',
      sign: 'public/assets/imgs/icon/account-badge.svg',
      open: () => this.#go('/members/account/trail-miles-redeem'),
    },
    {
      label: 'page.account.label.claim_mileage',
      sign: 'public/assets/imgs/icon/account-clipnotes.svg',
      open: () => this.#go('/members/account/claim-mileage'),
    },
    ...(inject(APP_CONFIG).disableRedeemMember
      ? []
      : [
          {
            label: 'page.account.label.mileage_redemption',
            sign: 'public/assets/imgs/icon/account-notes.svg',
            // The wish to pay with miles travels as navigation state, so it doesn't appear in the
            // address.
            open: () => this.#go(RoutePaths.HOME_MEMBER_PATH, { useTrailMiles: true }),
          },
        ]),
    {
      label: 'page.account.label.transaction_history',
      sign: 'public/assets/imgs/icon/account-notes.svg',
      open: () => this.#go('/members/account/transaction-history'),
    },
  ];

  /**
   * `replaceUrl` puts the new page in the place of the current history entry, so the browser's
   * back button doesn't return to that entry.
   */
  #go(page: string, state?: SearchEntryState): void {
    void this.#router.navigateByUrl(page, { replaceUrl: true, state });
  }
}
