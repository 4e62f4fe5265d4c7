import type { BnvInfoRequest, BnvInfoResponse, BnvRefusal } from '../../contract/promo.ts';
import { festivalClass } from '../fares/booking-classes.ts';
import { flightsOf } from './booking.ts';
import type { Reservations } from './reservations.ts';

interface Claim {
  email: string;
  person: { title: string; firstName: string; lastName: string };
  birthDate: string;
  phone: string;
  address: string;
  /** The ticket was used before this airline opened. */
  isUsed?: true;
}

/** The winners of the festival's raffle: one ticket each. */
export const festivalClaims: readonly Claim[] = [
  {
    email: 'wahyu@festival.test',
    person: { title: 'MR', firstName: 'Wahyu', lastName: 'Nugroho' },
    birthDate: '1997-06-21',
    phone: '81234009871',
    address: 'Jl. Cikini Raya No. 73, Jakarta',
  },
  {
    email: 'melati@festival.test',
    person: { title: 'MS', firstName: 'Melati', lastName: 'Kirana' },
    birthDate: '1995-02-11',
    phone: '81390225514',
    address: 'Jl. Prawirotaman No. 8, Yogyakarta',
    isUsed: true,
  },
];

/** Opens a booking session for a winner. Anybody else gets the reason why not. */
export function claimTicket(
  reservations: Reservations,
  { email, fullname }: BnvInfoRequest,
): BnvInfoResponse {
  if (!/^\S+@\S+\.\S+$/.test(email.trim())) return refusal('55044');
  const claim = festivalClaims.find(
    (entry) => isSame(entry.email, email) && isSame(fullNameOf(entry), fullname),
  );
  if (!claim) return refusal('55041');
  if (isUsed(reservations, claim)) return refusal('55042');
  const { person: name, phone, address, birthDate } = claim;
  return {
    statusCode: 200,
    statusMessage: 'SUCCESS',
    data: {
      signature: reservations.open(),
      contactInfo: { name, email: claim.email, phoneCode: '62', phone, address },
      paxInfo: { name, nationality: 'ID', birthDate },
    },
  };
}

export function fullNameOf({ person: { firstName, lastName } }: Claim): string {
  return `${firstName} ${lastName}`;
}

/** Whether a winner has used the ticket for a booking. One that has lapsed unpaid doesn't count. */
function isUsed(reservations: Reservations, claim: Claim): boolean {
  return (
    !!claim.isUsed ||
    reservations
      .standing()
      .some(
        (booking) =>
          booking.code &&
          flightsOf(booking).some(({ fare }) => fare === festivalClass) &&
          booking.travellers.some(({ name }) =>
            isSame(`${name.firstName} ${name.lastName}`, fullNameOf(claim)),
          ),
      )
  );
}

function refusal(statusMessage: BnvRefusal['statusMessage']): BnvRefusal {
  return { statusCode: 0, statusMessage, data: null };
}

/** Compares texts as typed on a phone, without regard to capitals and extra spaces. */
function isSame(a: string, b: string): boolean {
  const plain = (text: string) => text.trim().replace(/\s+/g, ' ').toLowerCase();
  return plain(a) === plain(b);
}
