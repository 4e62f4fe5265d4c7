import type { TierBenefits } from 'contract/addons';
import { type AddOnPassenger, endsOf } from '../../../../travel/add-ons/add-on-segment';
import { isPaid } from '../../../../travel/bookings/made-booking';
import { isPremium } from '../../../../travel/bookings/sold-as';
import { getSelectRequired } from '../../../../travel/fares/flight-bundling-utils';
import { type AddOnJourney, type AddOnTrip, heldLabel } from '../../../flows/frame/add-on-trip';
import { newInsurance } from '../../engine/insurance';
import type { PricedTile } from '../../engine/sync/rule';
import type { TileTotals } from '../../engine/sync/sync';
import type { AddOn } from '../../openers/flows';
import type { Where } from '../../openers/hub-menu.store';

export interface ListFacts {
  trip: AddOnTrip;
  totals: TileTotals;
  totalsByJourney: readonly TileTotals[];
  /** The part of `totals` that the booking has already been charged. */
  booked: TileTotals;
  /** Whether seats were taken or given up since the hub was opened. */
  isReseated: boolean;
  /** Only when the member is among the passengers. */
  benefits?: TierBenefits;
}

export interface ListTile {
  addOn: AddOn;
  picture: string;
  /** A key, or a text as it is. */
  label: string;
  badges: string[];
  /** In rupiah, 0 for free seats. Absent if the tile has nothing with a price. */
  price?: number;
  /** Whether the booking already has all that the tile shows, or how many rupiah of its price. */
  booked: boolean | number;
  heldLabel: string;
  /** The parts of a priced tile that can be edited separately. */
  rows: TileRow[];
}

export interface TileRow extends Where {
  text: string;
  isChosen: boolean;
}

/** The tiles of the guests' and the members' hub, from top to bottom. */
export function listTiles({
  trip,
  totals,
  totalsByJourney,
  booked,
  isReseated,
  benefits,
}: ListFacts): ListTile[] {
  const { booking, journeys, requestBooking, insurance } = trip;
  const byJourney = (isChosen: (journey: AddOnJourney, index: number) => boolean): TileRow[] =>
    journeys.map((journey, journeyIndex) => {
      const { departure, arrival } = endsOf(journey.segments);
      return { journeyIndex, text: `${departure} to ${arrival}`, isChosen: isChosen(journey, journeyIndex) };
    });
  const isHeld = (has: (passenger: AddOnPassenger) => unknown) => journeys.some(somebody(has));
  const priced = (tile: PricedTile, rows: TileRow[] = []) => ({
    price: totals[tile],
    booked: booked[tile] && (booked[tile] === totals[tile] || booked[tile]),
    rows,
  });
  const charged = (tile: PricedTile, rows?: TileRow[]) => (totals[tile] > 0 ? priced(tile, rows) : {});

  const tiles: (Pick<ListTile, 'addOn' | 'picture' | 'label'> & Partial<ListTile>)[] = [
    {
      addOn: 'seat',
      picture: '/pictures/seat.svg',
      label: 'page.manage.label.seat',
      badges: [
        ...badge('Jade Zone Disc', benefits?.jznDiscount, '%'),
        ...badge('Regular Zone Disc', benefits?.rznDiscount, '%'),
      ],
      // A free seat is a choice, too.
      ...(journeys.some(hasSeat) && priced('seat', byJourney(hasSeat))),
      // Seats are assigned at once. While something is due, it isn't known whether the booking had them before.
      booked: isPaid(booking.bookingInfo.booking) && (isReseated ? booked.seat : journeys.some(hasSeat)),
    },
    {
      addOn: 'baggage',
      picture: '/pictures/baggage.svg',
      label: 'page.bag.label.pick',
      badges: badge('Extra Baggage', benefits?.extraBaggage, 'Kg'),
      booked: isHeld(({ bagSsrs }) => bagSsrs.length),
      ...charged('baggage', byJourney(somebody(({ bagSsrs }) => bagSsrs.length))),
    },
    {
      addOn: 'paxService',
      picture: 'public/assets/imgs/icon/pax-service-revamp.png',
      label: requestBooking.ProductClass === 'CE' ? 'Crest Assistance' : 'Passenger Service',
      booked: isHeld(({ paxServiceBought }) => paxServiceBought.length),
      ...charged('paxService'),
    },
    {
      addOn: 'lounge',
      picture: 'public/assets/imgs/icon/prebooked-lounge-revamp.png',
      label: 'page.manage.label.lounge',
      badges: badge('Discount', benefits?.loungeDiscount, '%'),
      booked: isHeld(({ loungeBought }) => loungeBought),
      ...charged('lounge'),
    },
    {
      addOn: 'meals',
      picture: 'public/assets/imgs/icon/dine-shop-revamp.svg',
      label: 'Dine & Shop',
      badges: badge('Discount', benefits?.pbmDiscount, '%'),
      booked: isHeld(({ mealBought }) => mealBought.length),
      ...charged('meals', journeys.flatMap(mealRows)),
    },
    {
      addOn: 'insurance',
      picture: 'public/assets/imgs/icon/insurance-revamp.png',
      label: 'page.manage.label.ins',
      booked: insurance.chosen.length > newInsurance(trip).length,
    },
    {
      addOn: 'wondera',
      picture: 'public/assets/imgs/icon/wondera-revamp.png',
      label: 'Wondera',
      ...charged('wondera'),
    },
    {
      addOn: 'swab',
      picture: 'public/assets/imgs/icon/zudadaduvi-revamp.png',
      label: 'ZudaDaduvi',
      booked: isHeld(({ pcrSwabBought }) => pcrSwabBought),
      ...charged('swab', byJourney(somebody(({ pcrSwabSsr }) => pcrSwabSsr))),
    },
    {
      addOn: 'wrapping',
      picture: 'public/assets/imgs/icon/wrapping.svg',
      label: 'ValeWrapping',
      ...charged(
        'wrapping',
        byJourney((_, index) => !!totalsByJourney[index]?.wrapping),
      ),
    },
  ];
  return tiles.map((tile) => ({ badges: [], rows: [], booked: false, heldLabel: heldLabel(trip), ...tile }));
}

