import type { SoldSsr, SsrSellRequest, SsrSellSegment } from 'contract/addons';
import type { BookedSegment, BookingRecord } from 'contract/reservation';
import { bagWeight } from '../../../travel/add-ons/add-on-segment';
import { bookedSegments } from '../../../travel/add-ons/build-segments';
import { isZone } from '../../../travel/seats/seat-segment';
import type { HubDesk } from './hub-desk';
import { isFor, refund } from './seats';

interface OwnSale {
  SegmentSellKey: string;
  item: SoldSsr;
  /** How many of the same the passenger had before. */
  others: number;
}

/**
 * What a visit has sold. Until it is held or paid, all of it can be taken back. So the hub works on the booking without
 * it, and what was chosen stays a choice. A zone is no part of it: it goes with its seat.
 */
export class OwnSales {
  #sales: OwnSale[] = [];

  get areAny(): boolean {
    return this.#sales.length > 0;
  }

  /** The booking as it would be without them. What it doesn't have was not sold after all. */
  without(record: BookingRecord): BookingRecord {
    const rest = structuredClone(record);
    this.#sales = this.#sales.filter((sale) => takeOff(rest, sale));
    return rest;
  }

  /** Takes back what is no longer wanted, and sells what is new. `rest` is the booking without them. */
  async replace(request: SsrSellRequest, rest: BookingRecord, desk: HubDesk): Promise<void> {
    const asSale = ({ SegmentSellKey }: SsrSellSegment, item: SoldSsr): OwnSale => {
      const others = servicesLike(segmentOf(rest, SegmentSellKey), item).length;
      return { SegmentSellKey, item, others };
    };
    const wanted = request.ssrSegments.flatMap((segment) =>
      segment.sellByOtherSsrs.filter(({ SsrCode }) => !isZone(SsrCode)).map((item) => asSale(segment, item)),
    );
    // "SBG" costs what the bags weigh that are there before it. The hub has reckoned with none of these.
    const isWeighed = wanted.some((sale) => sale.item.SsrCode === 'SBG' && !isAmong(this.#sales, sale));
    const kept = isWeighed ? [] : this.#sales.filter((sale) => isAmong(wanted, sale));

    for (const sale of this.#sales.filter((one) => !kept.includes(one))) {
      // If the airline doesn't take it back, it is the booking's from now on.
      this.#sales = this.#sales.filter((one) => one !== sale);
      const { SegmentSellKey, item, others } = sale;
      const { PassengerNumber, SsrCode } = item;
      const service = { SegmentSellKey, PassengerNumber, SsrCode, SsrNumber: others + 1 };
      for (let piece = 0; piece < piecesOf(item); piece++)
        await desk.cancel({ ...service, Signature: request.Signature });
    }

    this.#sales = wanted;
    const ssrSegments = request.ssrSegments
      .map((segment) => ({
        ...segment,
        sellByOtherSsrs: segment.sellByOtherSsrs.filter((item) => !isAmong(kept, asSale(segment, item))),
      }))
      .filter(({ sellByOtherSsrs }) => sellByOtherSsrs.length);
    if (ssrSegments.length) await desk.sell({ ...request, ssrSegments });
  }
}

function isAmong(sales: readonly OwnSale[], sale: OwnSale): boolean {
  return sales.some((one) => JSON.stringify(one) === JSON.stringify(sale));
}

function piecesOf({ SsrCode, FeeNote }: SoldSsr): number {
  return SsrCode === 'WRPZ' ? Number(FeeNote) : 1;
}

function segmentOf(record: BookingRecord, key: string): BookedSegment | undefined {
  return bookedSegments(record).find(({ segmentSellKey }) => segmentSellKey === key);
}

function servicesLike(segment: BookedSegment | undefined, { PassengerNumber, SsrCode }: SoldSsr) {
  const all = segment?.paxSSRs ?? [];
  return all.filter((one) => one.passengerNumber === PassengerNumber && one.ssrCode === SsrCode);
}

/** Answers whether the booking had it. */
function takeOff(record: BookingRecord, { SegmentSellKey, item, others }: OwnSale): boolean {
  const segment = segmentOf(record, SegmentSellKey);
  const services = servicesLike(segment, item);
  const end = others + piecesOf(item);
  if (!segment || services.length < end) return false;

  const { booking } = record.bookingInfo;
  const passenger = booking.passengers[item.PassengerNumber]!;
  const flight = { departure: segment.departureStation, arrival: segment.arrivalStation };
  const fees = passenger.passengerFees.filter((fee) => fee.ssrCode === item.SsrCode && isFor(fee, flight));
  refund(booking, passenger, fees.slice(others, end));
  const own = services.slice(others, end);
  segment.paxSSRs = segment.paxSSRs.filter((one) => !own.includes(one));
  segment.paxSegments[item.PassengerNumber]!.baggageAllowanceWeight -= bagWeight(item.SsrCode);
  return true;
}
