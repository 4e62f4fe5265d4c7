/*
 * Tests the detail pages with bookings from a simulated airline. A typical test looks a booking up
 * with `find`, turns it into a hand-over, stores that with `handOver` and shows the page. The
 * order matters, because the pages read the page state while they are created. The QR test goes
 * one step further and paints the drawing as pixels, so that a real barcode reader can decode it.
 */
import { readFileSync } from 'node:fs';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { firstValueFrom } from 'rxjs';
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';
import type { HealthUploadResponse } from 'contract/passengers';
import type { DemoName } from '../../../../backend/demo/trips';
import { useAirline } from '../../../testing/airline';
import { signIn } from '../../../testing/payment-step';
import { show } from '../../../testing/show';
import { CurrencyService } from '../../core/money/currency.service';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { BookingLookup } from '../../travel/bookings/booking-lookup';
import { routes } from './details.routes';
import { EstatementItinComponent } from './estatement-itin.component';
import { FlightDetailComponent } from './flight-detail.component';
import { flightDetailOf, paymentDetailOf, statementsOf } from './handovers';
import { ImageDocStatementComponent } from './image-doc-statement.component';
import { ItinQRCodeComponent } from './itin-qrcode.component';
import { PaymentDetailComponent } from './payment-detail.component';
import { PaymentRecordComponent } from './payment-record.component';

const airline = useAirline();

// The upload test takes its access token from this session.
beforeEach(() => signIn('guest'));
// Takes the spies off the currency and the overlays again, so they don't reach into the next test.
afterEach(() => vi.restoreAllMocks());

/**
 * `stations` comes after the spread, so it replaces the look-up's list with the journey details of
 * its first entry, the form in which the hand-over functions take them.
 */
async function find(name: DemoName) {
  const { code } = airline().demo.booking(name);
  const lookup = { session: 'fresh', paths: 'plain', beside: ['stations'] } as const;
  const found = await firstValueFrom(TestBed.inject(BookingLookup).find(code, lookup));
  return { ...found, code, stations: found.stations[0]!.journeyStationDetail };
}

/**
 * Replaces the whole storage, so nothing of an earlier hand-over remains. It takes any object,
 * which lets a test store an incomplete one.
 */
const handOver = (record: object) => (TestBed.inject(PageStateService).storage = record);

// Makes two cases from each route, one without and one with a booking code in the address, so a
// new route is tested without a change here.
it.each(
  routes.outside!.flatMap(({ path }) => [
    [`/${path}`, '/public/bookcustomer'],
    [`/${path}?pnr=ABC123`, '/public-itinerary?pnr=ABC123'],
  ]),
)('%s leads with the hand-over of another page to %s', async (address, home) => {
  const router = TestBed.inject(Router);
  // The router takes the first route that matches, so the tested ones go before those already
  // configured.
  router.resetConfig([...routes.outside!, ...router.config]);
  // Something is stored, but not what the pages need. They must notice the missing keys, not just
  // an empty storage.
  handOver({ recordLocator: 'ABC123', passengersItem: [] });
  await RouterTestingHarness.create(address);
  // The flight detail leaves by itself after it was created, so the final address may come later
  // than the end of the first navigation.
  await vi.waitFor(() => expect(router.url).toBe(home));
});

describe('The flight detail', () => {
  // The number is the place of the segment with the journey's second leg. The connecting flight
  // has that leg in its second segment, the through flight as the last leg of its first.
  it.each([
    ['connecting', 1],
    ['through', 0],
  ] as const)('of a %s flight opens the passengers of its second leg', async (name, segment) => {
    const { booking, stations, code } = await find(name);
    const segmentsItem = booking.journeys[0]!.segments[segment]!;
    const legsItem = segmentsItem.legs.at(-1)!;
    handOver(flightDetailOf(booking, 0, stations, []));
    const page = await show(FlightDetailComponent);
    expect(page.all('app-flight-row')).toHaveLength(2);
    expect(page.read('.transit')).toEqual([
      expect.stringContaining(`Transit ${legsItem.departureStation} - `),
    ]);

    await page.tap('app-flight-row button', 1);
    // `segmentIdx` is the place of the row, so it is 1 for the through flight too, though its
    // segment is at place 0.
    expect(TestBed.inject(Router).url).toBe(
      `/itinerary/flight-detail/passenger-detail?bc=${code}&segmentIdx=1`,
    );
    // Compares the whole storage, which also proves that the flight detail's own hand-over has
    // been replaced.
    expect(TestBed.inject(PageStateService).storage).toEqual({
      segmentsItem,
      legsItem,
      passengersItem: booking.passengers,
    });
  });

  it('of the way back shows that journey alone', async () => {
    const { booking, stations } = await find('return');
    // The way back ends where the first journey departs, so the heading and the end of the line
    // are compared with that departure.
    const { departureCode, departureName } = stations[0]!.segmentStationDetail[0]!;
    handOver(flightDetailOf(booking, 1, stations, []));
    const page = await show(FlightDetailComponent);
    expect(page.read('h2')).toEqual([departureName]);
    expect(page.read('app-route-line .end span')).toEqual([departureCode]);
  });
});

