/*
 * Checks the rules for guests by following people from the profile or the sheet into the order.
 * The fixtures are a member, a visitor without credentials and another person, and `edited` plays
 * the sheet's answer. As the functions return new objects, a test can carry one result into the
 * next step and still compare it with the earlier one.
 */
import type { HotelContactPerson } from 'contract/hotel';
import type { CredentialsService } from '../../core/session/credentials.service';
import { HotelSpecialRequest } from '../booking-state';
import {
  asEdited,
  missingNames,
  nobody,
  orderedFor,
  selectMode,
  startingGuests,
  travellerOf,
  withPerson,
} from './guests';

/**
 * The title's capitals differ from the `Mrs` of the order, which `startingGuests` finds by
 * ignoring case.
 */
const member = {
  credentials: { email: 'sari@skyvale.test', customer_number: '4711', lms_id: 'L1' },
  userDetails: {
    Title: 'MRS',
    FirstName: 'Sari',
    LastName: 'Wijaya',
    FullName: 'Sari Wijaya',
    PhoneCode: '62',
    PhoneNumber: '81234567890',
  },
} as CredentialsService;
const noMember = {} as CredentialsService;
const budi = { ...nobody, FirstName: 'Budi', LastName: 'Santoso', AreaCode: '62', Phone: '8111' };
const edited = (person: HotelContactPerson) => ({
  pax: asEdited(person),
  isSkyvalePromo: false,
  isSkyvalePartnerPromo: false,
});

const names = ({ contact, guest }: ReturnType<typeof orderedFor>) =>
  [contact, guest].map((one) => one.FirstName);

it('books for the member, who alone brings the customer number', () => {
  const start = startingGuests(member);
  expect(start).toMatchObject({ choice: 1, contact: { Title: 'Mrs', CustomerNo: '4711' } });
  const { contact, guest } = orderedFor(start);
  expect([contact.AccountLmsId, travellerOf(guest, { smokingPreferences: [] }, []).AccountLmsId]).toEqual([
    'L1',
    '',
  ]);
  // Choosing the mode again drops the membership, but not the name.
  expect(selectMode(start, 1).contact).toMatchObject({ FirstName: 'Sari', CustomerNo: '' });
});

it('books for whoever was entered last, as the contact too', () => {
  const other = withPerson(startingGuests(member), 2, edited(budi));
  expect(other).toMatchObject({
    choice: 2,
    contact: nobody,
    other: { FullName: 'Budi Santoso', Phone: '8111' },
  });
  // `mode` is still 1 here, as `withPerson` sets only `choice`. The empty contact makes
  // `orderedFor` decide for 2, so both roles go to the other person.
  expect(names(orderedFor(other))).toEqual(['Budi', 'Budi']);
  const own = withPerson(other, 1, edited({ ...budi, FirstName: 'Ani' }));
  expect([names(orderedFor(own)), own.other]).toEqual([['Ani', 'Ani'], nobody]);
});

it('names all that is missing at once', () => {
  // Without credentials the mode is 2, but the empty `other` turns the decision to 1. The empty
  // contact then fills both roles, and each role lacks two names.
  expect(missingNames(orderedFor(startingGuests(noMember))).join(',')).toBe(
    'Please Fill Contact Firstname,Please Fill Contact Lastname,Please Fill Guest Firstname,Please Fill Guest Lastname',
  );
  // The member has chosen to book for another person, but entered none.
  expect(missingNames(orderedFor(selectMode(startingGuests(member), 2)))).toHaveLength(4);
});

it('tells the hotel of the wishes, and of no preference where the room has none', () => {
  const wishes = [HotelSpecialRequest.SMOKING, HotelSpecialRequest.EARLY_CHECKIN];
  // The room's options go to the hotel whole, whatever the wishes: the wish `SMOKING` ends up only
  // in `SpecialRequest`.
  const room = { bedType: '1 king bed', smokingPreferences: ['Non-smoking', 'Smoking'] };
  expect(travellerOf(budi, room, wishes)).toMatchObject({
    PaxType: 'ADT',
    BedTypePreference: '1 king bed',
    SpecialRequest: 'Smoking Room,Early Checkin',
    SmokingPreference: 'Non-smoking,Smoking',
  });
  expect(travellerOf(budi, { smokingPreferences: [] }, [])).toMatchObject({
    SpecialRequest: '',
    SmokingPreference: null,
  });
});
