import { ErrorHandler, inject, Injectable } from '@angular/core';
import { type NavigationError, Router } from '@angular/router';
import { EmptyError } from 'rxjs';
import { Logger } from '../core/log/logger';
import { Overlays } from '../core/overlays/overlays.service';
import { isUnfetched } from '../core/release';

const log = new Logger('App');

/** Tells the traveller why nothing opens when its code can't be fetched. Only logs other errors. */
@Injectable()
export class TellUnfetched extends ErrorHandler {
  readonly #overlays = inject(Overlays);

  override handleError(error: unknown): void {
    // The request ended without a value: its page was left, or the traveller has signed in or out since.
    if (error instanceof EmptyError) return;
    if (!isUnfetched(error)) return log.error('Uncaught', error);
    log.error(error);
    void this.#overlays.unfetched();
  }
}

/** A page that can't be fetched leaves the traveller on the current one. Without one, the app is loaded again. */
export function tellWhy({ error }: NavigationError): void {
  if (isUnfetched(error)) log.error(error);
  else inject(ErrorHandler).handleError(error);
  void inject(Overlays).unfetched(inject(Router).navigated);
}
