/*
 * Checks the seat map at two levels. The first group runs plain data through the lookup and the
 * floor plan, and looks at the resulting spots: seat counts, states, fees and keyboard moves. The
 * second renders the whole component, taps its buttons and reads back class names, labels and
 * focus. Both build their input with the same helpers, in which a seat that isn't listed counts as
 * taken.
 */
import { TestBed } from '@angular/core/testing';
import { provideCore } from '../../core/provide-core';
import { I18nService } from '../../core/texts/i18n.service';
import type { SeatData } from '../../travel/seats/seat-segment';
import { AirplaneSeatComponent } from './airplane-seat.component';
import { cabinOf } from './cabins';
import { floorPlan, seatsIn, seatToward } from './floor-plan';
import { SeatLookup, type SeatMapSeat } from './seat-rows';

const charge = (amount: number) => ({ amount, foreignAmount: amount / 10, foreignCurrencyCode: 'USD' });
const regular = { ProductClass: 'NR', Class: 'Regular Economy' } as const;
const crestline = { ProductClass: 'CE', Class: 'Crestline' } as const;
const comfortia = { ProductClass: 'PE', Class: 'Comfortia Class' } as const;

/** A cabin in which the airline lists just these seats. */
function seatData(planeType: string, listed: Record<string, string>, more: Partial<SeatData> = {}): SeatData {
  // All listed seats share group 1, so that one fee entry prices them all.
  const seats = Object.entries(listed).map(([seatDesignator, seatAvailability]) => ({
    seatDesignator,
    seatAvailability,
    seatGroup: 1,
  }));
  // Group 1 gets two fees, 75,000 and then 1; the expectations of 75,000 below hold only if the
  // first one counts. Fields in `more` come last and replace these defaults.
  return {
    planeType,
    requestBook: regular,
    equipmentInfos: [{ compartments: [{ seats }] }],
    seatGroupfees: [75_000, 1].map((amount) => ({ seatGroup: 1, serviceCharges: [charge(amount)] })),
    ...more,
  };
}

const rowsOf = (data: SeatData) =>
  floorPlan(cabinOf(data.planeType)!, new SeatLookup(data)).flatMap(({ rows }) => rows);
/**
 * The name must be that of a drawn seat: hidden places and aisles are filtered out, and the result
 * would be undefined.
 */
const spotOf = (data: SeatData, name: string) =>
  seatsIn(rowsOf(data)).find(({ seat }) => seat.name === name)!;