/** Whether seats are sold on any of the journeys. Some fares include them. */
export function sellsSeats({ booking, requestBooking, journeys }: AddOnTrip): boolean {
  const booked = booking.bookingInfo.booking.journeys;
  return (
    requestBooking.RequestType !== 'Hjn' &&
    journeys.some(
      ({ index, bundle }) => !isPremium(booked[index]!) && !getSelectRequired(bundle).includes('seat'),
    )
  );
}

/** Whether a passenger has something that a tier discounts: a seat, or a newly chosen lounge or meal. */
export function hasDiscountedItem({ journeys }: AddOnTrip, passengerNumber: number): boolean {
  const isTheOne = ({ passenggerNumber }: { passenggerNumber: number }) =>
    passenggerNumber === passengerNumber;
  return journeys.some(
    (journey) =>
      somebody((one) => isTheOne(one) && (one.loungeSsr ?? one.mealSsrCodes.length))(journey) ||
      journey.seatSegments.some(({ passenggers }) => passenggers.find(isTheOne)?.unitDesignator),
  );
}

function mealRows({ segments }: AddOnJourney, journeyIndex: number): TileRow[] {
  return segments.map(({ departure, arrival, passenggers }, segmentIndex) => ({
    journeyIndex,
    segmentIndex,
    text: `${departure} - ${arrival}`,
    isChosen: passenggers.some(({ mealSsrCodes }) => mealSsrCodes.length),
  }));
}

function hasSeat({ seatSegments }: AddOnJourney): boolean {
  return seatSegments.some(({ passenggers }) => passenggers.some((one) => one.ssr && one.unitDesignator));
}

function somebody(has: (passenger: AddOnPassenger) => unknown): (journey: AddOnJourney) => boolean {
  return ({ segments }) => segments.some(({ passenggers }) => passenggers.some(has));
}

function badge(words: string, value: number | undefined, unit: string): string[] {
  return value ? [`${words} ${value}${unit}`] : [];
}
