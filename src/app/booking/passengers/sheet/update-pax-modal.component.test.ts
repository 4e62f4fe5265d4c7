import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { clock } from '../../../core/dates/clock';
import { OpenSheet } from '../../../core/overlays/open-sheet';
import { Overlays } from '../../../core/overlays/overlays.service';
import { provideCore } from '../../../core/provide-core';
import { I18nService } from '../../../core/texts/i18n.service';
import { blankEntry } from '../rules/passenger-entry';
import { memberSheet, type Person } from './situation';
import { UpdatePaxModalComponent } from './update-pax-modal.component';

// The clock is shared by the tests, and one of them sets it to 2021. Without the reset, the later
// ones would run at that date.
afterEach(() => clock.reset());

/**
 * Takes the record's first value and any further inputs by name, and resolves after the first
 * rendering, when ngOnInit has already run.
 */
async function open(person: Person, inputs: object = {}) {
  const close = vi.fn();
  TestBed.configureTestingModule({
    providers: [provideCore(), provideRouter([]), { provide: OpenSheet, useValue: { close } }],
  });
  // The spies must stand before the component is created, because opening alone can already show a
  // toast.
  const toast = vi.spyOn(TestBed.inject(Overlays), 'toast').mockResolvedValue();
  const alert = vi.spyOn(TestBed.inject(Overlays), 'alert').mockResolvedValue(undefined);
  TestBed.inject(I18nService).init('en-US', ['en-US']);
  // Some tests compare English sentences, so the texts are awaited before anything is rendered.
  await TestBed.inject(I18nService).complete();
  // The sheet writes into this very signal. Tests read its edits here and can change the record
  // from outside.
  const record = signal(person);
  const fixture = TestBed.createComponent(UpdatePaxModalComponent);
  // Datapax is a required input and throws if it's read unset, so the inputs are set before the
  // first rendering.
  for (const [name, value] of Object.entries({ Datapax: record, ...inputs }))
    fixture.componentRef.setInput(name, value);
  await fixture.whenStable();

  const sheet = fixture.nativeElement as HTMLElement;
  // Lists places in document order. Expected lists therefore follow the layout, not the order of
  // the rules.
  const places = (selector: string) =>
    [...sheet.querySelectorAll<HTMLElement>(selector)].map(({ dataset }) => dataset['place']);
  return {
    ...{ sheet, close, toast, alert },
    record,
    rows: () => places('[data-place]'),
    marked: () => places('.border-error'),
    // Relies on the saving button being the first `ion-button` in the markup.
    save: () => {
      sheet.querySelector('ion-button')!.click();
      return fixture.whenStable();
    },
    // Sends the opposite of the box's present state, as a tap would. It takes the first checkbox,
    // which must be the one for the missing last name.
    tickNoLastName: () => {
      const box = sheet.querySelector('ion-checkbox')!;
      box.dispatchEvent(new CustomEvent('ionChange', { detail: { checked: !box.checked } }));
      return fixture.whenStable();
    },
    // The value is set before the event, in the order of a real keystroke.
    typeFirstName: (name: string) => {
      const field = sheet.querySelector<HTMLIonInputElement>('[data-place=FirstName] ion-input')!;
      field.value = name;
      field.dispatchEvent(new CustomEvent('ionInput'));
      return fixture.whenStable();
    },
    // Merges into the record from outside, without going through a field.
    change: (changes: Person) => {
      record.update((before) => ({ ...before, ...changes }));
      return fixture.whenStable();
    },
  };
}

it('marks only on saving, and takes a mark away with its cause', async () => {
  const { marked, save, change, close } = await open(blankEntry('CHD'), { Idx: 1 });
  expect(marked()).toEqual([]);
  await save();
  // The missing type of document marks two places, DoctypeId and DocNumberId. Index 1 isn't the
  // first passenger, so phone and e-mail aren't asked for, and a child needs no title.
  expect(marked()).toEqual(['FirstName', 'LastName', 'Dob', 'DoctypeId', 'isTnCAgree', 'DocNumberId']);

  await change({ FirstName: 'Bayu', DoctypeId: 'KTP' });
  // The first name was filled and is emptied again, yet its mark doesn't come back before the next
  // saving. Nor does the number get a mark, though "KTP" now asks for 16 characters.
  await change({ FirstName: '' });
  expect(marked()).toEqual(['LastName', 'Dob', 'isTnCAgree']);
  expect(close).not.toHaveBeenCalled();
});

