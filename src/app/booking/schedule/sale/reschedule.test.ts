import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { useAirline } from '../../../../testing/airline';
import { booked, firstFree, handedOver, openSchedule } from '../../../../testing/schedule-page';
import { BookingFromRecordLocatorService } from '../../../api/booking-from-record-locator.service';
import { FLIGHT_SELECTION } from '../../../travel/flights/flight-selection';
import { RESCHEDULE_STATE, type RescheduleFlightEntry } from '../../../travel/flights/reschedule-state';
import { guestRoad } from '../../road';

const airline = useAirline();

const rowOfBooking: RescheduleFlightEntry = {
  ...{ depart: 'CGK', departName: 'Jakarta', arrival: 'DPS', arrivalName: 'Denpasar', fligtNumber: 'ZV100' },
  ...{ flyTime: '1h 50m ', stopCount: 'Direct', std: '2027-01-07T05:45:00', sta: '2027-01-07T08:35:00' },
  isChecked: true,
  journey: null,
};

/** The schedule page, opened to replace the first journey of a demo booking. */
async function openForChange() {
  const { store, pageState, look, toast } = await openSchedule(guestRoad);
  const { code } = airline().demo.bookings[0]!;
  const Signature = await firstValueFrom(pageState.getSignature);
  const record = TestBed.inject(BookingFromRecordLocatorService).getBookingByRecordLocatorB2C({
    RecordLocator: code,
    Signature,
  });
  const { journeys } = (await firstValueFrom(record)).bookingInfo.booking;
  pageState.replace(RESCHEDULE_STATE, {
    pnr: code,
    selectedToRemoveFlight: [{ ...rowOfBooking, journey: journeys[0]! }],
    segmentSsrsSelected: [{ journeyIndex: 0, ssrPaxes: [{ paxNumber: 0, ssrChoosen: ['MLNG'] }] }],
  });
  await look({ Trip: 'OneWay' });
  const answer = async (button: string) => {
    store.chooseJourney(firstFree(store));
    const buttons = await vi.waitUntil(() => {
      const shown = document.querySelectorAll<HTMLElement>('ion-modal:not(.overlay-hidden) ion-button');
      return shown.length && [...shown];
    });
    buttons.find(({ textContent }) => textContent === button)!.click();
  };
  return { store, pageState, code, journeys, answer, toast };
}

it('changes the flights of a booking, with what its passengers have on them', async () => {
  const { store, pageState, code, journeys, answer } = await openForChange();
  await answer('Batal');
  await vi.waitFor(() => expect(!!store.taken()).toBe(false));
  expect(pageState.read(FLIGHT_SELECTION)).toBeUndefined();

  await answer('Setuju');
  const { keySelected } = await handedOver();
  expect(pageState.read(RESCHEDULE_STATE)?.rescheduleResponse?.recordLocator).toBe(code);
  await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/public/trip-summary'));
  const [moved, kept] = await booked();
  expect(keySelected.map(({ journeykey }) => journeykey)).toEqual([moved?.journeySellKey]);
  expect(moved?.segments[0]?.paxSSRs.map(({ ssrCode }) => ssrCode)).toContain('MLNG');
  expect(kept?.journeySellKey).toBe(journeys[1]!.journeySellKey);
});

it('goes on when the flights were changed and only the answer was lost', async () => {
  const { answer } = await openForChange();
  airline().faults.add({ path: 'Reschedule', losesAnswer: true, status: 504 });
  await answer('Setuju');
  const { keySelected } = await handedOver();
  expect((await booked())[0]?.journeySellKey).toBe(keySelected[0]!.journeykey);
});

it('stays, and says so, when the change has failed', async () => {
  const { store, pageState, answer, toast } = await openForChange();
  airline().faults.add({ path: 'Reschedule', status: 500 });
  await answer('Setuju');
  await vi.waitFor(() => expect(toast).toHaveBeenCalledWith('Please try again later', { duration: 2000 }));
  expect(pageState.read(FLIGHT_SELECTION)).toBeUndefined();
  expect(store.taken()).toBeUndefined();
});
