/** Addresses of the sports community. Apart from `RoutePaths`, to stay out of the first load. */
export const SportPaths = {
  VALESPORT_PATH: 'valesport',
  VALESPORT_REGISTER_PATH: 'valesport/register',
  VALESPORT_LOGIN_PATH: 'valesport/login',
  VALESPORT_FEED_PATH: 'valesport/feed',
  VALESPORT_ACCOUNT_PATH: 'valesport/account',
  VALESPORT_PAYMENT_PATH: 'valesport/payment',
  VALESPORT_PAYMENT_ATM_PATH: 'valesport/payment/atm',
  VALESPORT_PAYMENT_WALLET_PATH: 'valesport/payment/wallet',
  VALESPORT_PAYMENT_ONLINE_PATH: 'valesport/payment/op',
  VALESPORT_PAYMENT_ONLINE_TERM_PATH: 'valesport/payment/op-term',
  VALESPORT_PAYMENT_VOUCHER_PATH: 'valesport/payment/voucher',
  VALESPORT_PAYMENT_CREDIT_CARD_PATH: 'valesport/payment/cc',
  VALESPORT_PAYMENT_RETAIL_PATH: 'valesport/payment/retail',
  VALESPORT_PAYMENT_DETAIL_PATH: 'valesport/payment/detail',
  VALESPORT_PAYMENT_COMPLETE_PATH: 'valesport/payment/complete',
  VALESPORT_PAYMENT_SUMMARY_PATH: 'valesport/payment/payment-summary',
} as const;
