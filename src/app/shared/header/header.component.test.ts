import { HttpErrorResponse, provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { of, throwError } from 'rxjs';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { HeaderComponent } from './header.component';
import { passengerCounts } from './passenger-counts';
import { PRICE_DETAIL, type PriceDetailSource } from './price-detail-source';
import { PriceDetail } from './price-detail.service';

describe('passengerCounts', () => {
  const search = { Adult: 1, Child: 2, Infant: 1 };
  const card = { adtCount: 2, chdCount: 1, infCount: 2 };
  const hold = { PaxAdult: 1, PaxChild: 2, PaxInfant: 1 };

  // Precedence is what the rows prove. In the first, the search wins and words one infant as "1
  // Infant(s)", where the hold alone gives "1 Infant". In the fourth, a search with zero adults
  // still hides the card's counts, so all texts are empty.
  it.each([
    [{ requestBooking: search, holdBookingRequest: hold }, '1 Adult', '2 Children', '1 Infant(s)'],
    [{ holdBookingRequest: hold }, '1 Adult', '2 Children', '1 Infant'],
    [{ dataForCc: card, holdBookingRequest: hold }, '2 Adult(s)', '1 Child', '2 Infant(s)'],
    [{ requestBooking: { Adult: 0 }, dataForCc: card }, '', '', ''],
    [{}, '', '', ''],
  ])('reads the first hand-over of %o', (storage, adults, children, infants) => {
    expect(passengerCounts(storage)).toEqual({ adults, children, infants });
  });
});

describe('HeaderComponent', () => {
  const overlays = { cover: vi.fn(), sheet: vi.fn(), toast: vi.fn() };
  const uncover = vi.fn();

  // The class serves as the injection token, since the service asks the injector for whatever
  // class the source names. The shared instance below is provided for it, so that tests can
  // inspect its calls.
  class Client {
    getBookingFromState = vi.fn(() =>
      of({ bookingInfo: { booking: { journeys: ['J'], passengers: ['P'], bookingSum: { balanceDue: 5 } } } }),
    );
    getstationdetailfromstate = vi.fn(() => of([{ journeyStationDetail: ['S'] }]));
  }
  class Sheet {
    readonly journeysItem = [];
  }
  const client = new Client();

  function header(inputs: Record<string, unknown>): HTMLElement {
    const fixture = TestBed.createComponent(HeaderComponent);
    // The caller's inputs are spread last and so override the defaults. Strings such as 'true' and
    // 'false' pass through the booleanAttribute transform, as they do when written as plain
    // attributes.
    for (const [name, value] of Object.entries({ isShowFlightCost: true, isShowPrice: 'true', ...inputs }))
      fixture.componentRef.setInput(name, value);
    fixture.detectChanges();
    return fixture.nativeElement;
  }

  beforeEach(() => {
    vi.clearAllMocks();
    // The service calls what cover returns in order to remove the cover, so this must be a
    // function.
    overlays.cover.mockReturnValue(uncover);
    const source = { client: Client, sheet: Sheet } as unknown as PriceDetailSource;
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideTranslateService(),
        { provide: Overlays, useValue: overlays },
        { provide: Client, useValue: client },
        { provide: PRICE_DETAIL, useValue: async () => source },
      ],
    });
  });

  it('waits for the amount, then shows it with the opener that the host asks for', () => {
    const waiting = header({ totalPrice: undefined, isShowIconCaretDown: 'false' });
    expect(waiting.querySelector('.spinner')).toBeTruthy();
    expect(waiting.querySelector('app-price')).toBeNull();
    expect(waiting.querySelector('.cost button')).toBeNull();

    const ready = header({ totalPrice: 1_957_500.5, isShowIconCaretDown: 'true' });
    expect(ready.querySelector('app-price')?.textContent).toMatch(/IDR\s*1,957,500.5/);
    expect(ready.querySelector('.cost button')).toBeTruthy();
    // Zero is a known amount and must be shown; just a missing one counts as waiting.
    expect(header({ totalPrice: 0 }).querySelector('app-price')?.textContent).toMatch(/IDR\s*0/);
  });

  it('opens the prices of the booking that is being paid', async () => {
    // The details lie one level down, under paymentStorage. The signature found there goes before
    // the one of the session's credentials, hence 'own' in the client's call.
    const paymentStorage = { dataSsr: { Signature: 'own' }, trailMilesSummary: 'miles' };
    TestBed.inject(PageStateService).storage = { paymentStorage };
    header({ totalPrice: 5, isShowIconCaretDown: true }).querySelector<HTMLElement>('.cost button')!.click();
    await vi.waitFor(() => expect(overlays.sheet).toHaveBeenCalled());
    expect(client.getBookingFromState).toHaveBeenCalledWith('own');
    // The first argument is left out of the comparison. The inputs may hold more than is listed,
    // such as the passengers and the whole booking.
    expect(overlays.sheet.mock.lastCall?.slice(1)).toMatchObject([
      Sheet,
      {
        journeysItem: ['J'],
        journeyStationDetailItem: ['S'],
        bookingSum: { balanceDue: 5 },
        mileageSum: 'miles',
      },
      { backdropDismiss: false },
    ]);
    expect(uncover).toHaveBeenCalled();
  });

  it('opens nothing over the next page when its own has gone', async () => {
    const fixture = TestBed.createComponent(HeaderComponent);
    // Taken from the component's own injector, because every header provides its own instance of
    // the service.
    const opening = fixture.debugElement.injector.get(PriceDetail).open();
    fixture.destroy();
    // Destroying the header runs the callback that the service registered before its first await,
    // so the cover goes at once, while loading is still under way.
    expect(uncover).toHaveBeenCalled();
    await opening;
    expect(overlays.sheet).not.toHaveBeenCalled();
    expect(overlays.toast).not.toHaveBeenCalled();
  });

  // A 500 gives one toast. A 401 gives none, because the service's report is silent for it.
  it.each([
    [500, 1],
    [401, 0],
  ])('takes the cover away and opens nothing when the stations fail with %i', async (status, toasts) => {
    // Applies to a single call, so the booking still loads first and the failure comes from the
    // second request.
    client.getstationdetailfromstate.mockReturnValueOnce(throwError(() => new HttpErrorResponse({ status })));
    header({ totalPrice: 5, isShowIconCaretDown: true }).querySelector<HTMLElement>('.cost button')!.click();
    await vi.waitFor(() => expect(uncover).toHaveBeenCalled());
    expect(overlays.toast).toHaveBeenCalledTimes(toasts);
    expect(overlays.sheet).not.toHaveBeenCalled();
  });
});
