let now = () => new Date();

/** The app's only source of time, so that a test can stand in any campaign. */
export const clock = {
  now: (): Date => now(),

  /** Stops the clock at this instant until `reset`. */
  set(instant: Date | string): void {
    const fixed = new Date(instant).getTime();
    now = () => new Date(fixed);
  },

  reset(): void {
    now = () => new Date();
  },
};

/**
 * "2021-08-01T10:00:00+07:00". Sessions are stamped with it from the start of the app, so it does without the
 * calendar, whose library then stays out of the first load.
 */
export function getNow(): string {
  const instant = clock.now();
  const ahead = -instant.getTimezoneOffset() * 60_000;
  const digits = (time: number) => new Date(time).toISOString();
  const offset = (ahead < 0 ? '-' : '+') + digits(Math.abs(ahead)).slice(11, 16);
  return digits(instant.getTime() + ahead).slice(0, 19) + offset;
}
