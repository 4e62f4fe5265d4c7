import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { type EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { provideTranslateService } from '@ngx-translate/core';
import { ErrorHandlerInterceptor } from './http/error-handler';
import {
  BaseUrlInterceptor,
  BearerTokenInterceptor,
  OfflineInterceptor,
  RenewalInterceptor,
} from './http/request-chain';

/** What every page stands on. The first interceptor sees a request first, and its answer last. */
export function provideCore(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideHttpClient(
      withInterceptors([
        BaseUrlInterceptor,
        ErrorHandlerInterceptor,
        RenewalInterceptor,
        BearerTokenInterceptor,
        OfflineInterceptor,
      ]),
    ),
    provideTranslateService(),
  ]);
}
