import type { Feature } from '../core/routing/feature-routes';

/** Says for each address which feature's routes to fetch. Those declare the pages, their guards and roads. */
export const features: readonly Feature[] = [
  {
    load: async () => (await import('../auth/auth.routes')).authRoutes,
    members: ['account/change-password'],
    public: ['login', 'register/**', 'forget-password/**'],
    outside: ['register/**', 'activation', 'reset-password/**'],
  },
  {
    load: async () => (await import('../profile/profile.routes')).profileRoutes,
    members: ['account/profile'],
  },
  {
    load: async () => (await import('../booking/search/search.routes')).searchRoutes,
    members: ['book'],
    public: ['bookcustomer'],
  },
  {
    load: async () => (await import('../booking/schedule/schedule.routes')).scheduleRoutes,
    members: ['book/schedule', 'book/schedule-duo'],
    outside: ['public/schedulecustomer'],
  },
  {
    load: async () => (await import('../booking/summary/summary.routes')).summaryRoutes,
    members: ['book/trip-summary'],
    outside: ['public/trip-summary'],
  },
  {
    load: async () => (await import('../booking/passengers/passengers.routes')).passengersRoutes,
    members: ['book/contact'],
    outside: ['public/contactcustomer'],
  },
  {
    load: async () => (await import('../addons/addons.routes')).addonsRoutes,
    members: ['book/mmb', 'flight/manage/**'],
    outside: ['public/mmbcustomer', 'public/mmbretail'],
  },
  {
    load: async () => (await import('../payment/payment.routes')).paymentRoutes,
    members: ['book/payment'],
    outside: ['public/paymentcustomer', 'itinerary-retail/payment', 'itinerary/payment-instruction/**'],
  },
  {
    load: async () => (await import('../itinerary/itinerary.routes')).itineraryRoutes,
    members: ['activity/**', 'flight'],
    public: ['mybookingcustomertab/**'],
    outside: [
      'flight/itinerary',
      'itinerary/flight-detail/**',
      'itinerary/payment-detail',
      'itinerary/payment-record',
      'itinerary-retail',
      'public/mybookingcustomer',
      'public/payment',
      'public-itinerary',
      'public-itinerary/estatement',
      'public-itinerary/payment',
      'qrcode',
    ],
  },
  {
    load: async () => (await import('../reschedule/reschedule.routes')).rescheduleRoutes,
    outside: [
      'reschedule',
      'itinerary/upgrade-crestline-member',
      'public-itinerary/crestline',
      'public-itinerary/upgradeCrestline',
    ],
  },
  {
    load: async () => (await import('../check-in/check-in.routes')).checkInRoutes,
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
    load: async () => (await import('../tracking/tracking.routes')).trackingRoutes,
    outside: ['tracking/**', 'public-itinerary/trackingbag'],
  },
  {
    load: async () => (await import('../loyalty/loyalty.routes')).loyaltyRoutes,
    members: ['account/claim-mileage/**', 'account/transaction-history', 'account/trail-miles-redeem'],
  },
  {
    load: async () => (await import('../account/account.routes')).accountRoutes,
    members: ['account', 'account/settings/**', 'settings', 'about'],
    outside: ['contact-us'],
  },
  {
    load: async () => (await import('../inbox/inbox.routes')).inboxRoutes,
    members: ['inbox'],
    public: ['inbox'],
    outside: ['inbox/**'],
  },
  {
    load: async () => (await import('../home/home.routes')).homeRoutes,
    members: ['home'],
    public: ['homecustomer'],
    outside: ['public/dine-shop', 'my-scan'],
  },
  {
    load: async () => (await import('../quick-book/quick-book.routes')).quickBookRoutes,
    members: ['homequickbook'],
    public: ['homequickbook'],
    outside: ['quicbook/bestprice', 'quickbook/payment'],
  },
  {
    load: async () => (await import('../promo/promo.routes')).promoRoutes,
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
    load: async () => (await import('../health/health.routes')).healthRoutes,
    outside: ['public/rapidtest/**'],
  },
  {
    load: async () => (await import('../sport/sport.routes')).sportRoutes,
    outside: ['valesport/**'],
  },
  {
    load: async () => (await import('../hotel/hotel.routes')).hotelRoutes,
    outside: ['hotel/**'],
  },
  {
    load: async () => (await import('../cargo/cargo.routes')).cargoRoutes,
    outside: ['cargo/**'],
  },
];
