import type { Routes } from '@angular/router';
import { AuthenticationB2cGuard, AuthenticationItinGuard } from '../../core/session/guards';
import { stillToCome } from '../../shared/not-built-yet/still-to-come';

/** The festival's tickets: claimed, then booked like any flight. */
export const festivalRoutes: Routes = [
  ...stillToCome(
    {
      'benefit/promo-schedule': 'Promo',
      'benefit/promo-book': 'Promo',
      'benefit/promo-payment': 'Promo',
      'benefit/promo-indomaret': 'Promo',
    },
    AuthenticationB2cGuard,
  ),
  ...stillToCome({ promobnv: 'Promo' }, AuthenticationItinGuard),
  ...stillToCome({
    'benefit/promo-freeOne': 'Promo',
    'benefit/schedule-bvn': 'Schedule',
    'benefit/contact-bvn': 'Schedule',
    'benefit/mmb-bvn': '',
    'benefit/payment-bvn': '',
  }),
];
