/*
 * Runs the passenger sheet with its real rules and texts, and replaces what lies around it: the
 * closing of the sheet, the blacklist and the overlays. A case opens it with signals as records,
 * taps the button in the footer, and looks at what the traveller is told or what the sheet closes
 * with.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { useAirline } from '../../../../testing/airline';
import { show } from '../../../../testing/show';
import { provideAnyPage } from '../../../../testing/visitor';
import { BlackListPaxListService } from '../../../booking/passengers/black-list-pax-list.service';
import { guestContact } from '../../../booking/passengers/rules/guest-start';
import { blankEntry } from '../../../booking/passengers/rules/passenger-entry';
import { clock } from '../../../core/dates/clock';
import { OpenSheet } from '../../../core/overlays/open-sheet';
import { Overlays } from '../../../core/overlays/overlays.service';
import { provideCore } from '../../../core/provide-core';
import { I18nService } from '../../../core/texts/i18n.service';
import type { QuickbookContact, QuickbookPaxEntry } from '../rules/party';
import { QuickbookPaxModalComponent } from './quickbook-pax-modal.component';

useAirline();
afterEach(() => clock.reset());

const contact = {
  Title: 'MRS',
  FirstName: 'Sari',
  LastName: 'Wijaya',
  PhoneNo: '81234567',
  Email: 'sari@example.test',
};
/**
 * Sixteen digits just reach the minimum length for 'KTP'; one less is a fault, as a case below
 * shows.
 */
const person = {
  FirstName: 'Budi',
  LastName: 'Santoso',
  Dob: '1990-01-01',
  DoctypeId: 'KTP',
  DocNumberId: '1'.repeat(16),
};
/**
 * DocNumber is the answer on vaccination. The sheet is opened with that question on, so an adult
 * without it would fail; the infant isn't asked.
 */
const adult = { ...blankEntry('ADT'), ...person, Title: 'MR', DocNumber: '0' };
const infant = { ...blankEntry('INF'), ...person, Sex: 'M' };

async function open(entries: QuickbookPaxEntry[], { IsInter = false, typed = {}, Date = '2027-01-01' } = {}) {
  const close = vi.fn();
  const isBlackListed = (first: string | null) => first === 'Banned';
  TestBed.configureTestingModule({
    providers: [
      provideCore(),
      provideAnyPage(),
      { provide: OpenSheet, useValue: { close } },
      { provide: BlackListPaxListService, useValue: { isBlackListed } },
    ],
  });
  // The texts have to be loaded before the sheet is shown, because the expected faults are English
  // sentences and not keys.
  TestBed.inject(I18nService).init('en-US', ['en-US']);
  await TestBed.inject(I18nService).complete();
  const overlays = TestBed.inject(Overlays);
  const alert = vi.spyOn(overlays, 'alert').mockResolvedValue(undefined);
  const toast = vi.spyOn(overlays, 'toast').mockResolvedValue();
  // A sheet opened on top answers with consent, like a traveller who accepts the invitation.
  const invitation = vi
    .spyOn(overlays, 'sheet')
    .mockResolvedValue({ role: 'confirm', data: { isAgree: true } });
  const Datapax = entries.map((entry) => signal(entry));
  // What a case passes as `typed` comes last, so it can blank or replace a contact field that is
  // valid otherwise.
  const PaxContact = signal<QuickbookContact>({ ...guestContact, ...contact, ...typed });
  const sheet = await show(QuickbookPaxModalComponent, {
    Datapax,
    PaxContact,
    IsInter,
    isShowVaccineStatus: true,
    requestBooking: { Date },
  });
  const save = async () => {
    await sheet.tap('ion-footer ion-button');
    // The faults arrive as one message with a line for each. Without an alert, the list is empty.
    return (alert.mock.lastCall?.[0].message as string | undefined)?.split('\n') ?? [];
  };
  return { ...sheet, save, close, toast, invitation, Datapax };
}

