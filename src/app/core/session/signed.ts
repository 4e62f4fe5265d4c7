import { inject } from '@angular/core';
import { CredentialsService } from './credentials.service';

/**
 * Signs requests that don't belong to a purchase. `Signature` is a getter, since a refused request is
 * repeated in the renewed session, with another signature. A copy of the request would keep the old one.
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