it.each([true, false])(
  'The total fare shows amounts only where that is allowed (%s)',
  async (allowSeePrice) => {
    const { record, stations } = await find('return');
    handOver(paymentDetailOf(record, stations, { mileageSummary: null, allowSeePrice }));
    const page = await show(PaymentDetailComponent);
    // The panels stay in both cases. Just the amounts in them depend on `allowSeePrice`.
    expect(page.all('app-price-panel')).toHaveLength(2);
    expect(page.all('app-price').length > 0).toBe(allowSeePrice);
  },
);

describe('The payment record', () => {
  const payment = {
    createdDate: '2021-03-03T14:05:00',
    collectedCurrencyCode: 'IDR',
    collectedAmount: 1_250_000,
  };

  it('converts what is due, and leaves each payment in its own currency', async () => {
    const currency = TestBed.inject(CurrencyService);
    // At this rate, 150,000 becomes 10.5, which the first line shows with the sign of the balance.
    vi.spyOn(currency, 'getRateValue', 'get').mockReturnValue(0.00007);
    vi.spyOn(currency, 'shownCurrency', 'get').mockReturnValue('USD');
    // There are two payments but one payment info, so the last line has to come without the name
    // of a method.
    handOver({
      bookingSum: { balanceDue: -150_000 },
      paymentsItem: [payment, { ...payment, collectedCurrencyCode: 'SGD', collectedAmount: 12.5 }],
      paymentInfoItem: [{ paymentMethodDesc: 'Credit Card' }],
    });
    expect((await show(PaymentRecordComponent)).read('li')).toEqual([
      'Pending Payment USD-10.5',
      'Credit Card 14:05 | 03 Mar 2021 IDR1,250,000',
      '14:05 | 03 Mar 2021 SGD12.5',
    ]);
  });

  it('has no line for a balance of nothing', async () => {
    handOver({ bookingSum: { balanceDue: 0 }, paymentsItem: [payment], paymentInfoItem: [] });
    expect((await show(PaymentRecordComponent)).all('li')).toHaveLength(1);
  });
});

