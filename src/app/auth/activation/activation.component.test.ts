import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { useAirline, watchRequests } from '../../../testing/airline';
import { show } from '../../../testing/show';
import { provideAnyPage } from '../../../testing/visitor';
import { provideCore } from '../../core/provide-core';
import { ActivationComponent } from './activation.component';

const airline = useAirline();

it.each([
  { fault: undefined, heading: 'Congratulations' },
  { fault: { path: 'activate-email', losesAnswer: true }, heading: 'Sorry' },
])('activates an account with one request, and says "$heading"', async ({ fault, heading }) => {
  airline().world.identity.desk.resendActivation('putri@skyvale.test', location.origin);
  const link = new URL(airline().world.mailbox.latest('putri@skyvale.test')!.link).searchParams;
  const queryParamMap = convertToParamMap(Object.fromEntries(link));
  TestBed.configureTestingModule({
    providers: [
      provideCore(),
      provideAnyPage(),
      { provide: ActivatedRoute, useValue: { snapshot: { queryParamMap } } },
    ],
  });
  if (fault) airline().faults.add(fault);
  const sent = watchRequests();
  const { read } = await show(ActivationComponent);
  await vi.waitFor(() => expect(read('h1')).toEqual([heading]));
  expect(sent(/activate-email/)).toHaveLength(1);
});
