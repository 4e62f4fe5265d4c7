import { HttpErrorResponse, type HttpInterceptorFn } from '@angular/common/http';
import { inject, Injector } from '@angular/core';
import { Router } from '@angular/router';
import { catchError, throwError } from 'rxjs';
import { START_CONFIG } from '../config/start-config';
import { RoutePaths } from '../constants/route-paths';
import { Logger } from '../log/logger';
import { noConnection } from '../overlays/messages';
import { Overlays } from '../overlays/overlays.service';
import { isWithoutToken, WITHOUT_RENEWAL } from '../request-context';
import { CredentialsService } from '../session/credentials.service';
import { sessionStore } from '../session/session-storage';
import { SignOut } from '../session/sign-out.service';
import { errorBody } from './api-error-body';

const log = new Logger('ErrorHandlerInterceptor');

/**
 * Handles what is the same for every request: a session that is over, and a device without a connection.
 * The failure goes on to the screen in any case, which knows what else to do.
 */
export const ErrorHandlerInterceptor: HttpInterceptorFn = (request, next) => {
  const config = inject(START_CONFIG);
  const overlays = inject(Overlays);
  const router = inject(Router);
  const signOut = inject(SignOut);
  const injector = inject(Injector);
  // Read before the request: by the time it is refused, another tab may have renewed the token.
  const refreshToken = inject(CredentialsService).credentials?.refresh_token;

  const handle = (failure: HttpErrorResponse): void => {
    const { error, error_description, isNetwork, isDown } = errorBody(failure);
    if (failure.status === 400 && /oauth\/token/i.test(failure.url ?? '')) {
      if (/username or password/i.test(error_description ?? '')) return;
      if (!/invalid_grant/i.test(error ?? '')) void signOut.endAllSessions();
      else if (sessionStore.member.get() && router.url !== RoutePaths.LOGIN_PATH)
        void signOut.ending.run(() =>
          import('../session/relogin').then(({ Relogin }) => injector.get(Relogin).ask(refreshToken)),
        );
      return;
    }
    const isOver = !signOut.isUnderWay() && !request.context.get(WITHOUT_RENEWAL);
    if (failure.status === 401 && isOver && !isWithoutToken(request)) {
      void overlays.toast('No Session.', { duration: 5000, animated: false });
      void signOut.endAllSessions();
    }
    if (isNetwork && isDown) void overlays.toast(noConnection, { duration: 5000, animated: false });
  };

  return next(request).pipe(
    catchError((failure: unknown) => {
      if (!config.production) log.error('Request error', failure);
      if (failure instanceof HttpErrorResponse) handle(failure);
      return throwError(() => failure);
    }),
  );
};
