import { RoutePaths } from '../core/constants/route-paths';
import { injectLeave } from '../core/routing/leave';
import type { AccountEntry } from '../travel/member-entries';

/** Returns a function that goes back to the miles on the account page. */
export const injectBackToMiles = () =>
  injectLeave(RoutePaths.ACCOUNT_PATH, { state: { currentSegment: 'miles' } satisfies AccountEntry });
