/*
 * Opens a list of addresses as a new visitor, a guest or a member, and checks which address and
 * title each one ends up with. It uses the app's own providers, so guards, redirects and titles
 * work together as they do for a traveller. Who the visitor is comes from localStorage, and what
 * earlier booking steps have left comes from the page state. Both must be in place before the
 * router navigates. The last test changes the language while a page is open.
 */
import { TestBed } from '@angular/core/testing';
import { Title } from '@angular/platform-browser';
import { Router } from '@angular/router';
import { getNow } from '../core/dates/calendar';
import { PageStateService } from '../core/page-state/page-state.service';
import { I18nService } from '../core/texts/i18n.service';
import { AppComponent } from './app.component';
import { shellProviders } from './providers';

/**
 * For a 'new' visitor nothing is stored, so those cases need a localStorage that is empty at the
 * start.
 */
type Visitor = 'new' | 'guest' | 'member';

// The first visit to a page loads it, as in the app.
describe('The address book', () => {
  // Where an address leads doesn't depend on what the page there asks the back end.
  beforeEach(() => vi.stubGlobal('fetch', () => new Promise(() => {})));
  // Gives the real fetch back, or requests in later tests would never be answered.
  afterEach(() => vi.unstubAllGlobals());

  async function open(
    address: string,
    visitor: Visitor,
    hands?: object,
  ): Promise<{ url: string; title: string }> {
    // Guests and members have been here before, so '/' leads them towards the members' home
    // instead of the welcome page.
    if (visitor !== 'new') localStorage.setItem('firstLoad', 'true');
    if (visitor === 'guest') {
      localStorage.setItem('credentialsB2C', '{"access_token":"guest"}');
      // Dated at the present, so that the results don't depend on the day on which the tests run.
      localStorage.setItem('lastB2CLogin', getNow());
    }
    if (visitor === 'member') localStorage.setItem('credentials', '{"access_token":"member"}');
    TestBed.configureTestingModule({ providers: shellProviders });
    TestBed.createComponent(AppComponent);
    // Must come before the navigation: '/public/schedulecustomer' opens with a `requestBooking`
    // here, and leads to the guests' home without one.
    TestBed.inject(PageStateService).storage = hands;
    const router = TestBed.inject(Router);
    // The router settles this promise only after it has followed the redirects, so the address and
    // title below are those of the last page.
    await router.navigateByUrl(address);
    return { url: router.url, title: TestBed.inject(Title).getTitle() };
  }

  // Where a guest lands who asks for a members' page. The wanted address follows in encoded form:
  // '/members/book' becomes '%2Fmembers%2Fbook'.
  const asked = '/public/bookcustomer?redirect=';

  // Opens the trip summary only together with `;extras=true`. The same data without that parameter
  // lead back to the guests' home, and the cases below check both.
  const ofExtras = { bookedTrip: { record: { bookingInfo: { booking: { journeys: [] } } } } };

  it.each<{
    address: string;
    visitor: Visitor;
    url?: string;
    title?: string;
    hands?: object;
  }>([
    { address: '/', visitor: 'new', url: '/welcome', title: 'Welcome' },
    { address: '/', visitor: 'guest', url: asked + '%2Fmembers%2Fbook', title: 'Book' },
    { address: '/', visitor: 'member', url: '/members/book', title: 'Upcoming Flight' },
    // Addresses without a page lead to the home of their shell.
    { address: '/public', visitor: 'guest', url: '/public/bookcustomer' },
    { address: '/members', visitor: 'member', url: '/members/book' },
    { address: '/benefit', visitor: 'member', url: '/members/book' },
    { address: '/quicbook', visitor: 'member', url: '/members/book' },
    { address: '/members/flight/manage/payment', visitor: 'member', url: '/members/book' },
    // Members' pages are only for members, and public ones only for guests.
    { address: '/members/account', visitor: 'guest', url: asked + '%2Fmembers%2Faccount' },
    { address: '/members/account', visitor: 'member', title: 'My Account' },
    { address: '/public/flight-credit', visitor: 'guest', title: 'Flight Credits' },
    { address: '/public/flight-credit', visitor: 'member', url: '/members/book' },
    // Steps of a booking open only after the one before, and outside the shell of the same name.
    { address: '/public/schedulecustomer', visitor: 'guest', url: '/public/bookcustomer' },
    {
      address: '/public/schedulecustomer',
      visitor: 'guest',
      title: 'Schedule',
      hands: { requestBooking: {} },
    },
    {
      address: '/public/trip-summary',
      visitor: 'guest',
      title: 'Trip Summary',
      hands: { selectedFlight: [] },
    },
    { address: '/public/trip-summary;extras=true', visitor: 'guest', title: 'Trip Summary', hands: ofExtras },
    { address: '/public/trip-summary', visitor: 'guest', url: '/public/bookcustomer', hands: ofExtras },
    { address: '/public/trip-summary?pnr=ABC123', visitor: 'guest', url: '/public-itinerary?pnr=ABC123' },
    // Pages that members and guests share, or that are open to everybody.
    { address: '/hotel/booking-hotel', visitor: 'guest', title: 'Booking Hotel' },
    { address: '/hotel/booking-hotel', visitor: 'new', url: '/welcome?redirect=%2Fhotel%2Fbooking-hotel' },
    { address: '/cargo?from=mail', visitor: 'new', url: '/cargo/insurance-cargo', title: 'Cargo Insurance' },
    { address: '/public/mypromo/SUMMER', visitor: 'new' },
    { address: '/check-in/check-pax/check-in-process', visitor: 'member', url: '/members/checkinhome' },
    { address: '/public/checkin/check-pax', visitor: 'guest', url: '/public/checkin-customer' },
    { address: '/public/checkin/dangerous-goods', visitor: 'new', title: 'DangerousGoods' },
    { address: '/valesport/payment/payment-summary', visitor: 'new' },
  ])('$address for a $visitor', async ({ address, visitor, hands, ...expected }) => {
    // A case without a `url` expects to stay at its own address, since `expected` then has nothing
    // to replace it with. A title is compared only if the case names one: '/public/mypromo/SUMMER'
    // just checks that nobody is sent away.
    expect(await open(address, visitor, hands)).toMatchObject({ url: address, ...expected });
  });

  // No navigation follows the switch, so the open page's title has to be translated anew. It may
  // take a moment, hence the waiting.
  it('shows the title in the language that the traveller switches to', async () => {
    await open('/members/account', 'member');
    TestBed.inject(I18nService).language = 'id-ID';
    await vi.waitFor(() => expect(TestBed.inject(Title).getTitle()).toBe('Akun Saya'));
  });
});
