import type { CompartmentSeat, OccupiedSeat, SeatServiceCharge, SeatZone } from 'contract/seats';
import type { SeatData } from '../../travel/seats/seat-segment';
import { type Cabin, type Fare, type Place, rowNumbers, type SeatStatus } from './cabins';

type SeatMeta = CompartmentSeat | OccupiedSeat;

/** One position of a row, which is also what a tap emits. An aisle has only the row's number as its name. */
export interface SeatMapSeat {
  name: string;
  metadata: SeatMeta | null;
  typeLabel: string;
  status: SeatStatus | '';
  ssr: SeatZone | '';
  /** 0 for a seat that the airline doesn't list; missing where its group has no fee. */
  serviceCharge?: SeatServiceCharge | 0 | null;
}

export interface SeatRow {
  cols: SeatMapSeat[];
}

/** Looks up the seats and fees of one segment. Returns copies. */
export class SeatLookup implements Fare {
  readonly isCrestline: boolean;
  readonly cabinClass?: string;
  readonly #seats = new Map<string, SeatMeta>();

  constructor(
    private readonly seatInfo: SeatData,
    private readonly freeSeat = false,
  ) {
    this.isCrestline = seatInfo.requestBook?.ProductClass === 'CE';
    this.cabinClass = seatInfo.requestBook?.Class;
    const listed = seatInfo.equipmentInfos?.[0]?.compartments?.flatMap(({ seats }) => seats) ?? [];
    for (const seat of [...listed, ...(seatInfo.seatByGenders ?? [])]) {
      const name = 'unitDesignator' in seat ? seat.unitDesignator : seat.seatDesignator;
      if (!this.#seats.has(name)) this.#seats.set(name, seat);
    }
  }

  getMeta(designator: string): SeatMeta | null {
    const seat = this.#seats.get(designator);
    return seat ? copy(seat) : null;
  }

  /** `extra` is in rupiah, and is added only to a seat that costs something. */
  getFee(group: number | undefined, extra = 0): SeatServiceCharge | undefined {
    const charge = this.seatInfo.seatGroupfees?.find(({ seatGroup }) => seatGroup === group)
      ?.serviceCharges[0];
    if (!charge) return undefined;
    if (this.freeSeat) return copy(charge, { amount: 0, foreignAmount: 0 });
    return copy(charge, { amount: charge.amount && charge.amount + extra });
  }

  /** What the airline says of a seat that it lists: "Open", "HeldForThisSession". */
  availability(designator: string): string | undefined {
    const seat = this.#seats.get(designator);
    return seat && 'seatAvailability' in seat ? seat.seatAvailability : undefined;
  }
}

/** Not a spread, which the build turns into a loop: too slow when it runs twice for every seat. */
function copy<T extends object>(record: T, changes?: Partial<T>): T {
  return Object.assign({}, record, changes);
}

/** The rows of each block of a cabin, from the nose to the tail. */
export function renderSeat(cabin: Cabin, lookup: SeatLookup): SeatRow[][] {
  return cabin.blocks.map((block) =>
    rowNumbers(block).map((row) => ({
      cols: [...block.columns].map((column) =>
        column === ' ' ? aisle(row) : seatAt({ row, column }, cabin, lookup),
      ),
    })),
  );
}

function aisle(row: number): SeatMapSeat {
  return { name: `${row}`, metadata: null, typeLabel: '', status: '', ssr: '', serviceCharge: null };
}

function seatAt(place: Place, cabin: Cabin, lookup: SeatLookup): SeatMapSeat {
  const name = `${place.row}${place.column}`;
  const metadata = lookup.getMeta(name);
  const kind = cabin.kind(place, lookup);
  const group = metadata && 'seatGroup' in metadata ? metadata.seatGroup : undefined;
  const serviceCharge = metadata ? lookup.getFee(group) : 0;
  return { name, metadata, typeLabel: kind.typeLabel, status: status(), ssr: kind.ssr, serviceCharge };

  function status(): SeatStatus {
    if (!metadata) return cabin.middleColumns?.includes(place.column) ? 'booked-seat-center' : 'booked-seat';
    if ('unitDesignator' in metadata)
      return ['MR', 'MSTR', 'mr'].includes(metadata.title) ? 'booked-seat' : 'booked-seat-female';
    if (metadata.seatAvailability === 'HeldForThisSession') return cabin.held;
    if (metadata.seatAvailability !== 'Open') return 'selected-seat';
    return cabin.exitRows.includes(place.row) ? 'emergency-seat' : cabin.open(place, lookup, kind);
  }
}

/** What a seat costs; nothing where the airline names no fee. */
export function chargeOf({
  serviceCharge,
}: SeatMapSeat): Pick<SeatServiceCharge, 'amount' | 'foreignAmount'> {
  return serviceCharge || { amount: 0, foreignAmount: 0 };
}
