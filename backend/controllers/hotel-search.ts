/*
 * Leads from a hotel session through cities and hotels to the rooms on offer. Two calls hand out a
 * session id, which the availability and room calls expect as HotelToken; the other lists and
 * records need none. Those two searches take the same steps: check the token, check the date,
 * build a stay and ask the desk for offers. What goes wrong there comes back as an envelope in an
 * ordinary answer, so callers have to read the envelope and not the status.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import {
  type HotelCityEntry,
  hotelSearchSchema,
  hotelSessionSchema,
  type HotelSessionResponse,
  hotelTokenSchema,
  type RoomInfo,
  roomInfoSchema,
} from '../../contract/hotel.ts';
import { dayOf, dayText } from '../frame/days.ts';
import { refuse } from '../frame/refusal.ts';
import { json, query } from '../frame/validate.ts';
import { hotelCities } from '../hotels/cities.ts';
import { refusal, success, unauthorized } from '../hotels/envelope.ts';
import { facilityGroups } from '../hotels/facilities.ts';
import { findHotel, hotels } from '../hotels/houses.ts';
import { availabilityEntry, hotelRecord, roomOffer } from '../hotels/records.ts';
import { isSource } from '../identity/app-credentials.ts';
import type { World } from '../world.ts';

/** The hotel calls up to the choice of a room. */
export default function hotelSearchController({ config, clock, hotelDesk }: World): Hono {
  const search = new Hono().basePath('/api');

  search.post('/v2.0/hotel/GetSessionId', json(hotelSessionSchema), (context) => {
    const { Source } = context.req.valid('json');
    if (!isSource(config, Source)) refuse(400, `Source: "${Source}" is unknown`);
    return context.json({ sessionId: hotelDesk.openSession() } satisfies HotelSessionResponse);
  });

  // Opens another session, as the call above does, but wraps its id in the success envelope.
  // Nothing of the validated body reaches the desk.
  search.post('/hotels/GetRefreshToken', json(hotelTokenSchema), (context) =>
    context.json(success({ sessionId: hotelDesk.openSession() })),
  );

  search.get('/hotels/GetAllCity', (context) =>
    context.json(
      hotelCities.map(({ cityName, stationName, name }): HotelCityEntry => ({ cityName, stationName, name })),
    ),
  );

  search.post('/hotels/GetHotelAvailability', json(hotelSearchSchema), (context) => {
    const { HotelToken, City, CityDesc, StartDate, ReturnDate, Night, Room } = context.req.valid('json');
    if (!hotelDesk.isOpen(HotelToken)) return context.json(unauthorized);
    if (isOver(StartDate)) return context.json(refusal('INVALID_DATE', 'The check-in date is over.'));
    // The length of the stay arrives twice, as two dates and as a number, and both must agree:
    // from the 10th to the 13th are 3 nights, so a Night of 2 is refused.
    if (dayOf(ReturnDate) - dayOf(StartDate) !== Night)
      return context.json(
        refusal('INVALID_DATE', `Night: ${StartDate} to ${ReturnDate} aren't ${Night} nights.`),
      );
    const stay = { checkIn: StartDate, nights: Night, rooms: Room };
    // Both names of the city must match exactly. If no hotel does, the search still succeeds, with
    // an empty list.
    const found = hotels.filter(({ city }) => city.cityName === City && city.name === CityDesc);
    return context.json(
      success(found.map((hotel) => availabilityEntry(hotel, hotelDesk.offers(hotel, stay)))),
    );
  });

  search.get('/hotels/GetHotelById', query(z.strictObject({ hotelId: z.string() })), (context) => {
    const { hotelId } = context.req.valid('query');
    // Throws a real 404, whereas GetRoomInfo reports an unknown hotel in a refusal envelope.
    return context.json(hotelRecord(findHotel(hotelId) ?? refuse(404, `No hotel ${hotelId}`, 404)));
  });

  search.get('/hotels/GetHotelFacilityGroup', (context) => context.json(facilityGroups));

  search.post('/hotels/GetRoomInfo', json(roomInfoSchema), (context) => {
    const { HotelToken, HotelId, Lang, StartDate, Night, Room, Adult } = context.req.valid('json');
    if (!hotelDesk.isOpen(HotelToken)) return context.json(unauthorized);
    if (isOver(StartDate)) return context.json(refusal('INVALID_DATE', 'The check-in date is over.'));
    const hotel = findHotel(HotelId);
    if (!hotel) return context.json(refusal('NOT_FOUND', `HotelId: ${HotelId} is unknown.`));
    const stay = { checkIn: StartDate, nights: Night, rooms: Room };
    // Keeps the rooms that can take all adults when booked Room times: with 2 guests to a room and
    // 2 rooms, 4 adults fit and 5 don't. If nothing fits, the answer is a success with an empty
    // list.
    const roomList = hotelDesk
      .offers(hotel, stay)
      .filter(({ room }) => room.guests * Room >= Adult)
      .map((offer) => roomOffer(offer, Lang));
    return context.json(success<RoomInfo>({ roomList }));
  });

  /** Whether a check-in date is past. Allows for travellers whose date is a day behind the airline's. */
  function isOver(checkIn: string): boolean {
    // Comparing dates as text relies on year, month and day standing in this order with leading
    // zeros. If it is the 10th by the clock in UTC, the limit is the 9th: a check-in on the 9th
    // passes, one on the 8th is over.
    return checkIn < dayText(dayOf(clock.now().toISOString()) - 1);
  }

  return search;
}
