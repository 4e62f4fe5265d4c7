import { DestroyRef, Directive, effect, inject, input, signal } from '@angular/core';
import { clock } from '../../core/dates/clock';
import { Logger } from '../../core/log/logger';

/** The time left until a deadline, updated every second until it is 0. Each widget has its own format. */
@Directive({ host: { role: 'timer' } })
export abstract class DeadlineCountdown {
  /** The instant in milliseconds, also as a text. */
  readonly time = input(0, { transform: wholeNumber });
  /** Milliseconds between two updates. */
  readonly timing = input(1000, { transform: wholeNumber });

  protected readonly secondsLeft = signal(0);

  constructor(name: string) {
    effect((onCleanup) => {
      const deadline = this.time();
      const redraw = () => {
        const left = Math.trunc((deadline - clock.now().getTime()) / 1000);
        this.secondsLeft.set(Math.max(0, left));
        return left > 0;
      };
      if (!redraw()) return;
      const ticking = setInterval(() => redraw() || clearInterval(ticking), this.timing());
      onCleanup(() => clearInterval(ticking));
    });
    inject(DestroyRef).onDestroy(() => new Logger(name).info(`${name} Destoryed...`));
  }
}

function wholeNumber(value: number | string | undefined): number {
  return parseInt(`${value}`, 10) || 0;
}

/** Hours, minutes and seconds; the hours don't stop at 23. */
export function clockParts(seconds: number): [number, number, number] {
  return [Math.trunc(seconds / 3600), Math.trunc(seconds / 60) % 60, seconds % 60];
}
