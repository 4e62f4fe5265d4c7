/*
 * Joins the airline's answers and the hand-over into the trip that the add-on flows work on.
 * `buildTrip` walks through the booked journeys and, for each open one, brings together the key,
 * offer, menu, bundle and segments of the same index. Seats and surprises that are already in the
 * segments then get their prices from the booking's passengers, written into the segment objects
 * in place.
 */
import type { DiningMenu, SsrAvailabilityResponse, TierBenefits } from 'contract/addons';
import type { Booking, BookingRecord } from 'contract/reservation';
import type { AddOnSegment } from '../../../travel/add-ons/add-on-segment';
import { buildSeat, buildSsr } from '../../../travel/add-ons/build-segments';
import { getSsrDetail } from '../../../travel/add-ons/offers';
import { isOpen } from '../../../travel/bookings/allowance';
import { departureOf } from '../../../travel/bookings/booked-flights';
import { buildKey } from '../../../travel/bookings/booked-search';
import type { SeatSegment } from '../../../travel/seats/seat-segment';
import type { AddOnJourney, AddOnTrip, InsuranceProduct } from '../../flows/frame/add-on-trip';
import type { Hub } from './hub';
import { hasBxvFlight, type HubHandover } from './hub-handover';
import { holdsInsurance } from './insurance';
import { seatCharge } from './seats';

/** The airline's answers so far. Lists by journey begin with the outbound one. */
export interface Answers {
  booking: BookingRecord;
  /**
   * A null entry and a list shorter than the journeys mean the same to `buildTrip`: no offer for
   * that journey.
   */
  offers: (SsrAvailabilityResponse | null)[];
  benefitByTier?: TierBenefits;
  diningMenus?: (DiningMenu | null)[];
  souvraMenu?: DiningMenu | null;
  insurance?: InsuranceProduct[];
}

/**
 * Builds the trip with what its booking holds, and nothing chosen yet. Closed journeys are left out, so that
 * no rule, tile or flow can sell anything for them.
 */
export function buildTrip(hub: Hub, handover: HubHandover, answers: Answers): AddOnTrip {
  const { requestBooking, keySelected, selectedBundles, isFromMyBooking = false } = handover;
  const { booking } = answers.booking.bookingInfo;
  const fareProducts = answers.booking.priceInfoDetail.products;
  const { diningMenus = [], souvraMenu = null, insurance: products = [] } = answers;

  // Insurance that the booking holds counts as chosen from the start. It is also passed on as
  // `held`, unless the hub sells 'products'.
  const held = products.filter(({ code }) => holdsInsurance(booking, code));
  // A closed journey returns an empty list, which `flatMap` drops, while `index` stays the
  // position in the booking. If the outbound journey is closed, the return one is the first in the
  // result but still has index 1, and so finds its own offer, menu and fare.
  const journeys = buildKey(booking).flatMap((key, index): AddOnJourney[] => {
    const booked = booking.journeys[index]!;
    if (!isOpen(booked)) return [];
    const [offer, diningMenu] = [answers.offers[index] ?? null, diningMenus[index] ?? null];
    const wanted = hub.knowsBundles && selectedBundles?.[index];
    // A bundle counts only if this journey's offer lists it; otherwise the seats are built as if
    // none had been selected.
    const bundle = wanted && getSsrDetail(offer, wanted) ? wanted : null;
    const seatSegments = buildSeat(booking, index, { requestBook: requestBooking, selectedBundle: bundle });
    return [
      {
        index,
        key: keySelected[index] ?? key,
        classFlight: fareProducts[index]?.bundlingProduct ?? '',
        bundle,
        segments: buildSsr(booking, index, diningMenu).map((segment) => priceSurprises(segment, booking)),
        seatSegments: seatSegments.map((segment) => priceSeats(segment, booking)),
        offer,
        diningMenu,
        leaves: departureOf(booked.segments[0]!),
      },
    ];
  });

  return {
    booking: answers.booking,
    requestBooking,
    journeys,
    isFromMyBooking,
    benefitByTier: answers.benefitByTier,
    lounges: hub.lounges,
    takeOutMeals: [
      ...(hasBxvFlight(handover) ? ['NGRS'] : []),
      ...[souvraMenu, ...diningMenus].flatMap(codesOn),
    ],
    souvraMenu,
    insurance: {
      products,
      chosen: held,
      ...(hub.insurance.sells !== 'products' && { held }),
      allowToInsurance: hub.insurance.allows(booking),
    },
  };
}

/**
 * Changes the segment it is given and returns the same object, so that it can be used in `map`.
 */
function priceSeats(segment: SeatSegment, { passengers }: Booking): SeatSegment {
  // Passengers without a designator have no seat yet, so their price is left alone.
  for (const seat of segment.passenggers.filter(({ unitDesignator }) => unitDesignator))
    seat.price = seatCharge(passengers[seat.passenggerNumber]!, segment);
  return segment;
}

function priceSurprises(segment: AddOnSegment, { passengers }: Booking): AddOnSegment {
  for (const { surpriseSsrs, passenggerNumber: index } of segment.passenggers)
    for (const surprise of surpriseSsrs) {
      // `passenggerNumber` serves as the position in the booking's passenger list.
      const fee = passengers[index]!.passengerFees.find(({ ssrCode }) => ssrCode === surprise.ssrCode);
      // A surprise without a matching fee, or whose fee has no charges, gets the price 0.
      Object.assign(surprise, { index, price: fee?.serviceCharges[0]?.amount ?? 0 });
    }
  return segment;
}

/**
 * Collects the codes from all subcategories; a missing menu gives an empty list, so the caller
 * needs no check.
 */
function codesOn(menu: DiningMenu | null): string[] {
  return (menu?.subCategories ?? []).flatMap(({ menuItems }) => menuItems.map(({ ssrCode }) => ssrCode));
}
