import {
  defer,
  distinctUntilChanged,
  map,
  Subject,
  startWith,
  switchMap,
  takeUntil,
  takeWhile,
  timer,
} from 'rxjs';
import { clock } from '../../core/dates/clock';

export const CountdownUnit = { SECOND: 0, MINUTES: 1, HOUR: 2 } as const;
export type CountdownUnit = (typeof CountdownUnit)[keyof typeof CountdownUnit];

const secondsPer: Record<CountdownUnit, number> = { 0: 1, 1: 60, 2: 3600 };

/** Counts the seconds down to 0 for each subscriber, and again from the top after `restart`. */
export class CountdownTimer {
  readonly #total: number;
  readonly _stop = new Subject<void>();
  readonly _start = new Subject<void>();

  readonly observable$ = this._start.pipe(
    startWith(undefined),
    switchMap(() => this.#count()),
  );

  constructor(amount: number, unit: CountdownUnit) {
    this.#total = amount * secondsPer[unit];
  }

  stop(): void {
    this._stop.next();
  }

  restart(): void {
    this._start.next();
  }

  /** Reads the clock at every tick, since timers may stop while a phone sleeps. */
  #count() {
    return defer(() => {
      const end = clock.now().getTime() + this.#total * 1000;
      return timer(0, 1000).pipe(
        map(() => Math.max(0, Math.round((end - clock.now().getTime()) / 1000))),
        distinctUntilChanged(),
        takeWhile((left) => left > 0, true),
        takeUntil(this._stop),
      );
    });
  }
}
