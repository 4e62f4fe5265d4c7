import { inject } from '@angular/core';
import { CredentialsService } from './credentials.service';

/**
 * Signs what any session may ask, and no purchase hangs on. The signature is read for each attempt: a request that is
 * refused goes out again in the renewed session, and the old one has ended. A copy keeps the one that it was made with.
 */
export function injectSigned() {
  const credentials = inject(CredentialsService);
  return <Request extends object>(request: Request): Request & { readonly Signature: string } => ({
    ...request,
    get Signature() {
      return credentials.signature;
    },
  });
}
