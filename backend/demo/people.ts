/*
 * Describes the people who can sign in to the demo airline, and the members of a partner programme
 * who have yet to register. Small helpers fill in names, homes and companies, so that each entry
 * shows mainly what sets it apart. The accounts come from a function because the first email is
 * taken from the configuration, while the partner members are constant. Trips, funds and the
 * sports community refer to these people by email, so an email changed here must be changed there
 * as well.
 */
import type { CorporatePartner } from '../../contract/corporate.ts';
import type { AppConfig } from '../../config/schema.ts';
import type { Account } from '../identity/accounts.ts';
import type { Miles } from '../identity/cards.ts';
import type { Person } from '../identity/profile.ts';

/**
 * Phone and identity number are left out, yet `memberParty` and `fillCommunity` read them from the
 * profile. Whatever opens an account from this has to supply them.
 */
export interface DemoAccount extends Omit<Person, 'phoneCode' | 'phoneNumber' | 'identityNo'> {
  /** What signing in with it shows. */
  shows: string;
  /**
   * Leaving a card out means that the member has none, whereas a card with 0 miles is still a
   * card.
   */
  trailMiles?: Miles & { emailUnconfirmed?: true };
  halcyraMiles?: Miles;
  /**
   * Fields that differ from an ordinary account. A key set to undefined is not the same as a
   * missing one: when spread over defaults it replaces them, which is how an entry can ask for no
   * customer number.
   */
  account?: Partial<Account>;
}

/** An account for each branch of the sign-in. All have the password that the login form is prefilled with. */
export function demoAccounts({ loginTestUser }: AppConfig): DemoAccount[] {
  // Each call makes new objects. The configured user must not share an email with another entry,
  // because accounts are looked up by email.
  return [
    {
      shows: 'a member with both cards',
      email: loginTestUser,
      ...woman('Sari', 'Wulandari', '1991-04-17'),
      ...home('Jl. Cisitu Indah No. 14', 'KOTA-BANDUNG', '40135'),
      trailMiles: { awardMiles: 24_650, tierMiles: 18_200 },
      halcyraMiles: { awardMiles: 41_300, tierMiles: 12_800 },
    },
    {
      shows: 'a member without cards, enrolled by a travel agent',
      email: 'budi@skyvale.test',
      ...man('Budi', 'Santoso', '1984-09-02'),
      ...home('Jl. Rungkut Asri Tengah No. 8', 'KOTA-SURABAYA', '60293'),
      account: { subscriber: false, enrolledBy: 'AGENT' },
    },
    {
      shows: 'a TrailMiles card whose e-mail is not confirmed',
      email: 'ratna@skyvale.test',
      ...woman('Ratna', 'Puspitasari', '1996-12-05'),
      ...home('Jl. Kaliurang Km. 7', 'KABUPATEN-SLEMAN', '55581'),
      trailMiles: { awardMiles: 500, tierMiles: 500, emailUnconfirmed: true },
    },
    {
      shows: 'a corporate member',
      email: 'andi@skyvale.test',
      ...man('Andi', 'Pratama', '1988-02-21'),
      ...home('Jl. Tebet Timur Dalam No. 31', 'KOTA-JAKARTA-SELATAN', '12820'),
      trailMiles: { awardMiles: 88_400, tierMiles: 61_900 },
      account: employee({ Status: 'ACTIVE', Code: 'NKS', Name: 'PT Nusantara Karya Sejahtera' }),
    },
    {
      shows: 'a corporate member whose company has left',
      email: 'rina@skyvale.test',
      ...woman('Rina', 'Hartono', '1990-07-30'),
      ...home('Jl. Pandanaran No. 52', 'KOTA-SEMARANG', '50241'),
      account: employee({ Status: 'INACTIVE', Code: 'SBM', Name: 'PT Samudra Biru Mandiri' }),
    },
    {
      shows: 'a corporate member of no known company',
      email: 'yusuf@skyvale.test',
      ...man('Yusuf', 'Hidayat', '1979-11-11'),
      ...home('Jl. Ahmad Yani No. 117', 'KOTA-BALIKPAPAN', '76123'),
      account: { organisation: 'LAMA', corporate: {} },
    },
    {
      shows: 'an account that is not activated',
      email: 'putri@skyvale.test',
      ...woman('Putri', 'Anggraini', '2000-05-24'),
      ...home('Jl. Teuku Umar No. 76', 'KOTA-DENPASAR', '80113'),
      account: { active: false },
    },
    {
      shows: 'a member with one name',
      email: 'sutrisno@skyvale.test',
      ...man('Sutrisno', 'Sutrisno', '1972-01-09'),
      ...home('Jl. Slamet Riyadi No. 203', 'KOTA-SURAKARTA', '57141'),
      trailMiles: { awardMiles: 9_150, tierMiles: 31_000 },
    },
    {
      shows: 'a member without a customer number',
      email: 'maya@skyvale.test',
      ...woman('Maya', 'Kusumawati', '1993-08-14'),
      ...home('Jl. Sisingamangaraja No. 40', 'KOTA-MEDAN', '20217'),
      trailMiles: { awardMiles: 0, tierMiles: 0 },
      account: { customerNumber: undefined, subscriber: undefined, enrolledBy: undefined },
    },
  ];
}

