/** Addresses that code navigates to or builds routes from. Where one begins with "/", it is absolute. */
export const RoutePaths = {
  TAB_PUBLIC_PATH: 'public',
  TAB_MEMBER_PATH: 'members',
  HOME_PUBLIC_PATH: '/public/bookcustomer',
  HOME_MEMBER_PATH: '/members/book',
  LOGIN_PATH: '/public/login',
  WELCOME_PATH: '/welcome',
  ACCOUNT_PATH: '/members/account',

  PAYMENT_PUBLIC_PATH: '/public/payment',
  PAYMENT_MEMBER_PATH: '/members/book/payment',

  // The add-ons hubs of a booking.
  PUBLIC_MMB: 'public/mmbcustomer',
  MEMBERS_MMB: 'members/book/mmb',
} as const;
