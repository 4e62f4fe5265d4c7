let now = () => new Date();

/** The app's only source of time, so that a test can stand in any campaign. */
export const clock = {
  now: (): Date => now(),

  /** Time stands still at this instant until the reset. */
  set(instant: Date | string): void {
    const fixed = new Date(instant).getTime();
    now = () => new Date(fixed);
  },

  reset(): void {
    now = () => new Date();
  },
};
