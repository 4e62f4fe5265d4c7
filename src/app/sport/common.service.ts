import { inject, Injectable } from '@angular/core';
import type { TrailMilesMembership } from 'contract/account';
import { dateTostring, getNowDate } from '../core/dates/calendar';
import { CredentialsService } from '../core/session/credentials.service';
import type { UserProfile } from '../core/session/user-profile';
import { I18nService } from '../core/texts/i18n.service';

/** Memberships are sold by the day. Longer ones are shown in months of this length. */
const daysOfMonth = 30;

/** How the pages of the sports community write dates, prices and terms, and what they know of the member. */
@Injectable({ providedIn: 'root' })
export class CommonService {
  readonly #credentials = inject(CredentialsService);
  readonly #i18n = inject(I18nService);

  /** "Sun, 01 August 2021" */
  get getDateNowLongFormat(): string {
    return dateTostring(getNowDate(), 'ddd, DD MMMM YYYY', this.#i18n.language);
  }

  /** Rupiah as the device groups digits. The page puts "IDR " before it. */
  getPriceFormat(amount?: number | null): string {
    return (amount ?? 0).toLocaleString();
  }

  /** What follows "Expires in ". */
  getExpireInMonths(days: number): string {
    return days > daysOfMonth ? `${Math.trunc(days / daysOfMonth)} months` : `${days} days`;
  }

  get getLoyaltyTrailMiles(): TrailMilesMembership | undefined {
    return this.#credentials.loyaltyTrailMiles;
  }

  get isTrailMilesMember(): boolean {
    return this.#credentials.isMemberTrailMiles();
  }

  get userDetail(): UserProfile | undefined {
    return this.#credentials.userDetails;
  }
}