export interface PartnerMember {
  shows: string;
  email: string;
  /**
   * Kept as an object of its own, not spread into the entry as in `DemoAccount`, and without any
   * home.
   */
  person: Pick<Person, 'title' | 'firstName' | 'lastName' | 'gender' | 'dob'>;
  /**
   * Tells whether the membership is active with the partner; it says nothing about an account with
   * the airline.
   */
  active: boolean;
  miles: Miles;
}

/** Members of HalcyraMiles who have no account with the airline yet, with the same password. */
export const partnerMembers: readonly PartnerMember[] = [
  {
    shows: 'can register with it',
    email: 'agus@halcyra.test',
    person: man('Agus', 'Setiawan', '1986-03-27'),
    active: true,
    miles: { awardMiles: 15_700, tierMiles: 6_400 },
  },
  {
    shows: 'must first activate it with HalcyraMiles',
    email: 'fitri@halcyra.test',
    person: woman('Fitri', 'Handayani', '1998-10-18'),
    active: false,
    miles: { awardMiles: 0, tierMiles: 0 },
  },
];

/**
 * Must stay a function declaration, as must `man`: `partnerMembers` calls both while the module
 * loads, before this line is reached, and a `const` arrow function would not be ready yet. `as
 * const` keeps the title and gender as literal types instead of widening them to string.
 */
function woman(firstName: string, lastName: string, dob: string) {
  return { title: 'MRS', firstName, lastName, gender: 'F', dob } as const;
}

function man(firstName: string, lastName: string, dob: string) {
  return { title: 'MR', firstName, lastName, gender: 'M', dob } as const;
}

function home(address: string, city: string, zipCode: string) {
  return { address, city, zipCode };
}

/**
 * Makes the account fields of an employee from one company, so that the organisation and the
 * partner's code always agree. The member of no known company is written without this helper,
 * since that entry needs an organisation with no company details behind it.
 */
function employee(company: Pick<CorporatePartner, 'Status' | 'Code' | 'Name'>): Partial<Account> {
  // The discount code is derived whatever the status, and only the baggage depends on it: an
  // active company with code NKS gets CORPNKS and CB10, an inactive one with code SBM gets CORPSBM
  // and "0".
  return {
    organisation: company.Code,
    corporate: {
      PertnerItem: {
        ...company,
        Npwp: '01.234.567.8-091.000',
        Address: 'Jl. Jenderal Sudirman Kav. 21, Jakarta',
      },
      AccountRequestor: {
        PartnerCorpName: company.Name,
        PartnerCorpDiscount: `CORP${company.Code}`,
        PartnerCorpBaggage: company.Status === 'ACTIVE' ? 'CB10' : '0',
      },
    },
  };
}
