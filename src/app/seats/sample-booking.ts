/*
 * Sells a one-way flight fourteen days ahead to three fixed adults and hands it back in the shape
 * that a seat session takes. The calls run strictly one after another: the session yields the
 * signature that the later ones carry, the search yields the keys that are sold, and passengers
 * are added after the sale. The booking is read back last, so station codes, times, locator and
 * passenger numbers come from the airline's state and not from the request.
 */
import { inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { AddOnService } from '../api/add-on.service';
import { BookingFromRecordLocatorService } from '../api/booking-from-record-locator.service';
import { BookingService } from '../api/booking.service';
import { type CabinCode, TypeCabin } from '../core/constants/type-cabin';
import { dateAddDay, dateTostring } from '../core/dates/calendar';
import { clock } from '../core/dates/clock';
import { emptySearch, type RequestType } from '../travel/search/flight-search-request';
import type { SeatSegment } from '../travel/seats/seat-segment';

export interface SampleFlight {
  planeType?: string;
  cabin?: CabinCode;
  RequestType?: RequestType;
}

/**
 * The length of this list sets the number of adults and the seats that a fare must have left. The
 * first entry is also the contact.
 */
const family = [
  { Title: 'MRS', FirstName: 'Sari', LastName: 'Wijaya' },
  { Title: 'MR', FirstName: 'Budi', LastName: 'Santoso' },
  { Title: 'MS', FirstName: 'Ayu', LastName: 'Wijaya' },
];

/** Books a family of three with the local airline, on the session that is running, and answers with their flight. */
export function injectSampleBooking() {
  // Services are injected here because inject() needs an injection context, which the returned
  // function no longer has when it is called later.
  const bookings = inject(BookingService);
  const addOns = inject(AddOnService);
  const records = inject(BookingFromRecordLocatorService);

  return async ({
    planeType = '320',
    cabin = 'NR',
    RequestType = 'Swivo',
  }: SampleFlight = {}): Promise<SeatSegment> => {
    const { sessionId: Signature } = await firstValueFrom(bookings.getSessionBooking());
    const day = dateTostring(dateAddDay(clock.now(), 14));
    const party = { Adult: family.length, Child: 0, Elderly: 0 };
    // The aircraft decides the route: 'ATR' flies CGK to TKG, any other type CGK to DPS.
    const route = { Departure: 'CGK', Arival: planeType === 'ATR' ? 'TKG' : 'DPS' };
    // The empty search comes first, so that the fields after it win.
    const search = { ...emptySearch(), ...route, ...party, Signature, Date: day, Trip: 'OneWay' as const };
    const { schedules } = await firstValueFrom(bookings.GetAvailabilityWithBundling(search));

    // Filters and maps in one pass, then takes the first fit. A journey of two segments leaves one
    // in `more` and is dropped, as is one whose class has only two seats left.
    const [offer] = schedules[0]!.journeys.flatMap(({ journeySellKey, segments: [segment, ...more] }) => {
      const fare = segment!.fares.find((one) => one.productClass === cabin && one.seatLeft >= party.Adult);
      const fits = fare && !more.length && segment!.legs[0]!.equipmentType === planeType;
      return fits ? [{ fareKey: fare.fareSellKey, key: journeySellKey }] : [];
    });
    // Stops before anything is sold, so a failed search leaves no half-made booking.
    if (!offer) throw new Error(`No ${planeType} has three seats of class ${cabin} on ${day}.`);
    // BookingInfo lists the fare's key first and the journey's key second.
    await firstValueFrom(
      bookings.SellFlights({
        ...party,
        Signature,
        PromoCode: '',
        IsMiles: false,
        IsPackage: false,
        DisplayCurrencyCode: 'IDR',
        BookingInfo: [offer.fareKey, offer.key],
        BundlingSegments: null,
      }),
    );
    await firstValueFrom(
      addOns.addPassenger({
        ...party,
        Infant: 0,
        Trip: 'OneWay',
        Signature,
        AdultPassenger: family.map((name) => ({ ...name, TravelDocs: [] })),
        ChildPassenger: [],
        ElderlyPassenger: [],
        InfantPassenger: [],
        PaxContact: { ...family[0]!, Email: 'sari@example.test', PhoneNo: '81234567890' },
        JourneySellKey: offer.key,
        SegmentSellKey: offer.key,
      }),
    );

    // The first segment is the whole trip, because offers with more segments were passed over
    // above.
    const { booking } = (await firstValueFrom(records.getBookingFromState(Signature))).bookingInfo;
    const { departureStation, arrivalStation, std, sta, segmentSellKey } = booking.journeys[0]!.segments[0]!;
    return {
      departure: departureStation,
      arrival: arrivalStation,
      std,
      sta,
      segmentSellKey,
      planeType,
      recordLocator: booking.recordLocator,
      requestBook: { ProductClass: cabin, Class: TypeCabin[cabin], RequestType },
      passenggers: booking.passengers.map(({ passengerNumber, names }) => ({
        passenggerNumber: passengerNumber,
        firstName: names[0]!.firstName,
        lastName: names[0]!.lastName,
      })),
    };
  };
}
