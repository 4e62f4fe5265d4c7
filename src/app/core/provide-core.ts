import { provideHttpClient, withInterceptors } from '@angular/common/http';
import {
  type EnvironmentProviders,
  inject,
  InjectionToken,
  makeEnvironmentProviders,
  provideEnvironmentInitializer,
} from '@angular/core';
import { provideTranslateService } from '@ngx-translate/core';
import { ErrorHandlerInterceptor } from './http/error-handler';
import { OwnerInterceptor } from './http/owner';
import {
  BaseUrlInterceptor,
  BearerTokenInterceptor,
  OfflineInterceptor,
  RenewalInterceptor,
} from './http/request-chain';

const CORE = new InjectionToken<true>('core');

/** The providers that all pages need. The first interceptor sees a request first, and its answer last. */
export function provideCore(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideHttpClient(
      withInterceptors([
        BaseUrlInterceptor,
        ErrorHandlerInterceptor,
        RenewalInterceptor,
        OwnerInterceptor,
        BearerTokenInterceptor,
        OfflineInterceptor,
      ]),
    ),
    provideTranslateService(),
    { provide: CORE, useValue: true },
    provideEnvironmentInitializer(() => {
      // A route that provided them again would get a second translation service, without texts.
      if (inject(CORE, { optional: true, skipSelf: true }))
        throw new Error('The core has already been loaded.');
    }),
  ]);
}
