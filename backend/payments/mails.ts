import { localText } from '../frame/days.ts';
import { rupiah } from '../frame/money.ts';
import type { Mail } from '../identity/mailbox.ts';
import { flightName } from '../network/timetable.ts';
import { type Booking, balanceOf, costOf, flightsOf, paymentCodeOf } from '../reservations/booking.ts';

/** The address of a booking's itinerary, which needs the booking's code and a last name. */
export function itineraryAddress({ code, travellers }: Booking, origin: string): string {
  return `${origin}/public-itinerary?pnr=${code}&lastname=${encodeURIComponent(travellers[0]!.name.lastName)}`;
}

/** What was bought, a line for each flight, room or membership. */
export function purchaseLines(booking: Booking): string[] {
  if (!booking.journeys.length) return booking.fees.map(({ note }) => note);
  return flightsOf(booking).map(({ flight }) => {
    const leaves = localText(flight.departure).slice(0, 16).replace('T', ' ');
    return `${flightName(flight)}, ${flight.from} to ${flight.to}, ${leaves}`;
  });
}

export function ticketMail(booking: Booking, origin: string): Mail {
  const isFlight = booking.journeys.length > 0;
  return mail(booking, origin, isFlight ? 'Your e-ticket' : 'Your receipt', [
    `thank you: ${rupiah(costOf(booking))} is paid, and your booking is confirmed.`,
    purchaseLines(booking).join('\n'),
  ]);
}

export function holdMail(booking: Booking, origin: string, voucher: string): Mail {
  return mail(booking, origin, 'Your booking is held', [
    `please pay ${rupiah(balanceOf(booking))} in time, with the payment code ${paymentCodeOf(booking)}.`,
    // This mail goes out while nothing is paid, so a voucher that it names was refused.
    ...(voucher ? [`Your voucher ${voucher} has not been used for it.`] : []),
  ]);
}

function mail(booking: Booking, origin: string, subject: string, paragraphs: string[]): Mail {
  const { email, firstName, lastName } = booking.contact!;
  const link = itineraryAddress(booking, origin);
  return {
    to: email,
    subject: `${subject}: ${booking.code}`,
    text: [`Dear ${firstName} ${lastName},`, ...paragraphs, link, 'Skyvale'].join('\n\n'),
    link,
  };
}
