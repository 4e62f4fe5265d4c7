import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { RoutePaths } from '../core/constants/route-paths';
import type { Handover } from '../core/page-state/handover';
import { toRoadStart } from '../core/page-state/needs-handover';
import { PageStateService } from '../core/page-state/page-state.service';

/**
 * Guards a page that changes the booking in its address. Without that booking's hand-over, as after a reload, the
 * traveller goes to its itinerary, which makes one; without a code, home.
 */
export function needsBooking<Keys extends object>(
  handover: Handover<Keys>,
  codeOf: (keys: Keys) => string,
): CanActivateFn {
  return ({ queryParamMap }) => {
    const pnr = queryParamMap.get('pnr');
    const keys = inject(PageStateService).read(handover);
    if (pnr && keys && codeOf(keys).toUpperCase() === pnr.toUpperCase()) return true;
    const router = inject(Router);
    return toRoadStart(
      pnr
        ? router.createUrlTree(['/public-itinerary'], { queryParams: { pnr } })
        : router.parseUrl(RoutePaths.HOME_MEMBER_PATH),
    );
  };
}
