/*
 * Fills a new airline with people: the guest account, the demo members with their cards and miles,
 * and members known only to the partner's programme. Everything is derived from the tables, the
 * configuration and the start time, and phone and identity numbers are drawn from a generator
 * seeded with the email.
 */
import { Random } from '../frame/random.ts';
import { halcyraMilesCard, trailMilesCard } from '../identity/cards.ts';
import { type Person, profileOf } from '../identity/profile.ts';
import { hashPassword } from '../identity/secrets.ts';
import type { World } from '../world.ts';
import { milesHistory } from './miles.ts';
import { demoAccounts, partnerMembers } from './people.ts';

/** Adds the guest account, the demo accounts and the partner's members to a new airline. */
export function openDemoAccounts(world: World): void {
  const { config, clock, identity, miles: book } = world;
  const { accounts, halcyraMiles } = identity;
  const today = clock.now();
  // Hashed once and shared by the demo accounts and the partner's members. The guest account has
  // its own.
  const password = hashPassword(config.loginTestPass);

  accounts.add({
    profile: profileOf({ ...contact(config.b2cUname), ...nobody, email: config.b2cUname }),
    password: hashPassword(config.b2cPwd),
    guest: true,
    customerNumber: undefined,
    subscriber: false,
  });

  // `miles` is renamed because `halcyraMiles` is already the partner's register here, and `shows`
  // is taken out so that it doesn't end up in the person's data.
  for (const { trailMiles, halcyraMiles: miles, account, shows: _, ...person } of demoAccounts(config)) {
    const owner = { ...contact(person.email), ...person };
    const profile = profileOf(owner);
    const card = miles && halcyraMilesCard(person.email, profile.fullName, today, miles);
    // The partner's register and the account below get the same card object, so both show the same
    // number.
    if (card) halcyraMiles.add({ person: owner, password, active: true, card });
    // The card opens with 0 award miles. The figure from the table goes to the history that is
    // booked below, and must not be counted on the card as well.
    const member = accounts.add({
      profile,
      password,
      trailMiles: trailMiles && {
        ...trailMilesCard(person.email, today, { ...trailMiles, awardMiles: 0 }),
        enrollmentDate: '2021-03-08',
        status: trailMiles.emailUnconfirmed ? 'INACTIVEEMAIL' : 'ACTIVE',
      },
      halcyraMiles: card,
      ...account,
    });
    // Has to wait for `accounts.add`, since the entries are booked for the member it returns.
    if (trailMiles)
      book.add(member, 'trailMiles', ...milesHistory(person.email, trailMiles.awardMiles, today.getTime()));
  }

  for (const { email, person, active, miles } of partnerMembers) {
    const name = `${person.firstName} ${person.lastName}`;
    // These people enter only the partner's register, so the airline has no account for them.
    halcyraMiles.add({
      person: { ...contact(email), ...person, email },
      password,
      active,
      card: halcyraMilesCard(email, name, today, miles),
    });
  }
}

const nobody = {
  title: 'MR',
  firstName: 'Guest',
  lastName: 'Guest',
  gender: 'M',
  dob: '1990-01-01',
} as const;

/** A phone and an identity number that stay the same from one start to the next. */
function contact(email: string): Pick<Person, 'phoneCode' | 'phoneNumber' | 'identityNo'> {
  // The order of the draws is part of the result: the phone takes the first 8 digits and the
  // identity number the next 14, so swapping them would change both.
  const random = new Random(email);
  const digits = (length: number) => random.code(length, '0123456789');
  return { phoneCode: '62', phoneNumber: `812${digits(8)}`, identityNo: `32${digits(14)}` };
}
