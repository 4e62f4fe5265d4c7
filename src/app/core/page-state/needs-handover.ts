import { inject } from '@angular/core';
import { type CanActivateFn, RedirectCommand, Router, type UrlTree } from '@angular/router';
import { Logger } from '../log/logger';
import type { Handover } from './handover';
import { PageStateService } from './page-state.service';

const log = new Logger('needsHandover');

/** Marks a navigation that goes on to where its address stands in the history. */
export const roadStart = 'road start';

/** For a guard that sends to the start of a road: the steps behind it have lost what they need, too. */
export function toRoadStart(address: UrlTree): RedirectCommand {
  return new RedirectCommand(address, { replaceUrl: true, info: roadStart });
}

/**
 * Guards a page that has nothing to show without what the step before leaves, as after a reload: the traveller
 * goes to the start of the road instead. A function for `start` may inject what the route provides.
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
