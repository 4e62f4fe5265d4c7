import { inject } from '@angular/core';
import { type CanActivateFn, RedirectCommand, Router, type UrlTree } from '@angular/router';
import { Logger } from '../log/logger';
import type { Handover } from './handover';
import { PageStateService } from './page-state.service';

const log = new Logger('needsHandover');

/** The `info` of a navigation to the start of a road, for which `TrueHistory` steps back if it can. */
export const roadStart = 'road start';

/**
 * Redirects from a guard to the start of a road: the steps in between have lost their hand-overs, too. After a
 * link, which keeps its `info`, "back" leads to the page that was open, since it may belong to a purchase.
 */
export function toRoadStart(address: UrlTree, router = inject(Router)): RedirectCommand {
  const { info = roadStart } = router.currentNavigation()?.extras ?? {};
  return new RedirectCommand(address, { info });
}

/**
 * Guards a page that needs the hand-over of the step before. If that is missing, as after a reload, the
 * traveller goes to the start of the road instead. A function for `start` may inject what the route provides.
 */
export function needsHandover<Keys extends object>(
  handover: Handover<Keys>,
  start: string | (() => string),
): CanActivateFn {
  return () => {
    if (inject(PageStateService).read(handover)) return true;
    log.debug('page not allowed');
    return toRoadStart(inject(Router).parseUrl(typeof start === 'string' ? start : start()));
  };
}
