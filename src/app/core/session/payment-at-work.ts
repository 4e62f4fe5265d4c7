import { Injectable } from '@angular/core';

/** The address that shows what a page has booked, if anything. A sign-out that is forced there leads to it. */
export type Outcome = () => string | undefined;

/**
 * Nobody signs in or out while a payment is at work: an answer reaches only whoever asked, and what was held or paid
 * would be lost from sight.
 */
@Injectable({ providedIn: 'root' })
export class PaymentAtWork {
  /** Undefined without one. */
  end?: Promise<void>;

  during<Result>(work: Promise<Result>): Promise<Result> {
    this.end = new Promise((resolve) => {
      const end = () => {
        this.end = undefined;
        // First, the page takes the outcome from the page state.
        setTimeout(resolve);
      };
      work.then(end, end);
    });
    return work;
  }
}
