// Both libraries are fetched with the first barcode: the drawing one is megabytes of code, and most starts of
// the airline never need it.
import type { BookedLeg } from '../../contract/reservation.ts';
import type { Name } from '../reservations/booking.ts';

/** The data of a boarding pass, for one person on one leg. */
export interface Boarding {
  code: string;
  name: Name;
  /** An infant sits on a lap, and has no seat of its own. */
  who: keyof typeof descriptions;
  leg: BookedLeg;
  cabin: string;
  /** Empty until one is given. */
  seat: string;
  sequence: number;
}

/** The codes of the standard for kinds of passengers. */
const descriptions = { adult: '0', child: '3', infant: '4', adultWithInfant: '6' } as const;
const checkedIn = '1';
const fromTheWeb = 'W';
const nameLength = 20;

/** Few columns make wide bars, which a phone's narrow screen needs. */
const columns = 4;
/** The white margin that a scanner needs around the barcode, in widths of a bar. */
const quietZone = 4;
/** Each column is 17 bars wide; the marks at both ends take 69. */
const barsAcross = 17 * columns + 69 + 2 * quietZone;
/** The resolution of an airport's printer for boarding passes. */
const dotsPerMillimetre = 8;

/** Encodes a boarding pass by the airlines' common standard, whose numbers have fixed widths. */
export async function boardingText({ code, name, who, leg, cabin, seat, sequence }: Boarding) {
  const { encode } = await import('bcbp');
  return encode({
    data: {
      passengerName: nameField(name),
      passengerDescription: descriptions[who],
      checkInSource: fromTheWeb,
      boardingPassIssuanceSource: fromTheWeb,
      legs: [
        {
          operatingCarrierPNR: code,
          departureAirport: leg.departureStation,
          arrivalAirport: leg.arrivalStation,
          operatingCarrierDesignator: leg.flightDesignator.carrierCode,
          flightNumber: leg.flightDesignator.flightNumber.padStart(4, '0'),
          flightDate: new Date(`${leg.std}Z`),
          compartmentCode: cabin,
          seatNumber: who === 'infant' ? 'INF' : seat && seat.padStart(4, '0'),
          checkInSequenceNumber: `${sequence}`.padStart(4, '0'),
          passengerStatus: checkedIn,
        },
      ],
    },
  });
}

/** Writes a name in plain capitals. Cuts a long last name to leave room for the first name's initial. */
export function nameField({ firstName, lastName }: Name): string {
  const plain = (text: string) =>
    text
      .normalize('NFD')
      .toUpperCase()
      .replace(/[^A-Z ]/g, '');
  return `${plain(lastName).slice(0, nameLength - 2)}/${plain(firstName)}`.slice(0, nameLength);
}

/** Draws a PDF417 barcode as a PNG in Base64, at least this many millimetres wide and high. */
export async function drawBarcode(text: string, width: number, height: number): Promise<string> {
  const { toBuffer } = await import('@bwip-js/node');
  // The picture is never lower than a quarter of its width. Bars take whole dots, or they would blur.
  const scale = Math.ceil((Math.max(width, 4 * height) * dotsPerMillimetre) / barsAcross);
  const symbol = { bcid: 'pdf417', columns, eclevel: 3 };
  const picture = await toBuffer({ ...symbol, text, scale, padding: quietZone, backgroundcolor: 'FFFFFF' });
  return picture.toString('base64');
}
