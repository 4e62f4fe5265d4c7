import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { RoutePaths } from '../../core/constants/route-paths';
import { OpenSheet } from '../../core/overlays/open-sheet';

/** Returns a function that leads a guest from the search to the sign-in, and then to the wanted page. */
export function injectGoToLogin(): () => void {
  const router = inject(Router);
  const sheet = inject(OpenSheet);
  return () => {
    sheet.close();
    void router.navigate([RoutePaths.LOGIN_PATH], { queryParamsHandling: 'preserve', replaceUrl: true });
  };
}
