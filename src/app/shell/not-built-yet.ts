/*
 * Turns tables of addresses and titles into lazy routes that show one shared placeholder
 * component. The addresses under `members` and `public` are written without that first segment,
 * those under `outside` in full. Guards are given once per table, behind the titles, and hold for
 * each address in it, so moving an address to another table also changes who may open it. The
 * three redirects at the end match the bare address alone: `/cargo` leads to
 * `/cargo/insurance-cargo`, while `/cargo/payment` keeps its own route. The More menu relies on
 * several of these addresses, among them `/my-scan`, `/public/dine-shop` and
 * `/members/checkinhome`.
 */
import type { CanActivateFn, Route, Routes } from '@angular/router';
import type { FeatureRoutes } from '../core/routing/feature-routes';
import {
  AuthenticationB2cGuard,
  AuthenticationCommonGuard,
  AuthenticationItinGuard,
} from '../core/session/guards';
import { withTexts } from '../core/texts/with-texts';
import { needsHandover } from '../core/page-state/needs-handover';
import { ANY_HANDOVER } from '../core/page-state/handover';
import { RoutePaths } from '../core/constants/route-paths';

/**
 * Addresses whose screens are still to come. Each shows an honest page in their place, behind the guards and
 * under the title that the screen will have. Who builds a screen moves its line to the feature's own routes.
 */
export const notBuiltYet: FeatureRoutes = {
  members: [
    // Until the account page is there, this is where members sign out.
    { ...page('account', 'page.account.label.title'), data: { signsOut: true } },
    ...pages({
      home: 'Home',
      homequickbook: 'Home',
      inbox: 'page.inbox.label.title',
      checkinhome: 'Checkin',
      claimvaletreat: 'ClaimValeTreat',
      'flight-credit': 'Flight Credits',
      settings: 'Settings',
      about: 'About',

      'book/contact': '',
      'book/mmb': '',
      'book/payment': '',
      'book/trip-summary': 'Trip Summary',

      activity: 'page.activity.label.title',
      'activity/history': 'page.activity.history.label.title',
      'activity/history/passengers': 'page.activity.history.label.detail.title.pass',
      'activity/history/flights': 'page.activity.history.label.detail.title.conn',
      'activity/history/ratingMember': 'page.activity.history.label.detail.title.pass',

      'account/profile': '',
      'account/settings': 'page.settings.label.title',
      'account/settings/lang': 'page.language.label.title',
      'account/settings/currency': 'page.currency.label.title',
      'account/settings/privacy': 'page.privacy.label.title',
      'account/settings/push-notif': 'page.pushnotif.label.title',
      'account/settings/tnc': 'page.tnc.label.title',
      'account/claim-mileage': 'page.settings.label.title',
      'account/claim-mileage/choose-flight': 'page.choose-flight.label.title',
      'account/claim-mileage/claim-process': 'page.claim-process.label.title',
      'account/transaction-history': 'page.settings.label.title',
      'account/trail-miles-redeem': 'page.settings.label.title',

      flight: 'page.flight.upcoming.label.title',
      'flight/manage': 'page.flight.upcoming.action.manage',
      'flight/manage/baggage': '',
      'flight/manage/baglist': '',
      'flight/manage/insurance': '',
      'flight/manage/seat': '',
      'flight/manage/seatpassenger': '',
      'flight/manage/seatdesignator': '',
      'flight/manage/meals': '',
      'flight/manage/mealspassenger': '',
      'flight/manage/meallist': '',
      'flight/manage/checkpayment': '',
    }),
  ],

  public: [
    ...pages({
      homecustomer: 'Home',
      homequickbook: 'Home',
      inbox: 'Inbox',
      mybookingcustomertab: 'Book',
      'mybookingcustomertab/past': 'Book',
      'checkin-customer': 'Checkin',
      'flight-credit': 'Flight Credits',
    }),
  ],

  outside: [
    ...pages(
      {
        'public/contactcustomer': 'Contact',
        'public/mmbcustomer': 'Manage My Booking',
        'public/paymentcustomer': 'Payment',
        'public/trip-summary': 'Trip Summary',
      },
      needsHandover(ANY_HANDOVER, RoutePaths.HOME_PUBLIC_PATH),
    ),
    ...pages(
      {
        'public/mybookingcustomer': 'Book',
        'tracking/main': 'Tracking',
        'tracking/activity': 'Activity Tracking',
        'benefit/promo-schedule': 'Promo',
        'benefit/promo-book': 'Promo',
        'benefit/promo-payment': 'Promo',
        'benefit/promo-indomaret': 'Promo',
      },
      AuthenticationB2cGuard,
    ),
    ...pages(
      {
        'public-itinerary': 'Public Itinerary',
        'itinerary-retail': 'Public Itinerary',
        'public/payment': 'Book',
        'public/rapidtest': 'RapidTest',
        'public/rapidtest/manage': 'Rapid Test',
        'quicbook/bestprice': 'Book',
        'quickbook/payment': 'Payment',
        promobnv: 'Promo',
      },
      AuthenticationItinGuard,
    ),
    ...pages(
      {
        'hotel/booking-hotel': 'Booking Hotel',
        'hotel/booking-hotel/list': 'Hotel List',
        'hotel/booking-hotel/detail': 'Hotel Detail',
        'hotel/booking-hotel/chooseroom': 'Choose Room',
        'hotel/booking-hotel/chooseroom/detail': 'Detail Room',
        'hotel/booking-hotel/contact': 'Contact',
        'hotel/booking-hotel/review': 'Review',
        'hotel/booking-hotel/payment': 'Payment',
        'hotel/booking-hotel/preview': 'Preview',
        'hotel/booking-hotel/itinhotel': 'Booking Detail',
        'hotel/public-itin-hotel': 'Itinerary',
      },
      AuthenticationCommonGuard,
    ),
    ...pages({
      'contact-us': 'page.contactus.label.title',
      'inbox/inbox-detail': 'page.inbox.label.title',
      'public/dine-shop': 'Dine And Shop',
      reschedule: 'Reschedule',
      qrcode: 'Itin Qrcode',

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

      'public-itinerary/payment': 'Payment',
      'public-itinerary/estatement': 'E-Statement',
      'public-itinerary/crestline': 'Crestline',
      'public-itinerary/upgradeCrestline': 'Crestline',
      'public-itinerary/trackingbag': 'Tracking Baggage',
      'itinerary-retail/payment': 'Public Itinerary',
      'public/mmbretail': 'Manage My Booking',
      'public/rapidtest/payment': 'Rapid Test',
      'flight/itinerary': 'Itinerary',
      'itinerary/flight-detail': 'FlightDetail',
      'itinerary/flight-detail/passenger-detail': 'PassengerDetail',
      'itinerary/payment-record': 'Payment Record',
      'itinerary/payment-detail': 'Payment Detail',
      'itinerary/payment-instruction': 'PaymentInstruction',
      'itinerary/payment-instruction/payment-instruction-detail': 'Payment Detail',
      'itinerary/upgrade-crestline-member': 'Payment Record',

      'my-scan': 'MyScan',
      'my-scan/claimvaletreat': 'ClaimValeTreat',
      mypromo: 'My Promo',
      'public/mypromo': 'Welcome',
      'public/mypromo/:promokey': 'Welcome',
      'public/voucher': '',
      'public/voucher/detail': '',
      'public/voucher/history': '',
      'benefit/promo-freeOne': 'Promo',
      'benefit/schedule-bvn': 'Schedule',
      'benefit/contact-bvn': 'Schedule',
      'benefit/mmb-bvn': '',
      'benefit/payment-bvn': '',

      'cargo/insurance-cargo': 'Cargo Insurance',
      'cargo/payment': 'Cargo Payment',
      'cargo/payment/complete': 'Cargo Payment',

      valesport: '',
      'valesport/register': '',
      'valesport/payment': '',
      'valesport/payment/payment-summary': '',
      'valesport/feed': '',
      'valesport/account': '',
    }),
    { path: 'hotel', pathMatch: 'full', redirectTo: '/hotel/booking-hotel' },
    { path: 'cargo', pathMatch: 'full', redirectTo: '/cargo/insurance-cargo' },
    { path: 'tracking', pathMatch: 'full', redirectTo: '/tracking/main' },
  ],
};

