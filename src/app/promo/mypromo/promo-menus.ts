import { InjectionToken } from '@angular/core';
import { RoutePaths } from '../../core/constants/route-paths';
import { injectWayBack } from '../../core/routing/way-back';
import { injectLeave } from '../../core/routing/leave';

/** The differences between the members' page and the guests'. */
export interface PromoMenu {
  /** Whether a programme opens a search for the airline's own members. All others get its web page. */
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
