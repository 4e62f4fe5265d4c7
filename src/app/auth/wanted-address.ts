import type { ActivatedRouteSnapshot } from '@angular/router';

/** Returns the address that a page's `redirect` parameter names, unless that leads out of the app. */
export function wantedAddress(page: ActivatedRouteSnapshot, otherwise: string): string {
  const address = page.queryParamMap.get('redirect') ?? '';
  return /^\/(?![/\\])/.test(address) ? address : otherwise;
}