describe('A cabin', () => {
  // The A330's count by block is 42 + 24 + 164 + 104 + 31 = 365, after taking off the four hidden
  // places each in rows 15 and 53. The ATR has 18 rows of 4, as row 13 is skipped.
  it.each([
    ['320', 180, ['13A', '32A']],
    ['ATR', 72, ['13A', '1E']],
    ['330', 365, ['10A', '15A', '53K', '1F', '49F']],
  ])('of the %s draws %i seats', (planeType, count, missing) => {
    const names = seatsIn(rowsOf({ planeType })).map(({ seat }) => seat.name);
    // The set makes a seat that is drawn twice lower the count.
    expect(new Set(names).size).toBe(count);
    expect(names.filter((name) => missing.includes(name))).toEqual([]);
  });

  // Exit rows override the state but not the kind: 12A stays a Crestline Seat at the Crestline
  // fare, whose zone reaches row 15. In the A330, an open seat in another class's cabin is also an
  // 'emergency-seat', and so is 40K when the booking names no class.
  it.each([
    ['320', regular, '5C', 'jade-seat', 'Jade Seat', 'JZN'],
    ['320', regular, '6C', 'seat', 'Regular Seat', 'RZN'],
    ['320', regular, '14F', 'emergency-seat', 'Regular Seat', 'RZN'],
    ['320', crestline, '15A', 'jade-seat', 'Crestline Seat', 'JZN'],
    ['320', crestline, '12A', 'emergency-seat', 'Crestline Seat', 'JZN'],
    ['320', crestline, '16A', 'seat', 'Regular Seat', 'RZN'],
    ['ATR', regular, '1A', 'jade-seat-premium', 'Jade Seat', 'JZN'],
    ['ATR', regular, '19D', 'jade-seat', 'Jade Seat', 'JZN'],
    ['ATR', regular, '12B', 'seat', 'Regular Seat', 'RZN'],
    ['330', regular, '5A', 'emergency-seat', 'Comfortia Seat', 'PES'],
    ['330', regular, '8C', 'emergency-seat', 'Jade Seat', 'JZN'],
    ['330', regular, '36E', 'emergency-seat', 'Jade Seat', 'RZN'],
    ['330', regular, '16A', 'jade-seat', 'Jade Seat', 'JZN'],
    ['330', regular, '16E', 'seat', 'Economy Seat', 'RZN'],
    ['330', crestline, '8A', 'jade-seat-premium', 'Jade Seat', 'JZN'],
    ['330', crestline, '20A', 'emergency-seat', 'Economy Seat', 'RZN'],
    ['330', comfortia, '1K', 'evermint-seat-premium', 'Comfortia Seat', 'PES'],
    ['330', comfortia, '7A', 'emergency-seat', 'Jade Seat', 'JZN'],
    ['330', {}, '40K', 'emergency-seat', 'Economy Seat', 'RZN'],
  ])('of the %s, for %o, calls an open %s %s', (planeType, requestBook, name, status, typeLabel, ssr) => {
    const { seat } = spotOf(seatData(planeType, { [name]: 'Open' }, { requestBook }), name);
    expect(seat).toMatchObject({ status, typeLabel, ssr, serviceCharge: charge(75_000) });
  });

  // Seats 7A and 7B aren't listed at all; B is a middle column of the A320, hence the separate
  // state. 8A shows that a held seat looks different by aircraft, and 20C that an open seat stays
  // open even if a title is recorded for it.
  it.each([
    ['320', '7A', 'booked-seat', 'taken'],
    ['320', '7B', 'booked-seat-center', 'taken'],
    ['320', '8A', 'booked-seat', 'taken'],
    ['ATR', '8A', 'selected-seat', 'free'],
    ['330', '9A', 'selected-seat', 'free'],
    ['320', '17C', 'booked-seat-female', 'woman'],
    ['320', '18C', 'booked-seat', 'taken'],
    ['320', '20C', 'seat', 'free'],
  ])('of the %s calls %s %s', (planeType, name, status, standing) => {
    const listed = { '8A': 'HeldForThisSession', '9A': 'Reserved', '20C': 'Open' };
    const seatByGenders = Object.entries({ '17C': 'MRS', '18C': 'MSTR', '20C': 'MS' }).map(
      ([unitDesignator, title]) => ({ unitDesignator, title }),
    );
    const spot = spotOf(seatData(planeType, listed, { seatByGenders }), name);
    expect([spot.seat.status, spot.standing]).toEqual([status, standing]);
  });

  // Group 0 stays at 0 in spite of the extra 5, group 100 becomes 105, and the unknown group 7 has
  // no fee. With the second argument true, the fee of 100 turns into zeros in both currencies, but
  // keeps its currency code.
  it('adds an extra amount only to a fee, and hands out nothing but zeros for a free seat', () => {
    const seatGroupfees = [0, 100].map((amount) => ({ seatGroup: amount, serviceCharges: [charge(amount)] }));
    const lookup = new SeatLookup({ planeType: '320', seatGroupfees });
    expect([0, 100, 7].map((group) => lookup.getFee(group, 5)?.amount)).toEqual([0, 105, undefined]);
    expect(new SeatLookup({ planeType: '320', seatGroupfees }, true).getFee(100)).toEqual(charge(0));
  });

  // Up and down keep the letter if the target row has it, otherwise they take the nearest seat.
  // From 16A that is 15D, since 15A and 15C are hidden. Row 9 lies directly above row 15, and a
  // page down from row 52 stops at the last row, 53, where G is the rightmost seat.
  it.each([
    ['20C', 'ArrowRight', '20D'],
    ['20A', 'ArrowLeft', '20A'],
    ['16A', 'ArrowUp', '15D'],
    ['15G', 'ArrowUp', '9G'],
    ['48K', 'ArrowDown', '49K'],
    ['52K', 'PageDown', '53G'],
    ['20E', 'End', '20K'],
    ['20E', 'Tab', undefined],
  ])('leads from %s with %s to %s', (from, key, to) => {
    expect(seatToward(rowsOf({ planeType: '330' }), from, key)?.seat.name).toBe(to);
  });
});