it('says what the terms lack, also to who hears their box', async () => {
  const { sheet, save } = await open(blankEntry('CHD'), { Idx: 1 });
  await save();
  // Follows the id from the control to its message, so the test also fails if the text is visible
  // but not linked to the box.
  const described = sheet.querySelector('[aria-describedby^=tick-box]')!.getAttribute('aria-describedby')!;
  expect(sheet.querySelector(`#${described}`)?.textContent).toBe('Please accept term and condition');
});

it('asks for no last name of who has none, and for no 16 digits of a student', async () => {
  // Three characters are too few for "KTP", which needs 16, but enough for "STU", which needs 3.
  // Changing the type alone must therefore clear the number's mark.
  const budi = { ...blankEntry('CHD'), FirstName: 'Budi', DoctypeId: 'KTP', DocNumberId: '123' };
  const { marked, save, change, tickNoLastName } = await open(budi, { Idx: 1 });
  await save();
  await tickNoLastName();
  await change({ DoctypeId: 'STU' });
  expect(marked()).toEqual(['Dob', 'isTnCAgree']);
});

it('corrects a single name wherever it stands, and gives the last name back with the box', async () => {
  const first = await open({ ...blankEntry('CHD'), FirstName: 'Bdui', LastName: 'Santoso' }, { Idx: 1 });
  await first.tickNoLastName();
  // A missing last name is recorded as a copy of the first name, and the box is read back from
  // that.
  expect(first.record()).toMatchObject({ FirstName: 'Bdui', LastName: 'Bdui' });

  // The sheet opens anew after it was saved, or closed for the choice of a country.
  TestBed.resetTestingModule();
  // The second sheet gets only the record of the first. It must still tell that the names belong
  // together, and give back "Santoso" when the box is cleared.
  const { record, typeFirstName, tickNoLastName } = await open(first.record(), { Idx: 1 });
  await typeFirstName('Budi');
  expect(record()).toMatchObject({ FirstName: 'Budi', LastName: 'Budi' });
  await tickNoLastName();
  expect(record()).toMatchObject({ FirstName: 'Budi', LastName: 'Santoso' });
});

it.each([
  ['P', true],
  ['', false],
])("begins with the opener's type %j, and then follows the choice", async (chooseDoctypeFromEdit, shows) => {
  // The record holds "P" in both cases, so the difference comes from the opener's type alone. The
  // change of the name checks that an unrelated edit doesn't replace that type.
  const { rows, change } = await open({ ...blankEntry('CHD'), DoctypeId: 'P' }, { chooseDoctypeFromEdit });
  await change({ FirstName: 'Budi' });
  expect(rows().includes('DocIssue')).toBe(shows);
  await change({ DoctypeId: 'KTP' });
  expect(rows()).not.toContain('DocIssue');
  await change({ DoctypeId: 'P' });
  expect(rows()).toContain('DocIssue');
});

it("tells of the holiday, and confirms a corrected birthday although the age's mark stays", async () => {
  // At this date, the birthday in 2015 gives an age of 6 and the corrected one in 1995 gives 26,
  // on either side of the limit of 18.
  clock.set('2021-07-01T12:00:00');
  const passport = { DoctypeId: 'P', DocNumberId: 'X123', DocIssue: 'ID', DocExp: '2030-01-01' };
  const bayu = {
    ...blankEntry('CHD'),
    ...passport,
    FirstName: 'Bayu',
    LastName: 'Lestari',
    Dob: '2015-01-01',
  };
  const RequestBooking = { Date: '2021-07-10', ReturnDate: '2021-07-25' };
  const { marked, save, change, close, toast } = await open(bayu, { Idx: 1, IsInter: true, RequestBooking });
  expect(toast).toHaveBeenCalledOnce();

  await save();
  await change({ Dob: '1995-01-01' });
  expect(marked()).toEqual(['Dob']);
  // Rules are judged anew on saving, so the mark that stayed doesn't block it. The journey is
  // abroad, so the terms needn't be ticked.
  await save();
  expect(close).toHaveBeenCalledWith('confirm', expect.objectContaining({ isSkyvalePromo: false }));
});

