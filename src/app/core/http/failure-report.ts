import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injector } from '@angular/core';
import type { ToastOptions } from '@ionic/angular';
import { EmptyError } from 'rxjs';
import { Logger } from '../log/logger';
import { somethingBad } from '../overlays/messages';
import { failureToast, Overlays } from '../overlays/overlays.service';
import { SignOut } from '../session/sign-out.service';
import { type ApiErrorBody, errorBody } from './api-error-body';

const log = new Logger('FailureReport');

export interface FailureManner {
  /** Statuses of which the traveller hears nothing. A failure that is no answer at all counts as 500. */
  silent?: readonly number[];
  /** What to say, as a text or its key. Where it finds nothing, a general sentence stands in; false says nothing. */
  text?: (body: ApiErrorBody, status: number) => string | false | undefined;
  /** Red and at the top, unless this says otherwise: `{}` is the plain toast. */
  toast?: ToastOptions;
}

/** Tells the traveller of a failed call; without a manner, in the airline's own sentence unless its server failed. */
export function injectFailureReport({
  silent = [500, 504],
  text = ({ statusMessage }) => statusMessage,
  toast = failureToast,
}: FailureManner = {}): (failure: unknown) => void {
  const overlays = inject(Overlays);
  const injector = inject(Injector);

  return (failure) => {
    // Whoever asked has gone.
    if (failure instanceof EmptyError) return;
    log.error(failure);
    const status = failure instanceof HttpErrorResponse ? failure.status : 500;
    const body = errorBody(failure);
    // Of a device without a connection, and of a session that is over, the request chain has spoken already.
    const isTold = body.isNetwork || (status === 401 && injector.get(SignOut).isUnderWay());
    if (silent.includes(status) || isTold) return;
    const message = text(body, status);
    if (message !== false) void overlays.toast(message || somethingBad, toast);
  };
}

/** For screens that have words of their own for a few statuses. */
export function textOfStatus(_body: ApiErrorBody, status: number): string | undefined {
  return status === 401 || status === 404 ? `messages.error.code.${status}` : undefined;
}
