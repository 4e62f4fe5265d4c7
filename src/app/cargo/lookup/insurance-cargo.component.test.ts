/*
 * Drives the look-up page as a shipper would, against a simulated airline. Every test goes through
 * one helper, which submits a number and returns the toasts, the requested addresses and the page
 * state. The page state is filled beforehand, so the tests can tell whether a look-up replaced it
 * or left it alone.
 */
import { TestBed } from '@angular/core/testing';
import { useAirline, watchRequests } from '../../../testing/airline';
import { show } from '../../../testing/show';
import { watchToasts } from '../../../testing/toasts';
import { provideAnyPage, startSession } from '../../../testing/visitor';
import { ANY_HANDOVER } from '../../core/page-state/handover';
import { PageStateService } from '../../core/page-state/page-state.service';
import { provideCore } from '../../core/provide-core';
import { InsuranceCargoComponent } from './insurance-cargo.component';

const airline = useAirline();
const earlier = { recordLocator: 'ABC123' };

/**
 * The value is set on the element and also sent in an ionInput event, because the form reads it
 * from the event's detail. The form gives way to the loader during a request, so one field being
 * back means that the look-up has ended, whether well or badly.
 */
async function lookUp(number: string) {
  TestBed.configureTestingModule({ providers: [provideCore(), provideAnyPage()] });
  await startSession('guest');
  const pageState = TestBed.inject(PageStateService);
  pageState.replace(ANY_HANDOVER, earlier);
  const toasts = watchToasts();
  const requests = watchRequests();
  const page = await show(InsuranceCargoComponent);
  const field = page.all('ion-input')[0]!;
  Object.assign(field, { value: number }).dispatchEvent(
    new CustomEvent('ionInput', { detail: { value: number } }),
  );
  page.all('form')[0]!.dispatchEvent(new Event('submit', { cancelable: true }));
  await page.settle();
  await vi.waitFor(() => expect(page.all('ion-input')).toHaveLength(1));
  return { toasts: toasts(), asked: requests().map(({ address }) => address), pageState };
}

// An empty number never reaches the airline. The other one does, with its blank as %20 and its
// slash as %2F, and is refused there; in both cases the earlier page state must survive.
it.each([
  { number: '', asked: [], says: 'AWB No must fill' },
  {
    number: '126 12/345',
    asked: ['/api/cargo/GetDataCargo?AwbNo=126%2012%2F345'],
    says: 'page.cargo.insurance.error.checksmu',
  },
])('stays where it is for "$number"', async ({ number, asked, says }) => {
  const found = await lookUp(number);
  expect(found.toasts).toEqual([says]);
  expect(found.asked).toEqual(asked);
  expect(found.pageState.storage).toEqual(earlier);
});

it('asks for patience when the airline fails', async () => {
  // A failed request takes the catch branch, which has another text than an unknown number.
  airline().faults.add({ path: 'GetDataCargo', status: 500 });
  expect((await lookUp('126-45210034')).toasts).toEqual(['page.cargo.insurance.error.tryagainlater']);
});

it('leaves a shipment alone in the page state', async () => {
  const { pageState, toasts } = await lookUp('126-45210034');
  expect(toasts).toEqual([]);
  // Compares the whole storage, so it would fail if the earlier recordLocator were still there
  // beside the shipment.
  expect(pageState.storage).toEqual({
    resultCargo: expect.objectContaining({
      data: expect.objectContaining({ journeyData: expect.anything() }),
    }),
  });
});
