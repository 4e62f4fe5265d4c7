/*
 * Pairs addresses with dynamic imports, so that a feature's code needs to be fetched only when one
 * of its addresses is wanted. An entry lists its addresses by place, and a place that it leaves
 * out has none. The imported module exports `routes` with the same places, and both sides have to
 * change together: the test beside this table fails when a page is claimed by no feature or by
 * two, and when an address has no page.
 */
import type { Feature } from '../core/routing/feature-routes';

/** Says for each address which feature's routes to fetch. Those declare the pages, their guards and roads. */
export const features: readonly Feature[] = [
  {
    load: () => import('../auth/auth.routes'),
    members: ['account/change-password'],
    public: ['login', 'register/**', 'forget-password/**'],
    outside: ['register/**', 'activation', 'reset-password/**'],
  },
  {
    load: () => import('../profile/profile.routes'),
    members: ['account/profile'],
  },
  {
    load: () => import('../booking/search/search.routes'),
    members: ['book'],
    public: ['bookcustomer'],
  },
  {
    // Addresses in `outside` are written in full, as the guest's flights open at
    // `/public/schedulecustomer`, whereas `book` in `members` stands for `/members/book`.
    load: () => import('../booking/schedule/schedule.routes'),
    members: ['book/schedule', 'book/schedule-duo'],
    outside: ['public/schedulecustomer'],
  },
  {
    load: () => import('../booking/summary/summary.routes'),
    members: ['book/trip-summary'],
    outside: ['public/trip-summary'],
  },
  {
    load: () => import('../booking/passengers/passengers.routes'),
    members: ['book/contact'],
    outside: ['public/contactcustomer'],
  },
  {
    load: () => import('../addons/addons.routes'),
    members: ['book/mmb', 'flight/manage/**'],
    outside: ['public/mmbcustomer', 'public/mmbretail'],
  },
  {
    load: () => import('../payment/payment.routes'),
    members: ['book/payment'],
    outside: [
      'public/paymentcustomer',
      'public-itinerary/payment',
      'itinerary-retail/payment',
      'itinerary/payment-instruction/**',
    ],
  },
  {
    load: () => import('../itinerary/itinerary.routes'),
    public: ['mybookingcustomertab/**'],
    outside: [
      'flight/itinerary',
      'itinerary-retail',
      'public/mybookingcustomer',
      'public/payment',
      'public-itinerary',
    ],
  },
  {
    load: () => import('../itinerary/details/details.routes'),
    outside: [
      'itinerary/flight-detail/**',
      'itinerary/payment-detail',
      'itinerary/payment-record',
      'public-itinerary/estatement',
      'qrcode',
    ],
  },
  {
    load: () => import('../itinerary/member/member.routes'),
    members: ['activity/**', 'flight'],
  },
  {
    load: () => import('../reschedule/reschedule.routes'),
    outside: [
      'reschedule',
      'itinerary/upgrade-crestline-member',
      'public-itinerary/crestline',
      'public-itinerary/upgradeCrestline',
    ],
  },
  {
    // `flight/check-in` doesn't collide with the members' `flight`, since it is listed in another
    // place.
    load: () => import('../check-in/check-in.routes'),
    members: ['checkinhome'],
    public: ['checkin-customer'],
    outside: [
      'check-in/**',
      'boarding-pass/**',
      'flight/check-in',
      'flight/boarding-pass',
      'public/checkin/**',
      'public/boarding-pass/**',
    ],
  },
  {
    load: () => import('../tracking/tracking.routes'),
    outside: ['tracking/**', 'public-itinerary/trackingbag'],
  },
  {
    load: () => import('../loyalty/loyalty.routes'),
    members: ['account/claim-mileage/**', 'account/transaction-history', 'account/trail-miles-redeem'],
  },
  {
    load: () => import('../account/account.routes'),
    members: ['account', 'account/settings/**', 'settings', 'about'],
    outside: ['contact-us'],
  },
  {
    load: () => import('../inbox/inbox.routes'),
    members: ['inbox'],
    public: ['inbox'],
    outside: ['inbox/**'],
  },
  {
    load: () => import('../home/home.routes'),
    members: ['home'],
    public: ['homecustomer'],
    outside: ['public/dine-shop', 'my-scan'],
  },
  {
    load: () => import('../quick-book/quick-book.routes'),
    members: ['homequickbook'],
    public: ['homequickbook'],
    outside: ['quicbook/bestprice', 'quickbook/payment'],
  },
  {
    // `my-scan/claimvaletreat` belongs here, although `my-scan` itself is fetched with the home
    // feature.
    load: () => import('../promo/promo.routes'),
    members: ['claimvaletreat', 'flight-credit'],
    public: ['flight-credit'],
    outside: [
      'benefit/**',
      'mypromo',
      'my-scan/claimvaletreat',
      'promobnv',
      'public/mypromo/**',
      'public/voucher/**',
    ],
  },
  {
    load: () => import('../health/health.routes'),
    outside: ['public/rapidtest/**'],
  },
  {
    load: () => import('../sport/sport.routes'),
    outside: ['valesport/**'],
  },
  {
    load: () => import('../hotel/hotel.routes'),
    outside: ['hotel/**'],
  },
  {
    load: () => import('../cargo/cargo.routes'),
    outside: ['cargo/**'],
  },
];
