import { InjectionToken, type Provider } from '@angular/core';
import { PageTypeEnum } from '../core/constants/enums';
import { RoutePaths } from '../core/constants/route-paths';
import { allAtOnce, oneAfterAnother, type ProcessingOrder } from './process/processing-order';

/**
 * Check-in has public addresses, open to members too, and addresses for members. The pages are the same:
 * everything in which the two ways differ stands here, and the route provides one of them.
 */
export interface CheckinFlow {
  /** Where each step leads. */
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
    /** Offers the flights that need no code. */
    readonly linksToUpcoming: boolean;
  };

  readonly start: {
    /** Whoever has been through check-in for both journeys isn't asked to accept its terms again. */
    readonly skipsWhenCheckedIn: boolean;
    readonly unpaidNotice: typeof PageTypeEnum.PENDING_PAYMENT | typeof PageTypeEnum.PENDING_PAYMENT_B2C;
  };

  readonly processingOrder: ProcessingOrder;
  /** Of the document, while the check-in runs. */
  readonly processTitle: string;

  readonly notices: {
    /** The address may say where a notice leads. */
    readonly followsRedirect: boolean;
    readonly termsTitle: string;
  };

  readonly pass: {
    /** The partner's banner leads to its page. */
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