/** Addresses with the titles of their pages, as a text or its key. */
function pages(titles: Record<string, string>, ...canActivate: CanActivateFn[]): Routes {
  // Makes one route per entry, in the order of the table, and adds the guards to what `page`
  // returns. `pages({ qrcode: 'Itin Qrcode' })` gives a single route with the path 'qrcode', that
  // title and an empty list of guards, which the router treats as open to everybody. With
  // `AuthenticationB2cGuard` as second argument, the same list holds that guard for each route of
  // the call. The list is one array shared by those routes, so changing it on one of them would
  // change it for the others. As the addresses are keys of an object, repeating one within a table
  // cannot yield two routes: the object keeps a single entry for it.
  return Object.entries(titles).map(([path, title]) => ({ ...page(path, title), canActivate }));
}

/**
 * Returns a new object at each call, so an address can get extras of its own without touching the
 * others. The member's `account` route does so: it spreads the result and adds `data`. That route
 * is built directly and not through `pages`, so it carries no `canActivate` here; an address that
 * needs a guard has to go through `pages` or name the guard beside the spread. The path is passed
 * on as it stands, so a parameter works too: 'public/mypromo/:promokey' matches
 * `/public/mypromo/abc` and hands 'abc' to the route as `promokey`.
 */
function page(path: string, title: string): Route {
  // An empty title in a table means that the screen has none of its own, and it becomes undefined
  // for the sake of `PageTitles`. The `??` there passes over undefined and keeps the title of the
  // page before, as for 'public/voucher'. An empty string would not be passed over: it would
  // replace the remembered title, and a later change of language would then have nothing to
  // translate. The import sits inside a function, so the placeholder is fetched when the first of
  // these addresses opens, and the later ones reuse the loaded module.
  return {
    path,
    title: title || undefined,
    loadComponent: withTexts(() =>
      import('./placeholders/not-built-yet.component').then((page) => page.NotBuiltYetComponent),
    ),
  };
}
