/*
 * Checks that a request stays shared until its own end, and no longer.
 */
import { EMPTY, Subject } from 'rxjs';
import { SharedRequest } from './shared-request';

it('shares a request until it ends, also when an older one ends meanwhile', () => {
  const shared = new SharedRequest<string>();
  const [older, newer] = [new Subject<string>(), new Subject<string>()];
  shared.join(() => older).subscribe();
  shared.leave();
  const request = shared.join(() => newer);
  request.subscribe();

  // Runs the older request's `finalize`, which must leave the newer one in place.
  older.complete();
  expect(shared.join(() => EMPTY)).toBe(request);
  newer.complete();
  expect(shared.join(() => EMPTY)).not.toBe(request);
});
