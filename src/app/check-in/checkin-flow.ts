import { InjectionToken, type Provider } from '@angular/core';
import { PageTypeEnum } from '../core/constants/enums';
import { RoutePaths } from '../core/constants/route-paths';
import { allAtOnce, oneAfterAnother, type ProcessingOrder } from './process/processing-order';

/**
 * What differs between check-in at its public addresses, which are open to members, too, and at those for
 * members only. The pages are the same: their route provides one of the two flows.
 */
export interface CheckinFlow {
  /** The addresses of the steps. */
  readonly pages: {
    readonly home: string;
    readonly lookup: string;
    readonly start: string;
    /** The notices lie below this address. */
    readonly notices: string;
    readonly passengers: string;
    readonly process: string;
    readonly passList: string;
    readonly pass: string;
  };

  readonly lookup: {
    readonly forgetsOnLeaving: boolean;
    /** Whether to offer the member's upcoming flights, which need no code. */
    readonly linksToUpcoming: boolean;
  };

  readonly start: {
    /** Whether to skip the page and its terms once both journeys have somebody checked in. */
    readonly skipsWhenCheckedIn: boolean;
    readonly unpaidNotice: typeof PageTypeEnum.PENDING_PAYMENT | typeof PageTypeEnum.PENDING_PAYMENT_B2C;
  };

  readonly processingOrder: ProcessingOrder;
  /** The document's title while the check-in runs. */
  readonly processTitle: string;

  readonly notices: {
    /** Whether a `redirect` in the address decides where a notice leads back to. */
    readonly followsRedirect: boolean;
    readonly termsTitle: string;
  };

  readonly pass: {
    /** Whether the partner's banner is a link. */
    readonly adClickable: boolean;
  };
}

export const publicFlow: CheckinFlow = {
  pages: {
    home: RoutePaths.HOME_PUBLIC_PATH,
    lookup: '/public/checkin-customer',
    start: '/public/checkin',
    notices: '/public/checkin',
    passengers: '/public/checkin/check-pax',
    process: '/public/checkin/check-pax/check-in-process',
    passList: '/public/boarding-pass',
    pass: '/public/boarding-pass/print-boarding',
  },
  lookup: { forgetsOnLeaving: true, linksToUpcoming: false },
  start: { skipsWhenCheckedIn: true, unpaidNotice: PageTypeEnum.PENDING_PAYMENT_B2C },
  processingOrder: allAtOnce,
  processTitle: 'SecurityInformation',
  notices: { followsRedirect: false, termsTitle: 'Terms And Conditions' },
  pass: { adClickable: false },
};

export const memberFlow: CheckinFlow = {
  pages: {
    home: RoutePaths.HOME_MEMBER_PATH,
    lookup: '/members/checkinhome',
    start: '/flight/check-in',
    notices: '/check-in',
    passengers: '/check-in/check-pax',
    process: '/check-in/check-pax/check-in-process',
    passList: '/flight/boarding-pass',
    pass: '/boarding-pass/print-boarding',
  },
  lookup: { forgetsOnLeaving: false, linksToUpcoming: true },
  start: { skipsWhenCheckedIn: false, unpaidNotice: PageTypeEnum.PENDING_PAYMENT },
  processingOrder: oneAfterAnother,
  processTitle: 'CheckIn',
  notices: { followsRedirect: true, termsTitle: 'Term And Condition' },
  pass: { adClickable: true },
};

export const CHECKIN_FLOW = new InjectionToken<CheckinFlow>('check-in flow');

export function provideCheckinFlow(flow: CheckinFlow): Provider {
  return { provide: CHECKIN_FLOW, useValue: flow };
}
