import { ErrorHandler, inject, Injectable } from '@angular/core';
import { EmptyError } from 'rxjs';
import { Logger } from '../core/log/logger';
import { Overlays } from '../core/overlays/overlays.service';

const log = new Logger('App');

/** How the browsers say that a part of the app, such as a sheet, didn't arrive. */
const unfetched = /dynamically imported module|importing a module script failed/i;

/** Tells the traveller why nothing opens when its code can't be fetched. Only logs other errors. */
@Injectable()
export class TellUnfetched extends ErrorHandler {
  readonly #overlays = inject(Overlays);

  override handleError(error: unknown): void {
    // The request ended without a value: its page was left, or the traveller has signed in or out since.
    if (error instanceof EmptyError) return;
    if (!(error instanceof Error) || !unfetched.test(error.message)) return log.error('Uncaught', error);
    log.error(error);
    void this.#overlays.unfetched();
  }
}
