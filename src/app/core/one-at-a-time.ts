import { signal } from '@angular/core';

/** Lets an action run once, however often its control is tapped before it has ended. */
export class OneAtATime {
  readonly #isRunning = signal(false);
  readonly isRunning = this.#isRunning.asReadonly();

  /** Runs an action. While another is running, does nothing and resolves to undefined. */
  async run<Result>(action: () => Promise<Result>): Promise<Result | undefined> {
    if (this.#isRunning()) return undefined;
    this.#isRunning.set(true);
    try {
      return await action();
    } finally {
      this.#isRunning.set(false);
    }
  }
}
