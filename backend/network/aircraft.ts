export type AircraftType = 'A320' | 'A330' | 'ATR';

export interface Aircraft {
  /** The name of the type in the legs of a flight. */
  equipment: '320' | '330' | 'ATR';
  /** Kilometres an hour, gate to gate on a long sector. */
  speed: number;
  economySeats: number;
  /** Seats of the premium class, Crestline. */
  premiumSeats: number;
  /** Kilograms of free baggage. */
  baggage: number;
}

export const fleet: Record<AircraftType, Aircraft> = {
  A320: { equipment: '320', speed: 800, economySeats: 156, premiumSeats: 24, baggage: 20 },
  A330: { equipment: '330', speed: 860, economySeats: 324, premiumSeats: 36, baggage: 20 },
  ATR: { equipment: 'ATR', speed: 470, economySeats: 72, premiumSeats: 0, baggage: 10 },
};
