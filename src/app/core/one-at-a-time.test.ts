/*
 * Starts one action twice at once, then again after it has failed.
 */
import { OneAtATime } from './one-at-a-time';

it('ignores a second tap, and works again after a failure', async () => {
  const paying = new OneAtATime();
  const pay = vi.fn().mockRejectedValueOnce(new Error('Refused')).mockResolvedValue('paid');

  // The first call sets `isRunning` before it waits, so the second never reaches `pay`.
  const [first, second] = await Promise.allSettled([paying.run(pay), paying.run(pay)]);
  expect([first.status, second]).toEqual(['rejected', { status: 'fulfilled', value: undefined }]);
  expect(paying.isRunning()).toBe(false);
  expect(await paying.run(pay)).toBe('paid');
  expect(pay).toHaveBeenCalledTimes(2);
});
