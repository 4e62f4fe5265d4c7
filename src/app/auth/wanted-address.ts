import type { ActivatedRouteSnapshot } from '@angular/router';

/** Where a page was asked to lead afterwards. An address that leaves the app is ignored. */
export function wantedAddress(page: ActivatedRouteSnapshot, otherwise: string): string {
  const address = page.queryParamMap.get('redirect') ?? '';
  return /^\/(?![/\\])/.test(address) ? address : otherwise;
}
