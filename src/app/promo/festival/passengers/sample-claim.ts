import type { BnvClaim } from 'contract/promo';

/** For the gallery and for tests: the airline's answer to a winner. */
export function claimOf(firstName: string, lastName: string, signature = ''): BnvClaim {
  const name = { title: 'MR', firstName, lastName };
  const email = `${firstName.toLowerCase()}@festival.test`;
  return {
    statusCode: 200,
    statusMessage: 'SUCCESS',
    data: {
      signature,
      contactInfo: { name, email, phoneCode: '62', phone: '81234009871', address: 'Jl. Cikini Raya 73' },
      paxInfo: { name, nationality: 'ID', birthDate: '1997-06-21' },
    },
  };
}
