/*
 * Checks a profile change from the sheet's answer through `ProfileStore` to the airline's account
 * and back into the session. Tests of the page replace the sheet by a spy and prepare its answer
 * before they ask for a change, while the last group shows the real sheet and replaces just
 * `OpenSheet`. Many tests compare two states that can drift apart: the account in the airline's
 * world and the profile in `CredentialsService`. Faults that a test adds after `open()` meet the
 * later requests, since the first profile is loaded by then.
 */
import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { holdAnswer, useAirline, watchRequests } from '../../../testing/airline';
import { moment } from '../../../testing/moment';
import { isOff } from '../../../testing/is-off';
import { show } from '../../../testing/show';
import { watchToasts } from '../../../testing/toasts';
import { provideAnyPage, startSession } from '../../../testing/visitor';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { Overlays } from '../../core/overlays/overlays.service';
import { provideCore } from '../../core/provide-core';
import { CredentialsService } from '../../core/session/credentials.service';
import type { UserProfile } from '../../core/session/user-profile';
import { ProfileModalComponent } from './profile-modal.component';
import { contactChange, personalChange, type ProfileChange, updateRequest } from './profile-rules';
import { ProfileStore } from './profile.store';

/**
 * This and `newPhone` touch different fields, so a test can save both and see whether one undoes
 * the other.
 */
const surabaya = contactChange({
  address: 'Jl. Tunjungan No. 1',
  province: { provinceStateCode: 'JI', name: 'Jawa Timur' },
  city: { cityCode: 'KOTA-SURABAYA', name: 'Kota Surabaya' },
  postalCode: '60275',
});
/**
 * `open().change` compares with this very object to pick the mode. A copy of it would be sent as a
 * contact change.
 */
const newPhone = personalChange({
  title: { title: 'MS', description: 'Ms.' },
  country: 'ID',
  phoneNumber: '8111222333',
});

it('sends back what the member has not changed, and 0 for no identity number', () => {
  const stored = {
    Title: 'MRS',
    PhoneCode: '65',
    PhoneNumber: '9123',
    City: 'A',
    IdentityNo: '',
  } as UserProfile;
  // The change is spread last, so its city replaces 'A', while the title and the foreign phone
  // code 65 come through from the stored profile.
  expect(updateRequest({ ...stored, ...surabaya })).toMatchObject({
    Title: 'MRS',
    PhoneNoCode: '65',
    PhoneNo: '9123',
    City: 'KOTA-SURABAYA',
    IdentityNo: 0,
  });
  // The code 62 comes from the change, as the stored one is 65. The city stays 'A', since a
  // personal change has none.
  expect(updateRequest({ ...stored, ...newPhone })).toMatchObject({
    Title: 'MS',
    PhoneNoCode: '62',
    City: 'A',
  });
});

