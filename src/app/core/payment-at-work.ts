import { Injectable } from '@angular/core';

/** The address that shows what a page has booked, if anything. A sign-out that is forced there leads to it. */
export type Outcome = (isMember: boolean) => string | undefined;

/**
 * Makes sign-ins, sign-outs and an offered reload wait for a running payment. Otherwise, the traveller would never
 * see what was held or paid: `OwnerInterceptor` drops answers to those who have signed in or out since.
 */
@Injectable({ providedIn: 'root' })
export class PaymentAtWork {
  /** Resolves when the running payment has ended. Undefined if there is none. */
  ended?: Promise<void>;

  during<Result>(work: Promise<Result>): Promise<Result> {
    this.ended = new Promise((resolve) => {
      const end = () => {
        this.ended = undefined;
        // Gives the page time to read the outcome from the page state, which a sign-out empties.
        setTimeout(resolve);
      };
      work.then(end, end);
    });
    return work;
  }
}
