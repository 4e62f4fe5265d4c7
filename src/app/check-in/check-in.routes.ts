import type { FeatureRoutes } from '../core/routing/feature-routes';
import { stillToCome } from '../shared/not-built-yet/still-to-come';

/** Checking in, and the boarding pass. */
export const checkInRoutes: FeatureRoutes = {
  members: stillToCome({ checkinhome: 'Checkin' }),
  public: stillToCome({ 'checkin-customer': 'Checkin' }),
  outside: stillToCome({
    'public/checkin': 'CheckIn',
    'public/checkin/dangerous-goods': 'DangerousGoods',
    'public/checkin/sicurity-information': 'SicurityInformation',
    'public/checkin/term-and-condition': 'TermAndCondition',
    'public/checkin/check-pax': 'CheckPax',
    'public/checkin/check-pax/check-in-process': 'SecurityInformation',
    'public/boarding-pass': 'BoardingPass',
    'public/boarding-pass/print-boarding': 'PrintBoarding',
    'flight/check-in': 'CheckIn',
    'check-in/dangerous-goods': 'DangerousGoods',
    'check-in/sicurity-information': 'SicurityInformation',
    'check-in/term-and-condition': 'TermAndCondition',
    'check-in/term-and-condition/check-in-process': 'CheckIn',
    'check-in/check-pax': 'CheckPax',
    'check-in/check-pax/check-in-process': 'CheckIn',
    'flight/boarding-pass': 'BoardingPass',
    'boarding-pass/print-boarding': 'PrintBoarding',
  }),
};
