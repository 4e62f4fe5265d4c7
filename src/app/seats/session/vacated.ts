import type { SeatData } from '../../travel/seats/seat-segment';

/**
 * The cabin after a passenger has moved away from a seat. One that was the booking's when the cabin was read would
 * go on looking taken; with any other the answer is the same record, so that no new map is drawn.
 */
export function vacated(data: SeatData, designator?: string | null): SeatData {
  const seatIn = ({ equipmentInfos }: Pick<SeatData, 'equipmentInfos'>) =>
    equipmentInfos?.[0]?.compartments
      ?.flatMap(({ seats }) => seats)
      .find(({ seatDesignator }) => seatDesignator === designator);
  if (seatIn(data)?.seatAvailability !== 'HeldForThisSession') return data;

  const after = { ...data, equipmentInfos: structuredClone(data.equipmentInfos) };
  seatIn(after)!.seatAvailability = 'Open';
  return after;
}