// The lists are compared whole and in order. The first passenger chose no document, yet the
// passport's minimum length is reported, since saving a trip abroad sets the type to 'P' before
// the checks. In the fourth case both passengers are banned, but the first has no title and so
// isn't looked up yet.
it.each<{ entries: QuickbookPaxEntry[]; IsInter?: boolean; typed?: object; faults: string[] }>([
  {
    entries: [blankEntry('ADT')],
    IsInter: true,
    faults: [
      'Passenger 1 - First Name Empty',
      'Passenger 1 - Last Name empty',
      'Passenger 1 - Title Empty',
      'Passenger 1 - Birthday Empty',
      'Document Number Empty',
      'Have at least 3 digit passport number',
      'Passenger 1 - Passport Number Empty',
      'Passenger 1 - Passport issued country Empty',
      'Passenger 1 - Passport expired date Empty',
      'Please fill your vaccination status',
    ],
  },
  {
    entries: [{ ...adult, DocNumberId: '1'.repeat(15) }],
    typed: { Title: '', PhoneNo: '', Email: 'sari@' },
    faults: [
      'Contact - Title Empty',
      'Contact - PhoneNo Empty',
      'Contact - Email Not Valid',
      'Have at least 16 digit id number',
    ],
  },
  {
    entries: [{ ...adult, DoctypeId: 'P', DocNumberId: 'A12' }],
    faults: ['Passport issued country empty, pax Budi', 'Passport expired date empty, pax Budi'],
  },
  {
    entries: [
      { ...adult, FirstName: 'Banned', Title: '' },
      { ...adult, FirstName: 'Banned' },
    ],
    faults: [
      'Passenger 1 - Title Empty',
      'Passenger 2 - Can not add passenger, please contact our customer service',
    ],
  },
  {
    entries: [
      adult,
      { ...blankEntry('CHD'), ...person, Dob: null, DoctypeId: null },
      { ...infant, Dob: '', Sex: '' },
    ],
    faults: [
      'Passenger 2 - Birthday Empty',
      'Id Empty',
      'Passenger 2 - Child birthday Empty',
      'Passenger 3 - Birthday Empty',
      'Passenger 3 - Sex Empty',
      'Passenger 3 - Infant birthday Empty',
    ],
  },
])('stays open and says $faults.0', async ({ entries, faults, ...options }) => {
  const { save, close } = await open(entries, options);
  expect(await save()).toEqual(faults);
  expect(close).not.toHaveBeenCalled();
});

// The clock stands exactly 25 months after the first birthday, which is too old. The second is a
// day later, so only 24 months are complete. The adult's missing title would be a fault too; the
// empty list shows that the infant's age is reported alone.
it('tells of an infant of 25 months and of nothing else, and takes one of 24', async () => {
  clock.set('2021-09-10T12:00:00');
  const { save, close, toast, Datapax } = await open([
    { ...adult, Title: '' },
    { ...infant, Dob: '2019-08-10' },
  ]);
  expect(await save()).toEqual([]);
  expect(toast.mock.lastCall?.[0]).toMatch(/^Budi Santoso - Age is not between 0 and 2/);
  expect(close).not.toHaveBeenCalled();

  // The test and the open sheet share these signals, so setting them corrects the form as typing
  // would.
  Datapax[0]!.set(adult);
  Datapax[1]!.set({ ...infant, Dob: '2019-08-11' });
  await save();
  expect(close.mock.lastCall?.[0]).toBe('confirm');
});

it("confirms with the contact's whole name and number, and the answer to the invitation", async () => {
  clock.set('2021-09-10T12:00:00');
  // The outdated Phone has to give way to PhoneNo, which is copied over it when the sheet is
  // confirmed.
  const { save, close, invitation } = await open([adult], { Date: '2021-10-01', typed: { Phone: 'old' } });
  // The answer to the invitation arrives asynchronously. Saving before it would confirm with
  // isJoinTopSpender still false.
  await vi.waitFor(() => expect(invitation).toHaveResolved());
  await save();
  expect(close.mock.lastCall).toMatchObject([
    'confirm',
    { contact: { FullName: 'Sari Wijaya', Phone: '81234567' }, isJoinTopSpender: true },
  ]);
});
