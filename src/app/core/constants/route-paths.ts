/** Addresses that code navigates to or builds routes from. Where one begins with "/", it is absolute. */
export const RoutePaths = {
  TAB_PUBLIC_PATH: 'public',
  TAB_MEMBER_PATH: 'members',
  HOME_PUBLIC_PATH: '/public/bookcustomer',
  HOME_MEMBER_PATH: '/members/book',
  LOGIN_PATH: '/public/login',
  WELCOME_PATH: '/welcome',
  ACCOUNT_PATH: '/members/account',

  INBOX_PUBLIC_PATH: '/public/inbox',
  INBOX_MEMBER_PATH: '/members/inbox',
  INBOX_DETAIL_PATH: '/inbox/inbox-detail',

  PAYMENT_PUBLIC_PATH: '/public/payment',
  PAYMENT_MEMBER_PATH: '/members/book/payment',

  // The add-ons hubs of a booking.
  PUBLIC_MMB: 'public/mmbcustomer',
  MEMBERS_MMB: 'members/book/mmb',

  // The sports community.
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
