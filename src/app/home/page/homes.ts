import { InjectionToken } from '@angular/core';
import { BannerCode } from '../../core/constants/banner-code';
import { RoutePaths } from '../../core/constants/route-paths';
import { Logger } from '../../core/log/logger';
import type { Award } from '../../shared/header/brand.component';

/** The differences between the members' home and the guests'. */
export interface ServiceHome {
  log: Logger;
  awards: readonly Award[];
  bannerCode: BannerCode;
  logsBanners: boolean;
  /** Whether the page is for members. Guests are invited to sign in. */
  greetsMember: boolean;
  /** The flight search, to which nearly every way out leads. */
  homePath: string;
  promoPath: string;
  checkInPath: string;
  /** The hand-over of "Check-In". If undefined, the existing one is kept. */
  checkInBag?: { isCheckin: true };
}

export const SERVICE_HOME = new InjectionToken<ServiceHome>('service home');

export const memberHome: ServiceHome = {
  log: new Logger('HomeComponent'),
  awards: ['safety', 'airline', 'travellers'],
  bannerCode: BannerCode.BANNER_MEMBER,
  logsBanners: true,
  greetsMember: true,
  homePath: RoutePaths.HOME_MEMBER_PATH,
  promoPath: '/mypromo',
  checkInPath: '/members/checkinhome',
};

export const customerHome: ServiceHome = {
  log: new Logger('HomeCustomerComponent'),
  awards: ['safety', 'passengers', 'airline', 'travellers'],
  bannerCode: BannerCode.BANNER_B2C,
  logsBanners: false,
  greetsMember: false,
  homePath: RoutePaths.HOME_PUBLIC_PATH,
  promoPath: '/public/mypromo',
  checkInPath: '/public/checkin-customer',
  checkInBag: { isCheckin: true },
};