it("closes an infant's sheet while an adult has no name", async () => {
  // Nothing is saved here: the sheet closes by itself while it opens. The default manner makes
  // infants wait.
  const { close } = await open(blankEntry('INF'), { Idx: 1, DataParent: [blankEntry('ADT')] });
  expect(close).toHaveBeenCalledWith('notvalid', {
    error: 'INF_PAX',
    errorMessage: 'Please fill all ADULT pax first',
  });
});

it("shows what is wrong with a member's locked phone number, and where to mend it", async () => {
  // The index is left at 0, since only the first passenger is locked. The "812" has three digits,
  // fewer than the eight the message asks for.
  const { sheet, save } = await open({ ...blankEntry('ADT'), PhoneNo: '812' }, { manner: memberSheet });
  await save();
  const phone = sheet.querySelector('[data-place=PhoneNo]')!;
  expect(phone.querySelector('ion-input')).toBeNull();
  expect(phone.textContent).toMatch(/at least 8 digit.*in your profile/s);
});

it("confirms a hotel's contact once every field is filled, and says which isn't", async () => {
  const contact = {
    Title: 'Mrs',
    FirstName: 'Dewi',
    LastName: 'Lestari',
    PhoneNo: '1',
    Email: 'd@example.test',
  };
  // The phone number "1" is enough, as a hotel's rules ask only that it isn't blank.
  const { marked, save, change, close } = await open(contact, { Type: 'CONTACT-HOTEL' });
  await save();
  expect([marked(), close.mock.calls]).toEqual([['AreaCode'], []]);

  await change({ AreaCode: '62' });
  await save();
  // Matches loosely, because the answer also carries the promotions.
  expect(close.mock.calls).toMatchObject([['confirm', { pax: { ...contact, AreaCode: '62' } }]]);
});

/**
 * Names for the cases that are about other fields, to keep name faults out of their messages.
 */
const wahyu = { FirstName: 'Wahyu', LastName: 'Nugroho' };
it.each<[string, Person, object, string]>([
  ['PAX', { ...blankEntry('ADT'), ...wahyu }, {}, 'Title empty,Birthday empty'],
  ['PAX', { ...blankEntry('INF'), ...wahyu }, {}, 'Birthday empty,Sex empty,Infant birthday empty'],
  [
    'PAX',
    { ...blankEntry('CHD'), Dob: '2019-01-01' },
    { IsInter: true },
    'First Name Empty,Last Name empty,Passport Number empty,Passport issued country empty,Passport expired date empty',
  ],
  ['CONTACT', { ...wahyu, Title: 'MR', Email: 'abc' }, {}, 'PhoneNo empty,Email Not Valid'],
])("lists all that a festival's %s lacks in one alert (case %#)", async (type, person, inputs, message) => {
  const { save, close, alert } = await open(person, { Type: `${type}-FESTIVAL`, ...inputs });
  await save();
  // The sheet itself calls `inform`, and its message is read where it reaches `alert`. The
  // sentences stand in the order of the rules, joined by commas without a space.
  expect(alert.mock.lastCall?.[0].message).toBe(message);
  expect(close).not.toHaveBeenCalled();
});

it('shows the title that the package for women gives, also where the list writes it otherwise', async () => {
  const RequestBooking = { Date: '', ReturnDate: '', RequestType: 'Hjn' };
  // Meets the three conditions for "MRS" together: the member's manner, the request type "Hjn" and
  // an adult. Opening sets the title, so there is no need to save.
  const { sheet } = await open(blankEntry('ADT'), { manner: memberSheet, RequestBooking });
  expect(sheet.querySelector('[data-place=Title]')?.textContent).toContain('MRS');
});
