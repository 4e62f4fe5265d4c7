import type { CanActivateFn, Routes } from '@angular/router';
import { withTexts } from '../../core/texts/with-texts';

const loadComponent = withTexts(() =>
  import('./not-built-yet.component').then((page) => page.NotBuiltYetComponent),
);

/**
 * Addresses whose screens are still to come, each with its title (a text, its key, or empty). They show an honest
 * page in their place, behind the guards that the screen will have.
 */
export function stillToCome(titles: Record<string, string>, ...canActivate: CanActivateFn[]): Routes {
  return Object.entries(titles).map(([path, title]) => ({
    path,
    title: title || undefined,
    canActivate,
    loadComponent,
  }));
}
