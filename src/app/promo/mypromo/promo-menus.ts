import { InjectionToken } from '@angular/core';
import { RoutePaths } from '../../core/constants/route-paths';
import { injectWayBack } from '../../core/routing/way-back';
import { injectLeave } from '../../core/routing/leave';

/** What the members' page and the guests' differ in. */
export interface PromoMenu {
  /** A programme leads the airline's own members to a search; all others read about it. */
  startsSearch: boolean;
  injectBack(): () => unknown;
}

export const PROMO_MENU = new InjectionToken<PromoMenu>('promo menu');

export const memberMenu: PromoMenu = {
  startsSearch: true,
  injectBack: () => injectLeave(RoutePaths.HOME_MEMBER_PATH),
};

export const publicMenu: PromoMenu = {
  startsSearch: false,
  injectBack: () => injectWayBack(RoutePaths.HOME_MEMBER_PATH),
};
