import { ErrorHandler, inject, Injectable } from '@angular/core';
import { EmptyError } from 'rxjs';
import { Logger } from '../core/log/logger';
import { notFetched } from '../core/overlays/messages';
import { Overlays } from '../core/overlays/overlays.service';

const log = new Logger('App');

/** How the browsers say that a part of the app, such as a sheet, didn't arrive. */
const unfetched = /dynamically imported module|importing a module script failed/i;

/** Whoever taps for something that can't be fetched hears why nothing opens. All else is for the log. */
@Injectable()
export class TellUnfetched extends ErrorHandler {
  readonly #overlays = inject(Overlays);

  override handleError(error: unknown): void {
    // Whoever asked has signed in or out since then.
    if (error instanceof EmptyError) return;
    if (!(error instanceof Error) || !unfetched.test(error.message)) return log.error('Uncaught', error);
    log.error(error);
    // The message itself may be among what can't be fetched.
    this.#overlays.toast(notFetched()).catch(() => undefined);
  }
}
