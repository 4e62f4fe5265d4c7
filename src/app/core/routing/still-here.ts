import { DestroyRef, inject } from '@angular/core';
import { Router } from '@angular/router';

/**
 * For a component inside a page, which isn't told when the page is left and so can't end a `Visit`. Call the
 * function before a request. The one it returns tells afterwards whether the traveller is still there.
 */
export function injectStillHere(): () => () => boolean {
  const router = inject(Router);
  const life = inject(DestroyRef);
  return () => {
    const page = router.url;
    return () => !life.destroyed && router.url === page;
  };
}