describe('The profile page', () => {
  const airline = useAirline();

  // Signs in, loads the profile and hands out what the tests steer and observe. The sheet's spy
  // has no answer yet, so each test must give it one before a change.
  async function open() {
    TestBed.configureTestingModule({ providers: [provideCore(), provideAnyPage()] });
    await startSession('member');
    // The store gets an injector of its own, below the root. Destroying it ends the page alone,
    // while the session's services live on, as they do when a member goes to another page.
    const page = createEnvironmentInjector([ProfileStore], TestBed.inject(EnvironmentInjector));
    const store = page.get(ProfileStore);
    await store.load();
    const sheet = vi.spyOn(TestBed.inject(Overlays), 'sheet');
    return {
      store,
      sheet,
      leave: () => page.destroy(),
      toasts: watchToasts(),
      credentials: TestBed.inject(CredentialsService),
      /** The inputs of the last sheet. */
      starts: () => sheet.mock.lastCall![2] as Record<string, unknown> & { profile: UserProfile },
      // Queues one confirmed answer and then asks for the change, in this order, because the store
      // opens the sheet in the course of `change`.
      change: (change: ProfileChange) => {
        sheet.mockResolvedValueOnce({ role: 'confirm', data: change });
        return store.change(change === newPhone ? 'PERSONAL_INFO_CHANGE' : 'CONTACT_INFO_CHANGE');
      },
    };
  }

  // Follows two foreign edits: one before the sheet opens, which the sheet must show, and one
  // while it is open, which the update must not overwrite. Only the title differs from what the
  // sheet began with, so only the title may be saved.
  it('leaves what another device changes, also while the sheet is open', async () => {
    const { store, sheet, credentials, starts } = await open();
    const { profile } = airline().world.identity.accounts.find(credentials.credentials!.email)!;
    // Changes the airline's account alone. The session learns of it when the store reads the
    // profile before the sheet.
    profile.address = 'Jl. Baru No. 99';
    // Takes the phone number as it is now, before the sheet's mock sets 8999. The answer thus
    // repeats the old number, and the store has to see that the member didn't change it.
    const newTitle = personalChange({
      title: { title: 'MR', description: 'Mr.' },
      country: 'ID',
      phoneNumber: profile.phoneNumber,
    });
    // Runs when the sheet is opened, after the store has taken its `before`. What changes here is
    // found only by the second read, just ahead of the update.
    sheet.mockImplementationOnce(() => {
      Object.assign(profile, { phoneNumber: '8999', address: 'Jl. Tunjungan No. 1' });
      return Promise.resolve({ role: 'confirm', data: newTitle });
    });
    await store.change('PERSONAL_INFO_CHANGE');
    expect(starts().profile.Address).toBe('Jl. Baru No. 99');
    expect(profile).toMatchObject({ titleCode: 'MR', phoneNumber: '8999', address: 'Jl. Tunjungan No. 1' });
    expect(store.profile()).toMatchObject({ TitleCode: 'MR', PhoneNumber: '8999' });
  });

  it('changes the title of a member with a foreign phone, and leaves the phone alone', async () => {
    const { store, sheet, credentials } = await open();
    const { profile } = airline().world.identity.accounts.find(credentials.credentials!.email)!;
    // The member's code is 60, but the sheet answers with the country ID, whose code is 62. As the
    // number is the same, the stored code has to survive.
    Object.assign(profile, { phoneCode: '60', phoneNumber: '0123456789' });
    const data = personalChange({
      title: { title: 'MS', description: 'Ms.' },
      country: 'ID',
      phoneNumber: '0123456789',
    });
    sheet.mockResolvedValueOnce({ role: 'confirm', data });
    await store.change('PERSONAL_INFO_CHANGE');
    expect(profile).toMatchObject({ titleCode: 'MS', phoneCode: '60', phoneNumber: '0123456789' });
  });

  it('opens one sheet, however quickly both are asked for', async () => {
    const { store, sheet } = await open();
    // Answers any number of sheets, so that a second one would be counted. Both modes share one
    // `OneAtATime`, which drops the request that comes while the first is still running.
    sheet.mockResolvedValue({ role: 'cancel' });
    await Promise.all([store.change('PERSONAL_INFO_CHANGE'), store.change('CONTACT_INFO_CHANGE')]);
    expect(sheet).toHaveBeenCalledTimes(1);
  });

  it('keeps the first of two quick changes, also when the profile can not be read again', async () => {
    const { store, change, credentials } = await open();
    // The profile is read for the sheet, and again before the update.
    airline().faults.add({ path: 'profileorvane', delay: 1, times: 2 });
    // Meets the read that follows the update, after the two delayed ones. The store has put the
    // change into the session by then, so a failure here loses nothing that was saved.
    airline().faults.add({ path: 'profileorvane', status: 500 });
    await change(newPhone);
    await change(surabaya);
    expect(store.profile()).toMatchObject({ ...newPhone, ...surabaya });
    const { profile } = airline().world.identity.accounts.find(credentials.credentials!.email)!;
    expect(profile).toMatchObject({ phoneNumber: '8111222333', titleCode: 'MS', city: 'KOTA-SURABAYA' });
  });

  // The lists are loaded together by `forkJoin`, which would fail as a whole if one of them did.
  // Each therefore has a fallback of its own, and the sheet still opens.
  it('offers what the member has in place of each list that does not load', async () => {
    const { change, starts } = await open();
    for (const path of ['common/titles', 'common/countries', 'country/ID/states', 'state/'])
      airline().faults.add({ path, status: 500 });
    await change(newPhone);
    const { profile, salutation, countries, states, cities } = starts();
    // Countries become an empty list, not an entry of the member's own, since their fallback is
    // `[]`.
    expect([salutation, countries, states, cities]).toEqual([
      [{ title: profile.TitleCode, description: profile.Title }],
      [],
      [{ provinceStateCode: profile.State, name: profile.StateName }],
      [{ cityCode: profile.City, name: profile.CityName }],
    ]);
  });

  it('keeps the change of a member who leaves at once', async () => {
    const answer = holdAnswer('profile/update');
    const { change, leave, credentials } = await open();
    const sent = watchRequests();
    // Not awaited here, because the answer is held and the promise can't settle before `answer()`.
    const saved = change(newPhone);
    // Leaving must fall between the request and its answer. Without this wait, the page could be
    // gone before the update was sent.
    await vi.waitFor(() => expect(sent(/update/)).toHaveLength(1));
    leave();
    answer();
    await saved;
    expect(credentials.userDetails).toMatchObject(newPhone);
  });

  // The counterpart of the test above: the late answer belongs to a session that has ended, so it
  // must not write the first member's data into the second one's.
  it('leaves the next member alone when a change is answered late', async () => {
    const answer = holdAnswer('profile/update');
    const { change, leave, credentials } = await open();
    const sent = watchRequests();
    void change(newPhone);
    await vi.waitFor(() => expect(sent(/update/)).toHaveLength(1));
    leave();
    await startSession('budi@skyvale.test');
    // Spied on after the second sign-in, so that whatever the sign-in itself stores isn't counted.
    const keep = vi.spyOn(credentials, 'setUserDetails');
    answer();
    // Gives the late answer time to do harm. An absent call can't be waited for, and without this
    // pause the test would pass too early.
    await moment();
    expect(keep).not.toHaveBeenCalled();
  });

  it('fills the next booking form anew, without the old documents', async () => {
    const { change, credentials } = await open();
    await change(newPhone);
    await vi.waitFor(() => expect(credentials.autoFillMember?.phoneNumber).toBe('8111222333'));
    // The store blanks these three fields itself when it reads the autofill data back, whatever
    // the airline returned in them.
    expect(credentials.autoFillMember).toMatchObject({ identityType: '', identityNo: '', vaccine: '' });
  });

  it('says when a change was not taken, and begins the next try with it', async () => {
    const { store, change, toasts, starts } = await open();
    const before = store.profile();
    // Fails one update only, so the attempts after it are taken.
    airline().faults.add({ path: 'profile/update', status: 500, times: 1 });
    await change(surabaya);
    expect(toasts()).toEqual(['Oops! Error occurred when updating. Please try again later.']);
    expect(store.profile()).toEqual(before);
    // A different change in between must not affect the failed one.
    await change(newPhone);
    await change(surabaya);
    // The refused change is kept per mode. Saving the phone clears the personal entry and leaves
    // this one, which is laid over the profile that the sheet starts from.
    expect(starts().profile).toMatchObject(surabaya);
    // Malang is in the province JI of the refused change. The cities are loaded for that merged
    // profile, or the list wouldn't fit the city shown.
    expect(starts().cities).toContainEqual({ cityCode: 'KOTA-MALANG', name: 'Kota Malang' });
    expect(store.profile()).toMatchObject(surabaya);
  });

  it('forgets a change that was not taken once the member closes the sheet', async () => {
    const { store, sheet, change, starts } = await open();
    const before = store.profile();
    airline().faults.add({ path: 'profile/update', status: 500, times: 1 });
    await change(surabaya);
    // An answer without data, as when the sheet is closed with nothing chosen. It holds for both
    // sheets below.
    sheet.mockResolvedValue({});
    await store.change('CONTACT_INFO_CHANGE');
    expect(starts().profile).toMatchObject(surabaya);
    // The sheet before this one still began with the refused change, but closing it dropped that
    // change. This one starts from the stored profile again.
    await store.change('CONTACT_INFO_CHANGE');
    expect(starts().profile).toEqual(before);
  });
});

