import type { SeatData } from '../../travel/seats/seat-segment';

/**
 * Returns the cabin after a passenger has left a seat, which would go on looking taken if the booking held it
 * when the cabin was read. For any other seat, returns the same record, so that no new map is rendered.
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
