import { RoutePaths } from '../core/constants/route-paths';
import { injectLeave } from '../core/routing/leave';
import type { AccountEntry } from '../travel/member-entries';

/** Back to where the account page lists what can be done with miles. */
export const injectBackToMiles = () =>
  injectLeave(RoutePaths.ACCOUNT_PATH, { state: { currentSegment: 'miles' } satisfies AccountEntry });
