/*
 * Tests the passenger step of a festival booking against a simulated airline. Each test calls
 * open(), which sells a flight, stores the selection as the flight list would, and shows the page.
 * It then fills in the sheets through a mock, presses "Next", and checks what was sent and where
 * the traveller arrives.
 */
import type { WritableSignal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { useAirline } from '../../../../testing/airline';
import { show } from '../../../../testing/show';
import { sellFlight } from '../../../../testing/sold-flight';
import { arrivesAt, provideAnyPage, startSession } from '../../../../testing/visitor';
import { AddOnService } from '../../../api/add-on.service';
import { PASSENGER_STEP } from '../../../booking/passengers/passenger-step';
import type { Person } from '../../../booking/passengers/sheet/situation';
import { Overlays } from '../../../core/overlays/overlays.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { provideCore } from '../../../core/provide-core';
import { CredentialsService } from '../../../core/session/credentials.service';
import { HealthDocStore } from '../../../core/storage/health-doc-store';
import { I18nService } from '../../../core/texts/i18n.service';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import { FESTIVAL_SELECTION, type FestivalSelection } from '../handovers';
import { FestivalSession } from '../session';
import { ContactBnvComponent } from './contact-bnv.component';
import { claimOf } from './sample-claim';
import { provideFestivalStep } from './festival-step';

const airline = useAirline();

/** Opens the step after a flight was sold to the owner of the claim. */
async function open(
  who: 'guest' | 'member',
  search: Partial<FlightSearchRequest> = {},
  more: Partial<FestivalSelection> = {},
) {
  TestBed.configureTestingModule({ providers: [provideCore(), provideAnyPage(), provideFestivalStep()] });
  await startSession(who);
  // The tests compare English messages such as "Birthday empty", so the texts must be loaded
  // before the page is shown.
  TestBed.inject(I18nService).init('en-US', ['en-US']);
  await TestBed.inject(I18nService).complete();
  // A real sale in the simulated airline supplies the signature, which the selection and the claim
  // then share.
  const { requestBooking, journeykey } = await sellFlight();
  const pageState = TestBed.inject(PageStateService);
  pageState.replace(FESTIVAL_SELECTION, {
    requestBooking: { ...requestBooking, ...search },
    keySelected: [{ journeykey }] as never,
    flightData: { originCity: '', destCity: '', flightType: '' },
    datastorage: claimOf('Wahyu', 'Nugroho', requestBooking.Signature),
    ...more,
  });

  const overlays = TestBed.inject(Overlays);
  // Answers at once with undefined, so no dialog waits for a tap. A test that needs a button sets
  // its own answer.
  const alert = vi.spyOn(overlays, 'alert').mockResolvedValue(undefined);
  /** The sheet that opens when a row is tapped. `fill` types into it. */
  const sheet = vi.spyOn(overlays, 'sheet');
  const page = await show(ContactBnvComponent);
  // Called by hand, because this hook comes from Ionic's navigation, which takes no part in
  // showing the component here.
  page.fixture.componentInstance.ionViewWillEnter();
  await page.settle();
  const fill = async (row: number, typed: Person, role = 'confirm') => {
    // Replaces the next sheet only. It writes to the signal that the page passed in, as typing
    // would, and then closes with the given role.
    sheet.mockImplementationOnce(async (_opener, _component, { Datapax }) => {
      (Datapax as WritableSignal<Person>).update((person) => ({ ...person, ...typed }));
      return { role, data: {} };
    });
    await page.tap('.tile', row);
  };
  const next = () => page.tap('ion-footer ion-button');
  // A spy without an implementation still calls the real method, so the request reaches the
  // simulated airline.
  const sent = vi.spyOn(TestBed.inject(AddOnService), 'addPassenger');
  return { ...page, pageState, alert, fill, next, sent };
}

it.each(['guest', 'member'] as const)('books for whom the ticket was claimed, with a %s', async (who) => {
  const { read, fill, next, alert, sent, pageState } = await open(who);
  // Row 0 is the contact and row 1 the passenger. Both names come from the claim.
  expect(read('.tile')).toEqual(['Wahyu Nugroho', 'Wahyu NugrohoAdult']);

  // The claim brings no birthday, so the first "Next" must stop before anything is sent.
  await next();
  expect(alert.mock.lastCall?.[0]).toMatchObject({
    header: 'passengers.error',
    message: 'MR Wahyu Nugroho Birthday empty',
  });
  expect(sent).not.toHaveBeenCalled();

  // A tap beside the sheet keeps what was typed, and so does a swipe.
  await fill(0, { PhoneNo: '8129999' }, 'backdrop');
  await fill(1, { Dob: '1997-06-21' }, 'cancel');
  await next();
  await arrivesAt('/benefit/mmb-bvn');
  expect(sent.mock.lastCall?.[0]).toMatchObject({
    HashCode: 'FESTIVAL',
    PaxContact: { FullName: 'Wahyu Nugroho', Phone: '8129999', PhoneNoCode: '62' },
  });
  // Otherwise, the way back would lead to the claim.
  expect(pageState.read(FESTIVAL_SELECTION)).toBeDefined();
  // The value comes from the claimed entry, whose LastTrip is "no trip".
  expect(HealthDocStore.getLastDayTrip).toBe('LastTrip#1~no trip');
});

it('books the ticket also long after it was claimed', async () => {
  const { fill, next } = await open('guest');
  const toast = vi.spyOn(TestBed.inject(Overlays), 'toast').mockResolvedValue();
  const { credentialsb2c: guest } = TestBed.inject(CredentialsService);
  const { datastorage: claim } = TestBed.inject(PageStateService).read(FESTIVAL_SELECTION)!;
  // Opened before the clock moves, so that the session is 61 minutes old at "Next". Only the
  // airline's clock advances, not the browser's.
  TestBed.inject(FestivalSession).open(guest, claim);
  await fill(1, { Dob: '1997-06-21' });
  airline().world.clock.advance(61 * 60_000);
  await next();
  await arrivesAt('/benefit/mmb-bvn');
  expect(toast).not.toHaveBeenCalled();
});

it('sends the passport as the first document of a trip abroad', async () => {
  const { fill, next, alert, sent } = await open('guest', {
    TripInfo: 'International',
    ReturnDate: '2030-05-15',
  });
  const passport = { Dob: '1997-06-21', DoctypeId: 'P', DocNumberId: 'X1234567', DocIssue: 'ID' };
  // The return is on 2030-05-15. A passport that expires on 2030-11-14 is one day short of six
  // months after it and is refused; 2030-11-15 is just enough.
  await fill(1, { ...passport, DocExp: '2030-11-14' });
  await next();
  expect(alert.mock.lastCall?.[0].message).toMatch(/^MR Wahyu Nugroho Passport should be valid/);

  // Only the expiry is typed again, since fill() merges it into what the person already has.
  await fill(1, { DocExp: '2030-11-15' });
  await next();
  expect(sent.mock.lastCall?.[0].AdultPassenger[0]!.TravelDocs[0]).toEqual({
    DocNumber: 'X1234567',
    DocType: 'P',
  });
});

it('ends when the time to book is over, unless "Next" came first', async () => {
  const { alert, next } = await open('guest');
  const { countdown } = TestBed.inject(PASSENGER_STEP);
  // setTimeout stays real, because the helpers that wait for the page may depend on it.
  vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'] });
  onTestFinished(() => void vi.useRealTimers());
  // Setting the time fires no timers. The extra second lets the countdown's interval tick and
  // notice that the time is over.
  const letTimePass = () => {
    vi.setSystemTime(Date.now() + 24 * 3_600_000);
    vi.advanceTimersByTime(1000);
  };

  countdown!.restart();
  // The birthday is still missing, so this "Next" raises an alert of its own. It is cleared, so
  // that the check below sees only what the countdown does.
  await next();
  alert.mockClear();
  letTimePass();
  expect(alert).not.toHaveBeenCalled();

  countdown!.restart();
  // Stands for the button that leads back to the claim.
  alert.mockResolvedValue('back');
  letTimePass();
  expect(alert.mock.lastCall?.[0]).toMatchObject({
    header: 'checkout.expired.header',
    backdropDismiss: true,
  });
  await arrivesAt('/promobnv');
});

it('books a benefit at once, and stays when that fails', async () => {
  const { fill, next } = await open('guest', {}, { isFromBenefit: true });
  const toast = vi.spyOn(TestBed.inject(Overlays), 'toast').mockResolvedValue();
  await fill(1, { Dob: '1997-06-21' });
  // Makes the first commit fail. The second "Next" goes through, which shows that the page stayed
  // usable with its entries kept.
  airline().faults.add({ path: 'BookingCommitPWAB2C', status: 500 });
  await next();
  await vi.waitFor(() => expect(toast).toHaveBeenCalledWith('festival.not_booked'));

  await next();
  await vi.waitFor(() => expect(TestBed.inject(Router).url).toMatch(/^\/public-itinerary\?pnr=\w{6}$/));
});

it('books the ticket although another booking has been begun beside it', async () => {
  const { fill, next } = await open('guest');
  await fill(1, { Dob: '1997-06-21' });
  // Begins another booking after the page has opened. The ticket must still be booked with its own
  // signature rather than the latest one.
  await sellFlight();
  await next();
  await arrivesAt('/benefit/mmb-bvn');
});
