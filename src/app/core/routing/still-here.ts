import { DestroyRef, inject } from '@angular/core';
import { Router } from '@angular/router';

/**
 * For a part of a page, which doesn't hear when the page is left and so can't end a `Visit`. Call it before asking
 * the airline: its answer tells afterwards whether the traveller is still there, or mustn't be fetched back.
 */
export function injectStillHere(): () => () => boolean {
  const router = inject(Router);
  const life = inject(DestroyRef);
  return () => {
    const page = router.url;
    return () => !life.destroyed && router.url === page;
  };
}