describe('The e-statement', () => {
  it('lists the documents that the comments name under their passengers', async () => {
    const { booking } = await find('family');
    // A document's comment holds its kind, the passenger's number counted from 1, a name and
    // perhaps an address. 'DocSPPD~3~Surat Tugas' goes to the third passenger and is listed
    // without an address. 'DocSehat~1' has no name, so the first passenger gets no tile. The other
    // two kinds are passed over.
    booking.bookingComments = [
      'DOCID:77',
      'DocSPPD~3~Surat Tugas',
      'DocSehat~2~Surat~https://x/a.png',
      'DocSehat~1',
      'LastTrip#1~1~Bali',
      'DocSPPD~2~Izin~https://x/b.png',
    ].map((commentText) => ({ commentText }));
    handOver(statementsOf(booking));
    const open = vi.spyOn(TestBed.inject(Overlays), 'sheet').mockResolvedValue({});
    const page = await show(EstatementItinComponent);
    expect(page.read('.tile')).toEqual(
      booking.passengers.slice(1).map(({ names: [name] }) => `${name!.firstName} ${name!.lastName}`),
    );
    expect(page.read('.open .document')).toEqual([]);

    await page.tap('app-fold > button', 0);
    await page.tap('app-fold > button', 1);
    // The second passenger's two documents stand together, though another passenger's comment
    // comes first in the booking.
    expect(page.read('.open .document')).toEqual(['Surat View', 'Izin View', 'Surat Tugas View']);
    await page.tap('.open .document', 1);
    // The page doesn't wait for the sheet, so the test waits for the call. Its first two arguments
    // aren't compared.
    await vi.waitFor(() =>
      expect(open.mock.lastCall?.slice(2)).toEqual([
        { imageUrl: 'https://x/b.png' },
        { backdropDismiss: false },
      ]),
    );
    await page.tap('app-fold > button', 0);
    expect(page.read('.open .document')).toEqual(['Surat Tugas View']);
  });

  it('reads the comments that the airline answers to an upload', async () => {
    const { booking } = await find('healthTests');
    // Two kinds of document for each of two passengers. The number in a field's name is the
    // passenger's.
    const parts = ['Pax1DocSehat', 'Pax1DocSPPD', 'Pax2DocSehat', 'Pax2DocSPPD'];
    const answer = await fetch('/api/common/UploadHealthDocument', {
      method: 'POST',
      headers: {
        Authorization: `Bearer ${TestBed.inject(CredentialsService).credentialsb2c!.access_token}`,
        'Content-Type': 'application/x-www-form-urlencoded',
      },
      body: parts.map((part) => `${part}=scan`).join('&'),
    });
    const { data } = (await answer.json()) as HealthUploadResponse;
    booking.bookingComments = data.docs.map((commentText) => ({ commentText }));
    const documents = ['DocSehat', 'DocSPPD'].map((docType) => ({
      docType,
      docUrl: expect.stringMatching(/^\//) as string,
    }));
    // `toMatchObject` also compares the lengths of lists, so there must be exactly two passengers
    // with two documents each.
    expect(statementsOf(booking)).toMatchObject([{ docFlight: documents }, { docFlight: documents }]);
  });

  it.each([
    ['https://x/a.png', 1],
    ['/documents/a.png', 1],
    [undefined, 0],
    ['javascript:alert(1)//https://x', 0],
    ['file:///data/secret.png', 0],
    ['data:image/svg+xml,<svg/>', 0],
  ])('asks for the address %s with %i pictures', async (imageUrl, pictures) => {
    expect((await show(ImageDocStatementComponent, { imageUrl })).all('.frame img')).toHaveLength(pictures);
  });

  it('offers to fetch a picture again that did not come', async () => {
    const viewer = await show(ImageDocStatementComponent, { imageUrl: 'https://x/a.png' });
    // jsdom doesn't load pictures, so the failure is sent as an event.
    viewer.all('.frame img')[0]!.dispatchEvent(new Event('error'));
    await viewer.settle();
    await viewer.tap('app-load-failed ion-button');
    // The selector matches the picture and the notice alike, so this also shows that the notice
    // has gone.
    expect(viewer.all('.frame > :is(img, app-load-failed)').map(({ localName }) => localName)).toEqual([
      'img',
    ]);
  });
});

it('A scanner reads the booking’s code from the QR page', async () => {
  const { record, stations, code } = await find('direct');
  handOver(paymentDetailOf(record, stations, { mileageSummary: null, allowSeePrice: true }));
  const [svg] = (await show(ItinQRCodeComponent)).all('svg[role=img]');

  // The reader would otherwise fetch its WebAssembly over the network. The path is relative, so
  // the tests must run in the folder that has `node_modules`.
  const wasmBinary = new Uint8Array(readFileSync('node_modules/zxing-wasm/dist/reader/zxing_reader.wasm'))
    .buffer;
  prepareZXingModule({ overrides: { wasmBinary } });
  expect(await readBarcodes(paint(svg!))).toMatchObject([
    { format: 'QRCode', ecLevel: 'M', text: `{"PNR":"${code}"}` },
  ]);
});

/** jsdom doesn't render, so this paints the drawing's squares, with four pixels for each unit. */
function paint(svg: Element): ImageData {
  // The third number of the `viewBox` is the width in units: '0 0 33 33' gives 33 * 4 = 132
  // pixels. The height is taken to be the same.
  const width = Number(svg.getAttribute('viewBox')!.split(' ')[2]) * 4;
  // Collects the 'x y' of each unit square, drawn as `M`, x, y and `h1v1h-1z`. If the drawing
  // joined neighbours into longer strokes, the pattern would miss them.
  const dark = new Set(
    svg
      .querySelector('path')!
      .getAttribute('d')!
      .match(/(?<=M)\d+ \d+(?=h1v1h-1z)/g),
  );
  // Goes from a pixel back to its unit. With a width of 132, pixel 1,000 is in column 76 of row 7,
  // which is the unit '19 1'.
  const pixels = Array.from({ length: width * width }, (_, at) => {
    const light = dark.has(`${Math.floor((at % width) / 4)} ${Math.floor(at / width / 4)}`) ? 0 : 255;
    return [light, light, light, 255];
  });
  return { width, height: width, data: new Uint8ClampedArray(pixels.flat()), colorSpace: 'srgb' };
}
