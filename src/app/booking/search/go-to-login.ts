import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { RoutePaths } from '../../core/constants/route-paths';
import { OpenSheet } from '../../core/overlays/open-sheet';

/** A guest's way from the search to the sign-in, after which the page opens that the guest wanted to see. */
export function injectGoToLogin(): () => void {
  const router = inject(Router);
  const sheet = inject(OpenSheet);
  return () => {
    sheet.close();
    void router.navigate([RoutePaths.LOGIN_PATH], { queryParamsHandling: 'preserve', replaceUrl: true });
  };
}
