import { InjectionToken, type Provider } from '@angular/core';
import { type BookingRoad, guestRoad, memberRoad } from '../../booking/road';
import { BannerCode } from '../../core/constants/banner-code';

/** The differences between the members' destination browser and the guests'. */
export interface QuickbookHome {
  readonly bannerCode: BannerCode;
  /** Determines the search page and the recent searches, and whether a member is greeted. */
  readonly road: BookingRoad;
}

export const memberQuickbookHome: QuickbookHome = { bannerCode: BannerCode.BANNER_MEMBER, road: memberRoad };
export const guestQuickbookHome: QuickbookHome = { bannerCode: BannerCode.BANNER_B2C, road: guestRoad };

export const QUICKBOOK_HOME = new InjectionToken<QuickbookHome>('quick-book home');

export function provideQuickbookHome(home: QuickbookHome): Provider {
  return { provide: QUICKBOOK_HOME, useValue: home };
}