describe('The sheet', () => {
  // The result isn't needed, but the sheet asks for the cities of a new province, and the
  // simulated airline has to answer.
  useAirline();
  const jakarta = { provinceStateCode: 'JK', name: 'DKI Jakarta' };
  const east = { provinceStateCode: 'JI', name: 'Jawa Timur' };

  async function open() {
    const close = vi.fn();
    TestBed.configureTestingModule({
      providers: [provideCore(), provideAnyPage(), { provide: OpenSheet, useValue: { close } }],
    });
    // Opens with the one city of the present province, so any longer list must have been fetched
    // after a choice.
    const page = await show(ProfileModalComponent, {
      data: 'CONTACT_INFO_CHANGE',
      profile: { Address: 'Jl. A', ZipCode: '1', State: 'JK', City: 'KOTA-JAKARTA-BARAT' },
      states: [jakarta, east],
      cities: [{ cityCode: 'KOTA-JAKARTA-BARAT', name: 'Kota Jakarta Barat' }],
    });
    const [province, city] = page.all<HTMLIonSelectElement>('ion-select');
    // Sets the value and sends `ionChange` by hand, as no option list is opened in the test.
    const choose = async (select: HTMLIonSelectElement, value: string) => {
      select.value = value;
      select.dispatchEvent(new CustomEvent('ionChange', { detail: { value } }));
      await page.settle();
    };
    const button = page.all('app-submit-button ion-button')[0]!;
    return { ...page, close, button, province: province!, city: city!, choose };
  }

  it('asks for a city of the new province before it saves', async () => {
    const { province, city, choose, button, all, close, element, settle } = await open();
    expect(isOff(button)).toBe(false);
    await choose(province, 'JI');
    // The old city isn't in the new province, so the form is incomplete until another is chosen.
    expect(isOff(button)).toBe(true);
    await vi.waitFor(() => expect(all('ion-select:nth-of-type(2) ion-select-option').length).toBe(38));
    await choose(city, 'KOTA-MALANG');
    // Unlike `submit()`, `requestSubmit()` validates the form and fires the submit event that the
    // component can react to.
    element.querySelector('form')!.requestSubmit();
    await settle();
    expect(close).toHaveBeenCalledWith(
      'confirm',
      expect.objectContaining({ State: 'JI', CityName: 'Kota Malang' }),
    );
  });

  it('lets a province be chosen again whose cities did not arrive, however often', async () => {
    const { province, choose, button, all } = await open();
    const connection = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
    // The second round catches a reset that works just once.
    for (const _ of ['once', 'twice']) {
      await choose(province, 'JI');
      // The choice falls back to empty when its cities can't be loaded, which leaves JI free to be
      // chosen again.
      await vi.waitFor(() => expect(province.value).toBe(''));
      expect(isOff(button)).toBe(true);
    }
    connection.mockRestore();
    await choose(province, 'JI');
    await vi.waitFor(() => expect(all('ion-select:nth-of-type(2) ion-select-option').length).toBe(38));
  });
});
