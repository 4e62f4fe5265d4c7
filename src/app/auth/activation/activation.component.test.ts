/*
 * Shows the activation page with a route whose query the test controls, and counts the activation
 * requests. `open` has a mail sent, prepares the link and returns helpers to read the heading,
 * follow the mailed link and list the requests.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { useAirline, watchRequests } from '../../../testing/airline';
import { show } from '../../../testing/show';
import { provideAnyPage } from '../../../testing/visitor';
import { provideCore } from '../../core/provide-core';
import { ActivationComponent } from './activation.component';

const airline = useAirline();

/** Opens the page with the link in the newest mail, or with an outdated one. */
async function open(token?: string) {
  airline().world.identity.desk.resendActivation('putri@skyvale.test', location.origin);
  const { searchParams } = new URL(airline().world.mailbox.latest('putri@skyvale.test')!.link);
  const mailed = convertToParamMap(Object.fromEntries(searchParams));
  // A BehaviorSubject hands its current link to the page on subscription, and `next` then acts
  // like another navigation while the page stays open.
  const queryParamMap = new BehaviorSubject(token ? convertToParamMap({ userId: '1', token }) : mailed);
  TestBed.configureTestingModule({
    providers: [provideCore(), provideAnyPage(), { provide: ActivatedRoute, useValue: { queryParamMap } }],
  });
  // Watching starts before the page is shown, since the page sends its request as soon as it is
  // created.
  const sent = watchRequests();
  const { read } = await show(ActivationComponent);
  return {
    sent: () => sent(/activate-email/),
    says: (heading: string) => vi.waitFor(() => expect(read('h1')).toEqual([heading])),
    follow: () => queryParamMap.next(mailed),
  };
}

it('activates an account with one request, also after a link that was outdated', async () => {
  const page = await open('outdated');
  await page.says('Sorry');
  page.follow();
  await page.says('Congratulations');
  // As at a return to the page.
  page.follow();
  // The outdated link and the mailed one cost a request each. The repeated third emission has the
  // same token as the second and adds none.
  expect(page.sent()).toHaveLength(2);
});

it('tells of a failure after one request', async () => {
  airline().faults.add({ path: 'activate-email', losesAnswer: true });
  const page = await open();
  await page.says('Sorry');
  // A single request shows that the lost answer didn't lead to a second attempt.
  expect(page.sent()).toHaveLength(1);
});
