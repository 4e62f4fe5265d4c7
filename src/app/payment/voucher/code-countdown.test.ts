/*
 * Drives the countdown with a fake clock through a first code, a sleep of the phone, the expiry
 * and a second code.
 */
import { TestBed } from '@angular/core/testing';
import { CodeCountdown } from './code-countdown';

afterEach(() => vi.useRealTimers());

it('counts a code’s five minutes by the clock, and anew for the next code', () => {
  // The extra 400 ms show the rounding: the expiry counts from the whole second, so after one
  // second 298.6 are left, shown as 00:04:58.
  vi.useFakeTimers({ now: new Date('2027-01-04T10:00:00.400Z') });
  const countdown = TestBed.runInInjectionContext(() => new CodeCountdown());
  const after = (milliseconds: number) => {
    vi.advanceTimersByTime(milliseconds);
    return [countdown.timer(), countdown.isExpired()];
  };

  countdown.start();
  expect(after(999)).toEqual(['', false]);
  expect(after(1)).toEqual(['00:04:58', false]);
  // The phone has slept while the traveller read the mail.
  vi.setSystemTime(new Date('2027-01-04T10:04:58.400Z'));
  // At 0.6 seconds left the display is already zero, but the code still counts as valid.
  expect(after(1000)).toEqual(['00:00:00', false]);
  expect(after(1000)).toEqual(['Your OTP has expired!', true]);

  countdown.start();
  // On a restart the new time shows at once, without waiting for a tick.
  expect(after(0)).toEqual(['00:04:59', false]);
  expect(after(1000)).toEqual(['00:04:58', false]);
  const tickers = vi.getTimerCount();
  TestBed.resetTestingModule();
  // One ticker after two starts proves that the first was cleared, and none remains once the
  // injector is destroyed.
  expect([tickers, vi.getTimerCount()]).toEqual([1, 0]);
});
