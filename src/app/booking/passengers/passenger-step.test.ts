/*
 * Drives the store and the submission of the passenger step as a guest or a member, with an
 * airline that tests can make fail. `open` signs in, sells a flight, fills the page state and
 * enters the store, in this order. A test then queues answers for the sheets, edits with `editPax`
 * and sends with `next`. Answers are used up in the order in which sheets open, so they must be
 * queued before the edit starts. Outcomes are read from the router's address, the request to the
 * airline and the store.
 */
import type { WritableSignal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { firstValueFrom, Subject } from 'rxjs';
import { useAirline } from '../../../testing/airline';
import { sellFlight } from '../../../testing/sold-flight';
import { provideAnyPage } from '../../../testing/visitor';
import { AddOnService } from '../../api/add-on.service';
import { CommitService } from '../../api/commit.service';
import { ReferenceLists } from '../../api/reference-lists.service';
import { dayFromNow } from '../../core/dates/calendar';
import { clock } from '../../core/dates/clock';
import type { SheetAnswer } from '../../core/overlays/open-sheet';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { provideCore } from '../../core/provide-core';
import { AuthenticationService } from '../../core/session/authentication.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { HealthDocStore } from '../../core/storage/health-doc-store';
import { I18nService } from '../../core/texts/i18n.service';
import { PASSENGER_HANDOVER } from '../../travel/passengers/passenger-handover';
import { emptySearch } from '../../travel/search/flight-search-request';
import { BrowserHistory } from '../../platform/browser-history';
import { guestRoad, memberRoad, provideRoad } from '../road';
import { type PassengerStep, providePassengerStep } from './passenger-step';
import { PassengerSubmission } from './passenger-submission.service';
import { PassengersStore } from './passengers.store';
import type { Person } from './sheet/situation';
import { guestStep, memberStep } from './steps';

const airline = useAirline();
const steps = { guest: guestStep, member: memberStep };

// Without this, the tests after one that sets the clock would run on its day.
afterEach(() => clock.reset());

/** The step without its screens, after a flight was sold to an adult with an infant. */
async function open(step: PassengerStep, { isYoungra = false, left = {} } = {}) {
  TestBed.configureTestingModule({
    providers: [
      provideCore(),
      provideAnyPage(),
      provideRoad(step === memberStep ? memberRoad : guestRoad),
      providePassengerStep(step),
      PassengersStore,
      PassengerSubmission,
    ],
  });
  const { loginTestUser: username, loginTestPass: password } = airline().world.config;
  const authentication = TestBed.inject(AuthenticationService);
  await (step === memberStep
    ? firstValueFrom(authentication.login({ username, password }))
    : firstValueFrom(authentication.loginB2c()));
  // Some tests look for English wording in toasts and alerts, so the language is fixed and its
  // texts are awaited first.
  TestBed.inject(I18nService).init('en-US', ['en-US']);
  await TestBed.inject(I18nService).complete();

  const pageState = TestBed.inject(PageStateService);
  const { requestBooking, journeykey } = await sellFlight({ Infant: 1 });
  const salutation = await firstValueFrom(TestBed.inject(ReferenceLists).getSalutations());
  // `left` is spread last, so a test can add to what the earlier pages stored, or override it.
  pageState.storage = { requestBooking, keySelected: [{ journeykey, isYoungra }], salutation, ...left };

  const overlays = TestBed.inject(Overlays);
  const toast = vi.spyOn(overlays, 'toast').mockResolvedValue();
  // Undefined stands for an alert that was closed without a choice. A test that needs a yes sets
  // its own answer.
  const alert = vi.spyOn(overlays, 'alert').mockResolvedValue(undefined);
  // Only watched, not replaced: a sheet for which no answer is queued would run the real method.
  const sheet = vi.spyOn(overlays, 'sheet');
  /** Sets what the traveller types into the next sheet, and how it closes. */
  const answer = (closing: SheetAnswer<unknown>, typed?: Person) =>
    sheet.mockImplementationOnce(async (_opener, _component, { Datapax }) => {
      // Merging into the signal imitates typing: fields that aren't named keep their values. It
      // happens before the sheet closes, so the store has to undo it on "cancel".
      if (typed) (Datapax as WritableSignal<Person>).update((person) => ({ ...person, ...typed }));
      return closing;
    });
  const sent = vi.spyOn(TestBed.inject(AddOnService), 'addPassenger');
  const store = TestBed.inject(PassengersStore);
  // Has to follow the filling of the page state, from which the store takes its flights and
  // passengers.
  store.enter();
  return {
    store,
    submission: TestBed.inject(PassengerSubmission),
    pageState,
    toast,
    alert,
    sheet,
    answer,
    sent,
  };
}

const address = () => TestBed.inject(Router).url;
const confirm = { role: 'confirm', data: { isSkyvalePromo: true, isSkyvalePartnerPromo: false } };

// Both start with the wish to join already stored as true. It survives for the guest and is false
// for the member.
it.each([
  ['guest', '/public/mmbcustomer', true],
  ['member', '/members/book/mmb', false],
] as const)('a %s who taps twice sends once, and arrives at %s', async (who, extras, isJoinTopSpender) => {
  const { submission, sent, pageState } = await open(steps[who], { left: { isJoinTopSpender: true } });
  // The second call starts before the first has an answer, so a single request proves that the
  // submission notices the one under way.
  await Promise.all([submission.next(), submission.next()]);

  expect(sent).toHaveBeenCalledOnce();
  expect(address()).toBe(extras);
  expect(pageState.read(PASSENGER_HANDOVER)).toMatchObject({
    isJoinTopSpender,
    salutation: expect.any(Array),
  });
  expect(HealthDocStore.getLastDayTrip).toBe('LastTrip#1~');
});

// Only the first row earns the promotion. The next two change the code or the flight's mark, and
// the last goes the member's way with another code.
it.each([
  ['guest', true, 'LTFRB', 1],
  ['guest', true, 'TERBANG10', 0],
  ['guest', false, 'LTFRB', 0],
  ['member', true, 'JZWUWSI', 0],
] as const)(
  'a %s whose flight is for the young (%s), found with %s, gets the promotion %i times',
  async (who, isYoungra, PromoCode, times) => {
    const { submission, alert, store } = await open(steps[who], { isYoungra });
    // Changes the search inside the selection that the store already holds, so the code is there
    // when the submission starts.
    store.selection()!.requestBooking.PromoCode = PromoCode;
    const promotion = vi.spyOn(TestBed.inject(CommitService), 'setPromotionCode');
    await submission.next();
    expect(promotion).toHaveBeenCalledTimes(times);
    // Counts only the alerts with this heading, so that others can't disturb the number.
    expect(
      alert.mock.calls.filter(([{ subHeader }]) => subHeader === 'dialog.youngras.message'),
    ).toHaveLength(times);
  },
);

// The airline refuses, loses its answer, or answers the later question about the booking with an
// empty body three times over.
it.each([
  { path: 'AddPassengerInfo', status: 504 },
  { path: 'AddPassengerInfo', losesAnswer: true },
  { path: 'GetBookingFromStateAll', status: 200, body: null, times: 3 },
])('after %o the traveller is told, the entries stay, and "Submit" works again', async (fault) => {
  const { store, submission, toast } = await open(guestStep);
  const entries = store.paxes();
  airline().faults.add(fault);
  await submission.next();
  expect(toast).toHaveBeenCalledOnce();
  // The address "/" shows that no page was opened, and `isLoading` that the button is free again.
  expect([address(), submission.isLoading(), store.paxes()]).toEqual(['/', false, entries]);

  await submission.next();
  expect(address()).toBe('/public/mmbcustomer');
});

it('books for a member whose profile holds the phone number in groups', async () => {
  const { accounts } = airline().world.identity;
  // Has to change before `open`, which signs the member in. "0812-3456-7890" loses its hyphens and
  // its leading zero and is sent as "81234567890", with "62" in a field of its own.
  accounts.find('sari@skyvale.test')!.profile.phoneNumber = '0812-3456-7890';
  const { submission, sent } = await open(memberStep);
  await submission.next();
  expect(sent.mock.calls[0]?.[0].PaxContact).toMatchObject({ PhoneNoCode: '62', PhoneNo: '81234567890' });
  expect(address()).toBe('/members/book/mmb');
});

it('lets the traveller go back while the airline is busy, and leaves them there when it answers', async () => {
  const { submission, sent, alert } = await open(guestStep, { isYoungra: true });
  // A subject leaves the request unanswered until the test calls `next` on it.
  const answer = new Subject<object>();
  sent.mockReturnValue(answer);
  const submitting = submission.next();
  // Going back must happen while the request is out, not before it was sent.
  await vi.waitFor(() => expect(sent).toHaveBeenCalled());
  await submission.handleBackButton();
  // The answer arrives after the traveller has left. It may neither open the next page nor raise
  // an alert.
  answer.next({});
  await submitting;
  expect(address()).toBe('/public/bookcustomer');
  expect(alert).not.toHaveBeenCalled();
});

// Both hear of the age in a toast; the guest gets an alert as well.
it.each([
  ['guest', 1],
  ['member', 0],
] as const)("a %s's infant of three years isn't sent", async (who, alerts) => {
  const { store, submission, answer, toast, alert, sent } = await open(steps[who]);
  // 1100 days are a little more than three years (3 × 365 = 1095), so the age lies outside 0 to 2.
  answer(confirm, {
    FirstName: 'Adik',
    LastName: 'Besar',
    Dob: dayFromNow(-1100),
  });
  // Index 0 is the adult, index 1 the infant.
  await store.editPax(1);
  await submission.next();
  expect(toast.mock.calls[0]?.[0]).toMatch(/^Adik Besar - Age is not between 0 and 2/);
  expect(alert).toHaveBeenCalledTimes(alerts);
  expect(sent).not.toHaveBeenCalled();
});

// Only "cancel" discards. A tap beside the sheet keeps the entries just as "confirm" does.
it.each([
  ['cancel', false],
  ['backdrop', true],
  ['confirm', true],
])('after "%s" entry and contact have what was typed: %s', async (role, isKept) => {
  const { store, answer } = await open(guestStep);
  answer({ ...confirm, role }, { FirstName: 'Dewi' });
  await store.editPax(0);
  // The first passenger is also the contact, so a name typed for one has to show up in both, or in
  // neither.
  const names = [store.paxes()[0]?.FirstName, store.paxContact().FirstName];
  expect(names.map((name) => name === 'Dewi')).toEqual([isKept, isKept]);
});

it.each([
  ['guest', 'showcountry', 'PhoneNoCode'],
  ['guest', 'showcountryTypeP', 'DocIssue'],
  ['member', 'showcountry', 'Nationality'],
] as const)('a %s who cancels after "%s" for %s takes back all of it', async (who, role, code) => {
  const { store, answer } = await open(steps[who]);
  const before = [store.paxes(), store.paxContact()];
  // Three sheets open in turn: the passenger's, which asks for a country, the list of countries,
  // and the passenger's again. Cancelling the last one must also undo what was typed into the
  // first and the country chosen in between.
  answer({ role, data: { code } }, { FirstName: 'Dewi', AreaCode: '65' });
  answer({ role: 'confirm', data: { name: 'Singapore', dial_code: '65', code: 'SG' } });
  answer({ role: 'cancel' }, { LastName: 'Lestari' });
  await store.editPax(0);
  expect([store.paxes(), store.paxContact()]).toEqual(before);
});

// The way forward ends only when a change is kept: not for one that is cancelled, nor for a sheet
// closed with nothing typed.
it.each([
  ['cancel', { DocNumber: '3' }, 0],
  ['backdrop', {}, 0],
  ['confirm', {}, 0],
  ['backdrop', { DocNumber: '3' }, 1],
])('after "%s" with %j typed, the way forward has ended %i times', async (role, typed, times) => {
  const { store, sheet } = await open(memberStep);
  const end = vi.spyOn(TestBed.inject(BrowserHistory), 'endHere');
  // Runs the effects that are due after entering, so that they don't mix with those of the edit.
  TestBed.tick();
  // Doesn't use `answer`, because the effects have to run while the sheet is still open. A change
  // that is cancelled afterwards must not have ended the way forward by then.
  sheet.mockImplementationOnce(async (_opener, _component, { Datapax }) => {
    (Datapax as WritableSignal<Person>).update((person) => ({ ...person, ...typed }));
    TestBed.tick();
    return { role, data: { isSkyvalePromo: false, isSkyvalePartnerPromo: false } };
  });
  await store.editPax(0);
  TestBed.tick();
  expect(end).toHaveBeenCalledTimes(times);
});

it('writes to whom the sheet shows, however it was closed, and sends nobody who is out of reach', async () => {
  const { store, submission, answer, alert, sent } = await open({
    ...guestStep,
    // Keeps the adult and drops the infant, so that the contact details are all that can hold up
    // the first attempt.
    sample: (start) => ({ ...start, entries: start.entries.slice(0, 1) }),
  });
  const names = { FirstName: 'Dewi', LastName: 'Lestari', Dob: '1991-04-17' };
  answer({ role: 'showcountry', data: { code: 'PhoneNoCode' } }, names);
  answer({ role: 'confirm', data: { name: 'Singapore', dial_code: '65', code: 'SG' } });
  // Closes without any data, and still the names and the country's code have to stay.
  answer({ role: 'backdrop' });
  await store.editPax(0);
  await submission.next();
  expect(alert.mock.calls[0]?.[0].message).toContain('save the contact details');
  expect(sent).not.toHaveBeenCalled();

  const reach = { Email: 'dewi@example.test', PhoneNo: '87654321' };
  answer({ role: 'backdrop' }, reach);
  await store.editPax(0);
  await submission.next();
  // The contact is put together from several edits: the names and the code "65" from the first,
  // the mail address and number from the second. The number goes out twice, as `Phone` and
  // `PhoneNo`.
  expect(sent.mock.calls[0]?.[0]).toMatchObject({
    AdultPassenger: [names],
    PaxContact: { ...reach, Phone: reach.PhoneNo, PhoneNoCode: '65', FullName: 'Dewi Lestari' },
  });
});

it('sends nobody whom the sheet has refused, and who was kept by a tap beside it', async () => {
  const { store, submission, answer, alert, sent } = await open(guestStep);
  // The sheet's own checks don't run here, since its answer is scripted. The submission therefore
  // has to refuse the name by itself.
  answer({ role: 'backdrop' }, { FirstName: 'Zorvex', LastName: 'Quubblyx' });
  await store.editPax(0);
  await submission.next();
  expect(alert.mock.calls[0]?.[0].message).toContain('Can not add passenger');
  expect(sent).not.toHaveBeenCalled();
});

it('comes back from every choice of a country with what was typed', async () => {
  const { store, answer, sheet } = await open(guestStep);
  const singapore = { role: 'confirm', data: { name: 'Singapore', dial_code: '65', code: 'SG' } };
  answer({ role: 'showcountryTypeP', data: { code: 'DocIssue' } }, { FirstName: 'Dewi' });
  answer(singapore);
  answer({ role: 'showcountry', data: { code: 'PhoneNoCode' } });
  answer(singapore);
  answer({ role: 'showcountry', data: { code: 'PhoneNoCode' } });
  // The list of countries closes without a choice, so the "65" chosen before has to remain.
  answer({ data: 'cancel' });
  answer({ role: 'showcountry', data: { code: 'Nationality' } });
  answer({ role: 'confirm', data: { name: 'Malaysia', dial_code: '60', code: 'MY' } });
  answer(confirm);
  await store.editPax(0);

  // Four rounds of passenger sheet and country list make eight, and the sheet that confirms is the
  // ninth. The document and the nationality take the country's `code`, the phone its `dial_code`.
  expect(sheet).toHaveBeenCalledTimes(9);
  expect(store.paxes()[0]).toMatchObject({ FirstName: 'Dewi', DocIssue: 'SG', Nationality: 'MY' });
  expect(store.paxContact()).toMatchObject({ FullName: 'Dewi Tester', PhoneNoCode: '65' });
});

it('takes back a sheet that is still on its way when the list is sent', async () => {
  const { store, submission, sheet } = await open(guestStep);
  // This sheet closes only when its signal aborts. If sending didn't abort it, `editing` would
  // stay pending and the test would time out.
  sheet.mockImplementationOnce(
    (_opener, _component, _inputs, { signal }) =>
      new Promise((closed) => signal!.addEventListener('abort', () => closed({}))),
  );
  const editing = store.editPax(0);
  await vi.waitFor(() => expect(sheet).toHaveBeenCalled());
  await submission.next();
  await editing;
  expect(address()).toBe('/public/mmbcustomer');
});

it("saves a member's changes on a yes, and the wish outlives a later no", async () => {
  const { store, submission, answer, alert, sent } = await open(memberStep);
  const credentials = TestBed.inject(CredentialsService);
  // `wish` is the answer to the question whether to save the changes to the profile.
  const edit = async (typed: Person, wish?: string) => {
    alert.mockResolvedValue(wish);
    answer(confirm, typed);
    await store.editPax(0);
    return store.paxes()[0]?.IsUpdate;
  };

  // Confirming without a change asks nothing and leaves the mark unset.
  expect(await edit({})).toBeUndefined();
  expect(alert).not.toHaveBeenCalled();
  expect(await edit({ DocNumber: '3' }, 'confirm')).toBe(true);
  expect(await edit({ DocNumber: '4' }, 'cancel')).toBe(true);
  // The profile holds the "3" that was agreed to, not the "4" that followed with a no. The mark on
  // the entry stays true all the same.
  expect(credentials.autoFillMember?.vaccine).toBe('3');

  await submission.next();
  expect(sent.mock.calls[0]?.[0]).toMatchObject({ isSpam: true, HashCode: 'sari@skyvale.test' });
  expect(credentials.isSpamPromo).toBe(true);
});

it('keeps the entries for the same flights, and begins afresh for others', async () => {
  const { store, answer, pageState } = await open(guestStep);
  answer(confirm, { LastName: 'Lestari' });
  await store.editPax(0);
  // The flights are unchanged, so entering again must not overwrite what was typed.
  store.enter();
  expect(store.paxes()[0]?.LastName).toBe('Lestari');

  pageState.merge(PASSENGER_HANDOVER, { requestBooking: emptySearch(), keySelected: [] });
  store.enter();
  // The match covers the length of the list too: one passenger is left, and the infant of the
  // earlier search is gone.
  expect(store.paxes()).toMatchObject([{ LastName: 'Tester' }]);
});

it('invites to the top-spender programme only while it runs', async () => {
  const { store, answer, sheet, pageState } = await open(guestStep);
  expect(sheet).not.toHaveBeenCalled();

  // Moves to a day on which the programme runs; on the day of `open` no sheet appeared.
  clock.set('2021-09-10T12:00:00');
  answer({ role: 'confirm', data: { isAgree: true } });
  // Different flights make `enter` begin afresh instead of keeping its state.
  pageState.merge(PASSENGER_HANDOVER, { requestBooking: emptySearch(), keySelected: [] });
  store.enter();
  // `enter` isn't awaited, and the invitation is answered later, so the test polls for the result.
  await vi.waitFor(() => expect(store.isJoinTopSpender()).toBe(true));
});
