/*
 * Checks what a guest sees when the request for destinations fails, and that a retry recovers.
 */
import { useAirline } from '../../../../testing/airline';
import { signIn } from '../../../../testing/payment-step';
import { show } from '../../../../testing/show';
import { wordsOf } from '../../../../testing/words';
import { FavouriteDestinationsComponent } from './favourite-destinations.component';

const airline = useAirline();

it('offers to ask again for destinations that failed to come, and announces none for later', async () => {
  await signIn('guest');
  airline().faults.add({ path: 'GetNewFeaturedDestination', status: 500 });
  const { element, fixture } = await show(FavouriteDestinationsComponent);
  // The button appears only once the failed request has been handled, hence the wait.
  const retry = await vi.waitUntil(() => element.querySelector<HTMLElement>('app-load-failed ion-button'));
  expect(wordsOf(element)).not.toContain('coming soon');
  retry.click();
  await fixture.whenStable();
  // This needs the second request to succeed, so the fault mustn't outlast the first.
  expect(wordsOf(element)).toContain('Denpasar');
});
