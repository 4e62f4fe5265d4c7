/** Addresses of the sports community. Apart from `RoutePaths`, to stay out of the first load. */
export const SportPaths = {
  VALESPORT_PATH: 'valesport',
  VALESPORT_REGISTER_PATH: 'valesport/register',
  VALESPORT_FEED_PATH: 'valesport/feed',
  VALESPORT_ACCOUNT_PATH: 'valesport/account',
  VALESPORT_PAYMENT_PATH: 'valesport/payment',
  VALESPORT_PAYMENT_SUMMARY_PATH: 'valesport/payment/payment-summary',
} as const;
