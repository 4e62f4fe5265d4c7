import { Location } from '@angular/common';
import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

/**
 * Opens a page over this one, under this one's address. The history gets a spare entry for it: the browser's "back"
 * would else skip this page, and leave the app where a link has opened it.
 */
export function injectPagesOver(): (path: string) => Promise<boolean> {
  const location = inject(Location);
  const navigation = inject(NavController);
  const spareOf = () => (location.getState() as { spareOf?: string } | null)?.spareOf;

  // Who returns by a control of the app hasn't used the entry, and the next "back" would do nothing.
  let unused: string | undefined;
  inject(Router)
    .events.pipe(takeUntilDestroyed(inject(DestroyRef)))
    .subscribe((event) => {
      // On arrival the router has written over the entry's state.
      if (event instanceof NavigationStart) unused = spareOf();
      if (event instanceof NavigationEnd && event.urlAfterRedirects === unused) location.back();
    });

  return (path) => {
    const address = location.path();
    if (!spareOf()) location.go(address, '', { ...(location.getState() as object), spareOf: address });
    return navigation.navigateForward(path, { skipLocationChange: true });
  };
}
