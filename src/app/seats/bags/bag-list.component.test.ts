/*
 * Runs the bag step with real page state and a made-up offer, from the rendered radios to the
 * passenger's record, the published events and the handover left behind. The helper fills the page
 * state before it creates the component, which reads it while being constructed. One test saves
 * with a pick, the other without, once for each answer to the question.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { SsrItemState } from '../../core/constants/enums';
import { Overlays } from '../../core/overlays/overlays.service';
import { type AddOnUpdateEvent, PageStateService } from '../../core/page-state/page-state.service';
import { provideCore } from '../../core/provide-core';
import { BAG_LIST_HANDOVER } from './bag-handovers';
import { BagListComponent } from './bag-list.component';

/**
 * bagOptions accepts only the ticket code BAG, so another code makes an offer that must not be
 * listed.
 */
const offer = (ssrCode: string, ticketCode = 'BAG') => ({
  ssrCode,
  ssrName: ssrCode,
  available: 9,
  price: 420_000,
  paxFees: [
    { feeCode: ssrCode, bookingServiceCharges: [{ ticketCode, amount: 420_000, foreignAmount: 26 }] },
  ],
});
const booked = { ssrCode: 'XB5', state: SsrItemState.DEFAULT, totalWeight: 5, price: 150_000 };
const picked = { ssrCode: 'XB10', state: SsrItemState.NEW, totalWeight: 10, price: 290_000 };

async function open() {
  TestBed.configureTestingModule({ providers: [provideCore(), provideRouter([])] });
  // The same object serves as the segment's passenger and as the chosen one, so the tests can read
  // the saved bags from it.
  const passenger = { passenggerNumber: 0, firstName: 'Sari', lastName: 'Wijaya', bagSsrs: [booked, picked] };
  // Only XB30 and XB15 should remain, in this order: XB5 and XB10 are already the passenger's,
  // FB10 is never sold, and XB20 has the wrong ticket code.
  const availablePaxSsrList = [
    ...['XB30', 'XB5', 'XB10', 'FB10', 'XB15'].map((code) => offer(code)),
    offer('XB20', 'X'),
  ];
  const pageState = TestBed.inject(PageStateService);
  pageState.replace(BAG_LIST_HANDOVER, {
    segment: { passenggers: [passenger] },
    paxChoosen: passenger,
    xtrabag: { ssrSegments: [{ segmentSellKey: '', availablePaxSsrList }] },
  });
  const events: AddOnUpdateEvent[] = [];
  pageState.onDataChange$.subscribe((event) => events.push(event));
  const page = TestBed.createComponent(BagListComponent);
  await page.whenStable();
  const element = page.nativeElement as HTMLElement;
  const confirm = async () => {
    element.querySelector<HTMLElement>('ion-footer ion-button')!.click();
    // The save goes on after the click in promise callbacks, which run before this timer fires.
    await new Promise((resolve) => setTimeout(resolve));
  };
  return { element, passenger, events, confirm, pageState };
}

describe('The bag list', () => {
  it('offers what the passenger lacks, and puts the pick in place of an earlier one', async () => {
    const { element, passenger, events, confirm, pageState } = await open();
    expect([...element.querySelectorAll('ion-radio > b')].map((name) => name.textContent)).toEqual([
      'XB30',
      'XB15',
    ]);

    element
      .querySelector('ion-radio-group')!
      .dispatchEvent(new CustomEvent('ionChange', { detail: { value: 'XB15' } }));
    await confirm();
    expect(passenger.bagSsrs).toEqual([
      booked,
      { ...picked, ssrCode: 'XB15', totalWeight: 15, price: 420_000 },
    ]);
    expect(events).toMatchObject([{ status: 'baggage', state: 'add' }]);
    // The step has replaced its own handover by the smaller one. The key requestBooking is there
    // even though its value is undefined.
    expect(Object.keys(pageState.peek(BAG_LIST_HANDOVER))).toEqual(['segment', 'requestBooking']);
  });

  it.each([
    ['cancel', [booked, picked], []],
    ['confirm', [booked], [{ state: 'delete' }]],
  ])('without a pick asks, and heeds "%s"', async (answer, bags, told) => {
    const { passenger, events, confirm } = await open();
    // Comes after open, because the test module can't be configured once something has been
    // injected from it.
    vi.spyOn(TestBed.inject(Overlays), 'alert').mockResolvedValue(answer);
    await confirm();
    expect(passenger.bagSsrs).toEqual(bags);
    expect(events).toMatchObject(told);
  });
});
