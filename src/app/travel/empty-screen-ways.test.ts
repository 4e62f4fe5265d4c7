/*
 * Checks where `EmptyScreenWays` leads a traveller who wants to pay from an empty screen. One test
 * calls `follow` directly; the other clicks the real button, so that the event of the screen is
 * covered too. Navigation is replaced by a mock, and what the payment pages receive is read from
 * `PageStateService`.
 */
import { provideHttpClient } from '@angular/common/http';
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { provideTranslateService } from '@ngx-translate/core';
import type { BookingRecord } from 'contract/reservation';
import { PageTypeEnum } from '../core/constants/enums';
import { PageStateService } from '../core/page-state/page-state.service';
import { EmptyScreenComponent } from '../shared/empty/empty-screen.component';
import { EmptyScreenWays } from './empty-screen-ways';

/**
 * Connects the screen to the service as a page would: whatever `wayOut` emits goes to `follow`
 * unchanged.
 */
@Component({
  imports: [EmptyScreenComponent],
  template: '<app-comps-empty-screen isEmpty [type]="type" bc="ABC123" (wayOut)="ways.follow($event)" />',
})
class Host {
  readonly ways = inject(EmptyScreenWays);
  readonly type = PageTypeEnum.PENDING_PAYMENT;
}

/**
 * Both tests share this mock, but they expect different paths, so a call from one can't satisfy
 * the other.
 */
const navigateRoot = vi.fn();

beforeEach(() =>
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideTranslateService(),
      { provide: NavController, useValue: { navigateRoot } },
    ],
  }),
);

it('leaves the payment of a booking without flights to its itinerary', () => {
  const booking = { bookingInfo: { booking: { journeys: [] } } } as unknown as BookingRecord;
  // The booking is there but has no journeys, so the way ends at the itinerary, which gets the
  // code as `pnr`.
  TestBed.inject(EmptyScreenWays).follow({ action: 'pay', bc: 'ABC123', booking, stations: [] });
  expect(navigateRoot).toHaveBeenCalledWith(
    '/public-itinerary',
    expect.objectContaining({ queryParams: { pnr: 'ABC123' } }),
  );
});

it('hands an unpaid booking of a traveller without a card to the payment pages', () => {
  const fixture = TestBed.createComponent(Host);
  fixture.detectChanges();

  (fixture.nativeElement as HTMLElement).querySelector('ion-button')!.click();
  // The host passes only a code and no booking, hence the undefined `dataBooking` and
  // `dataSummary`. `toEqual` treats such fields like missing ones, but any further field with a
  // value would fail.
  expect(TestBed.inject(PageStateService).storage).toEqual({
    dataSsr: {
      customerNumber: '-',
      Signature: '',
      IsHxfrPromo: false,
      OrgCode: '',
      RecordLocator: 'ABC123',
      IsPackageInc: false,
      IsInsurance: false,
      IncAmount: 25000,
      ssrSegments: [],
    },
    dataBooking: undefined,
    dataSummary: undefined,
    journeyStationDetailItem: [],
    recordLocator: 'ABC123',
  });
  expect(navigateRoot).toHaveBeenCalledWith(
    '/public-itinerary/payment',
    expect.objectContaining({ replaceUrl: true }),
  );
});
