import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injector } from '@angular/core';
import type { ToastOptions } from '@ionic/angular';
import { EmptyError } from 'rxjs';
import { Logger } from '../log/logger';
import { somethingBad } from '../overlays/messages';
import { failureToast, Overlays } from '../overlays/overlays.service';
import { isUnfetched } from '../release';
import { SignOut } from '../session/sign-out.service';
import { type ApiErrorBody, errorBody } from './api-error-body';

const log = new Logger('FailureReport');

export interface FailureManner {
  /** Statuses that aren't reported. A failure that isn't an HTTP error counts as 500. */
  silent?: readonly number[];
  /** Returns the message, as a text or its key: undefined for a general one, or false for none. */
  text?: (body: ApiErrorBody, status: number) => string | false | undefined;
  /** Red and at the top, unless this says otherwise: `{}` is the plain toast. */
  toast?: ToastOptions;
}

/**
 * For what the app does by itself, such as loading a page, which then shows in its own way that something is
 * missing. Not for a button: one that says nothing looks broken.
 */
export const unlessServerFails = { silent: [500, 504] } satisfies FailureManner;

/**
 * Returns a function that tells the traveller of a failed call: by default in the airline's own words if it
 * has refused, or else with a general message.
 */
export function injectFailureReport({
  silent = [],
  text = ({ statusMessage }, status) => (status < 500 ? statusMessage : undefined),
  toast = failureToast,
}: FailureManner = {}): (failure: unknown) => void {
  const overlays = inject(Overlays);
  const injector = inject(Injector);

  return (failure) => {
    // The request ended without a value: its page was left, or the traveller has signed in or out since.
    if (failure instanceof EmptyError) return;
    log.error(failure);
    const status = failure instanceof HttpErrorResponse ? failure.status : 500;
    const body = errorBody(failure);
    // `ErrorHandlerInterceptor` has already told of a missing connection and of a session that is over.
    const isTold = body.isNetwork || (status === 401 && injector.get(SignOut).isUnderWay());
    if (silent.includes(status) || isTold) return;
    // To try again doesn't help if a new release has taken a part of the app away.
    if (isUnfetched(failure)) return void overlays.unfetched();
    const message = text(body, status);
    if (message !== false) void overlays.toast(message || somethingBad, toast);
  };
}

/** A `text` for screens that have their own messages for the statuses 401 and 404. */
export function textOfStatus(_body: ApiErrorBody, status: number): string | undefined {
  return status === 401 || status === 404 ? `messages.error.code.${status}` : undefined;
}
