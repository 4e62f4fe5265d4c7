import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { RoutePaths } from '../../core/constants/route-paths';

/** Where a booking's details lead without their hand-over, as after a reload: to its itinerary, if the address names it. */
export function injectOwnItinerary(): string {
  const query = inject(Router).currentNavigation()?.extractedUrl.queryParamMap;
  const code = query?.get('pnr') ?? query?.get('bc');
  return code ? `/public-itinerary?pnr=${encodeURIComponent(code)}` : RoutePaths.HOME_PUBLIC_PATH;
}
