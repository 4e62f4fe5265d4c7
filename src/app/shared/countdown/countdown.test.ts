/*
 * Runs the countdowns on fake timers, which also replace `Date`, so advancing the timers moves the
 * time of day with them. `CountdownTimer` is checked through the values it emits, the two widgets
 * through their text after change detection.
 */
import { TestBed } from '@angular/core/testing';
import { CountdownTimer, CountdownUnit } from './countdown-timer';
import { TimerCountdownHoursComponent } from './timer-countdown-hours.component';
import { TimerCountdownComponent } from './timer-countdown.component';

const second = 1000;

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

describe('CountdownTimer', () => {
  it('counts for each subscriber, ends when stopped and begins anew on restart', () => {
    const timer = new CountdownTimer(3, CountdownUnit.SECOND);
    const early: number[] = [];
    const late: number[] = [];
    timer.observable$.subscribe((left) => early.push(left));
    vi.advanceTimersByTime(second);
    timer.observable$.subscribe((left) => late.push(left));
    vi.advanceTimersByTime(second);
    expect([early, late]).toEqual([
      [3, 2, 1],
      [3, 2],
    ]);

    timer.restart();
    vi.advanceTimersByTime(second);
    // Ends the running count but not the subscription: the next 60 seconds add nothing, yet a
    // later `restart` counts from 3 again.
    timer.stop();
    vi.advanceTimersByTime(60 * second);
    expect(early).toEqual([3, 2, 1, 3, 2]);

    timer.restart();
    vi.advanceTimersByTime(60 * second);
    expect(early).toEqual([3, 2, 1, 3, 2, 3, 2, 1, 0]);
  });

  it('is over when the time is, also on a phone that slept', () => {
    let left = -1;
    new CountdownTimer(15, CountdownUnit.MINUTES).observable$.subscribe((seconds) => (left = seconds));
    vi.advanceTimersByTime(second);
    expect(left).toBe(899);
    // Moves the clock by an hour without firing a timer, as sleep does. The next tick finds the 15
    // minutes gone and emits 0.
    vi.setSystemTime(Date.now() + 3_600 * second);
    vi.advanceTimersByTime(second);
    expect(left).toBe(0);
  });
});

describe('The countdowns to a deadline', () => {
  it.each([
    { widget: TimerCountdownComponent, now: '1d 1h 1m 1s', later: '1d 1h 0m 59s', over: '0d 0h 0m 0s' },
    { widget: TimerCountdownHoursComponent, now: '25:1:1', later: '25:0:59', over: '0:0:0' },
  ])('show $now until they stand still at $over', ({ widget, now, later, over }) => {
    const fixture = TestBed.createComponent<TimerCountdownComponent | TimerCountdownHoursComponent>(widget);
    const text = () => {
      fixture.detectChanges();
      return fixture.nativeElement.textContent;
    };
    // 90,061 is 86,400 + 3,600 + 60 + 1: one day, hour, minute and second. It is passed as a text,
    // which the input parses.
    fixture.componentRef.setInput('time', `${Date.now() + 90_061 * second}`);
    expect(text()).toBe(now);
    vi.advanceTimersByTime(2 * second);
    expect(text()).toBe(later);
    vi.advanceTimersByTime(90_061 * second);
    expect(text()).toBe(over);
    // The interval must have cleared itself at 0, since the fixture still exists here.
    expect(vi.getTimerCount()).toBe(0);
  });
});
