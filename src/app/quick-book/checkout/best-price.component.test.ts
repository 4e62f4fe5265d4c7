/*
 * Takes a guest from the offer's card through the travellers' sheet to the payment page, once for
 * each of two classes. The trip goes in through the page state as QUICKBOOK_HANDOVER, and the
 * finished booking is read from there as FLIGHT_PURCHASE. Time is fixed, so the flight of 20 March
 * 2027 stays in the future.
 */
import { TestBed } from '@angular/core/testing';
import { useAirline } from '../../../testing/airline';
import { arrivesAt, provideAnyPage, startSession } from '../../../testing/visitor';
import { wordsOf } from '../../../testing/words';
import { TypeCabin } from '../../core/constants/type-cabin';
import { clock } from '../../core/dates/clock';
import { showFigure } from '../../core/money/figure.pipe';
import { PageStateService } from '../../core/page-state/page-state.service';
import { provideCore } from '../../core/provide-core';
import { I18nService } from '../../core/texts/i18n.service';
import { FLIGHT_PURCHASE } from '../../payment/purchase/hold-request';
import { QUICKBOOK_HANDOVER } from '../selection';
import { PublicBestPriceQuickbookComponent } from './best-price.component';
import { BestPriceStore } from './best-price.store';
import { sampleSelection } from './gallery/sample-selection';
import { fillIn } from './sample-party';

const now = '2027-03-01T12:00:00Z';
useAirline({ now });
// The app's clock gets the same time as the test airline, so that both agree on what is past.
beforeEach(() => clock.set(now));
afterEach(() => clock.reset());

/** Taps a control as soon as it's there and ready. */
function tap(selector: string, text = ''): Promise<void> {
  // waitFor repeats the function until it no longer throws. While no enabled control has the text,
  // find gives undefined, and the click on it throws, which leads to the next try.
  return vi.waitFor(() => {
    const controls = [...document.querySelectorAll<HTMLButtonElement>(selector)];
    controls.find((control) => !control.disabled && wordsOf(control).includes(text))!.click();
  });
}

it.each(['NR', 'CE'] as const)(
  'leads from the card through the sheet to the payment of class %s',
  async (cabin) => {
    TestBed.configureTestingModule({ providers: [provideCore(), provideAnyPage()] });
    TestBed.inject(I18nService).init('en-US', ['en-US']);
    await startSession('guest');
    // The controls are found by their words, so the texts have to be loaded before the page is
    // shown.
    await TestBed.inject(I18nService).complete();
    // Date counts months from 0, so 2 is March.
    const quickbookData = sampleSelection({
      Type: 'OneWay',
      DepartureDate: new Date(2027, 2, 20),
      classType: TypeCabin[cabin],
    });
    // Has to be stored before enter, which does nothing without a selection.
    TestBed.inject(PageStateService).replace(QUICKBOOK_HANDOVER, { quickbookData });

    const page = TestBed.createComponent(PublicBestPriceQuickbookComponent);
    // The component provides the store itself, so it comes from the component's injector and not
    // from TestBed.
    const store = page.debugElement.injector.get(BestPriceStore);
    // Ionic's outlet calls ionViewWillEnter, but the page is created without one here.
    await store.enter();
    await page.whenStable();
    const { totalPricePerPax } = store.checkout()!.offer;
    const card = wordsOf(page.nativeElement as HTMLElement);
    expect(card).toContain('Sat, 20 Mar 2027');
    expect(card).toContain(`${showFigure(totalPricePerPax)}/pax`);
    expect(card.includes('Crestline')).toBe(cabin === 'CE');
    fillIn(store.checkout()!.paxes);
    await tap('ion-button', "Yes, Let's go!");
    await tap('app-quickbook-pax-modal ion-button', 'Payment');
    await arrivesAt('/quickbook/payment');

    // Properties that aren't named are ignored. The key 0 checks the first segment and leaves room
    // for more, while the array of journeys must hold exactly one.
    expect(
      TestBed.inject(PageStateService).read(FLIGHT_PURCHASE)!.dataBooking.bookingInfo.booking,
    ).toMatchObject({
      bookingSum: { balanceDue: totalPricePerPax },
      journeys: [
        {
          segments: {
            0: { std: expect.stringMatching(/^2027-03-20/) as string, fares: [{ productClass: cabin }] },
          },
        },
      ],
    });
  },
);
