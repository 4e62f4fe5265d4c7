/*
 * Creates the two forwarding components by hand against a simulated airline, and follows where the
 * router ends up. The retail cases navigate first, because the component reads its code from the
 * query as soon as it is constructed. Delayed answers let the redirect overtake the look-up that
 * runs beside it.
 */
import { TestBed } from '@angular/core/testing';
import { type Params, Router } from '@angular/router';
import { useAirline } from '../../../testing/airline';
import { signIn } from '../../../testing/payment-step';
import { watchToasts } from '../../../testing/toasts';
import { arrivesAt } from '../../../testing/visitor';
import { Analytics } from '../../core/analytics/analytics.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { BookingArrival } from './booking-arrival';
import { ItineraryComponent, ItineraryRetailComponent } from './forwarders';

const airline = useAirline();
const direct = () => airline().demo.booking('direct').code;
const pageState = () => TestBed.inject(PageStateService);
const openRetail = (queryParams: Params) =>
  TestBed.inject(Router).navigate(['/itinerary-retail'], { queryParams });

describe('The older addresses', () => {
  beforeEach(() => signIn('guest'));

  // Without a stored choice there is no code, so the address is expected without a query.
  it.each([
    [{ recordLocator: 'abc123', prev: 'history' }, '/public-itinerary?pnr=abc123'],
    [null, '/public-itinerary'],
  ])('pass on what a member’s list has left: %j', async (storage, target) => {
    pageState().storage = storage;
    TestBed.createComponent(ItineraryComponent);
    await arrivesAt(target);
    // The same object, not an equal one: the forwarder peeks at the storage and leaves it for the
    // itinerary.
    expect(pageState().storage).toBe(storage);
  });

  it('refuse an unknown retail code in the itinerary’s words', async () => {
    const said = watchToasts();
    await openRetail({ pnr: 'NOPE12' });
    TestBed.createComponent(ItineraryRetailComponent);
    await vi.waitFor(() => expect(said()).toEqual(['err.itinerary.not_found']));
  });

  it('pass on the retail code alone, and report the booking after their page has gone', async () => {
    const track = vi.spyOn(TestBed.inject(Analytics), 'track');
    // Holds back one answer of the look-up, so that the page is destroyed before the booking can
    // be reported. The tracking call expected at the end then proves that the look-up outlives its
    // page.
    airline().faults.add({ path: 'IsCorporateTicket', delay: 100 });
    await openRetail({ pnr: direct(), lastname: 'Santoso', promo: 'Indomart' });
    const fixture = TestBed.createComponent(ItineraryRetailComponent);
    await arrivesAt(`/public-itinerary?pnr=${direct()}`);
    fixture.destroy();
    await vi.waitFor(() => expect(track).toHaveBeenCalledOnce());
  });

  it('leave it to the itinerary to open a hotel’s page, which takes a second way there for a failure', async () => {
    const report = vi.spyOn(TestBed.inject(BookingArrival), 'report');
    airline().faults.add({ path: 'IsCorporateTicket', delay: 100 });
    const { code } = airline().demo.booking('hotel');
    await openRetail({ pnr: code });
    TestBed.createComponent(ItineraryRetailComponent);
    await arrivesAt(`/public-itinerary?pnr=${code}`);
    // Watched only from here on, so that the redirect itself doesn't count. Once the report has
    // been called, a further navigation would be a second way to the hotel's page.
    const navigations = vi.spyOn(TestBed.inject(Router), 'navigateByUrl');
    await vi.waitFor(() => expect(report).toHaveBeenCalledOnce());
    expect(navigations).not.toHaveBeenCalled();
  });
});
