/*
 * Shows how long it is until a set moment and takes itself off the page once that has passed. The
 * target time comes from an injection token, so a gallery or test can supply another one. A
 * one-second timer feeds a signal with the whole seconds left, and a computed list splits these
 * into days, hours, minutes and seconds for the template. The list is undefined after the end,
 * which is what hides the banner.
 */
import { Component, computed, inject, InjectionToken } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { map, startWith, takeWhile, timer } from 'rxjs';
import { getNowDate, toDateFromString } from '../../../core/dates/calendar';
import { clockParts } from '../../../shared/countdown/deadline-countdown';

/** When the surprise is revealed, in the device's time zone. */
export const SURPRISE_TIME = new InjectionToken('SURPRISE_TIME', {
  // Used only where no provider overrides the token.
  factory: () => toDateFromString('2021-02-23 11:00', 'YYYY-MM-DD HH:mm'),
});

/** A banner that counts down to the surprise, and then disappears. */
@Component({
  selector: 'app-timer-surprise',
  imports: [TranslatePipe],
  template: `
    @if (parts(); as parts) {
      <div class="card dark row wrap between" role="timer">
        <b>{{ 'page.timer.main' | translate }}</b>
        <div class="row">
          @for (part of parts; track part.caption) {
            @if (!$first) {
              <b class="colon" aria-hidden="true">:</b>
            }
            <span class="center xs">
              <b class="value">{{ part.value }}</b> {{ part.caption | translate }}
            </span>
          }
        </div>
      </div>
    }
  `,
  styles: `
    .card {
      display: flex;
    }
    .value {
      display: grid;
      place-items: center;
      width: 40px;
      height: 40px;
      margin: 0 auto var(--s1);
      border-radius: 50%;
      background: var(--surface);
      color: var(--green-900);
      font-size: 1rem;
    }
    .colon {
      align-self: start;
      line-height: 38px;
    }
  `,
})
export class TimerSurpriseComponent {
  readonly #target = inject(SURPRISE_TIME).getTime();
  /**
   * `startWith` gives the value at once that `requireSync` demands. The inclusive `takeWhile` lets
   * the first negative value through before it ends the timer. Without that, the banner would stay
   * at zero, and a target already past would leave the signal with no first value, which throws.
   */
  readonly #count = toSignal(
    timer(1000, 1000).pipe(
      map(() => true),
      startWith(false),
      map((hasTicked) => ({ hasTicked, left: Math.floor((this.#target - getNowDate().getTime()) / 1000) })),
      takeWhile(({ left }) => left >= 0, true),
    ),
    { requireSync: true },
  );

  protected readonly parts = computed(() => {
    const { hasTicked, left } = this.#count();
    if (left < 0) return undefined;
    // With 90,060 seconds left this gives 25 hours, 1 minute and 0 seconds, shown as 1, 01, 01 and
    // 00.
    const [hours, minutes, seconds] = clockParts(left);
    const twoDigits = (count: number) => `${count}`.padStart(2, '0');
    return [
      { caption: 'page.timer.day', value: `${Math.trunc(hours / 24)}` },
      { caption: 'page.timer.hour', value: twoDigits(hours % 24) },
      { caption: 'page.timer.minute', value: twoDigits(minutes) },
      { caption: 'page.timer.second', value: twoDigits(seconds) },
    ].map((part) => (hasTicked ? part : { ...part, value: '' }));
  });
}