describe('The seat map', () => {
  async function show(data: SeatData) {
    TestBed.configureTestingModule({ providers: [provideCore()] });
    // The labels are compared as English text, so the language must be loaded before the component
    // is created.
    TestBed.inject(I18nService).init('en-US', ['en-US']);
    await TestBed.inject(I18nService).complete();
    const map = TestBed.createComponent(AirplaneSeatComponent);
    const taps: SeatMapSeat[] = [];
    map.componentInstance.changeSeat.subscribe(({ seatChoosen }) => taps.push(seatChoosen));
    // Waiting for stability after each input lets the next line read the updated elements.
    const set = (input: string, value: unknown) => {
      map.componentRef.setInput(input, value);
      return map.whenStable();
    };
    await set('seatInfo', data);
    const element = map.nativeElement as HTMLElement;
    const seat = (name: string) => element.querySelector<HTMLElement>(`[name="${name}"]`)!;
    const tap = (...names: string[]) => {
      for (const name of names) seat(name).click();
      return map.whenStable();
    };
    const picked = () => [...element.querySelectorAll('.pickseat')].map((one) => one.getAttribute('name'));
    return { element, taps, set, seat, tap, picked };
  }

  it('reports every tap on a free seat, and marks the last', async () => {
    const map = await show(seatData('320', { '12A': 'Open', '21C': 'Open', '22C': 'Open' }));
    // The last row may appear later than the first ones, so the test waits for it before it taps.
    await vi.waitUntil(() => map.seat('31F'));
    expect(map.seat('21C').getAttribute('aria-label')).toBe('21C, Regular Zone, IDR 75,000, free');

    // 12A is open but in an exit row, and 7A is taken: neither is reported. The second tap on 22C
    // is.
    await map.tap('21C', '22C', '22C', '12A', '7A');
    expect(map.taps.map(({ name }) => name)).toEqual(['21C', '22C', '22C']);
    await map.set('seatConfirm', '21C');
    expect(map.picked()).toEqual(['22C']);

    await map.set('additionalNotAvailableSeat', ['21C']);
    await map.tap('21C');
    expect(map.taps).toHaveLength(3);
    // The exact match also rules out a leftover 'pickseat' class.
    expect(map.seat('21C').className).toBe('seat blockseat');
    expect(map.seat('21C').getAttribute('aria-label')).toBe('21C, Regular Zone, taken');
  });

  it('keeps the focus on its seat when another record comes', async () => {
    const map = await show(seatData('320', { '21C': 'Open' }));
    map.seat('21C').focus();
    await map.set('seatInfo', seatData('320', {}));
    // Reading the label from the focused element proves both things at once: the focus has stayed,
    // and the button shows the new state.
    expect(document.activeElement?.getAttribute('aria-label')).toBe('21C, Regular Zone, taken');
  });

  // The type must match a key exactly, including case and blanks. 'constructor' would find an
  // inherited member on a plain object, but not in a Map.
  it.each(['A330', '330 ', 'atr', 'constructor'])('draws nothing for "%s"', async (planeType) => {
    expect((await show({ planeType })).element.children).toHaveLength(0);
  });
});
