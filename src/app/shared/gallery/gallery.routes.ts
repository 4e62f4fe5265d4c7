import type { Routes } from '@angular/router';
import { withTexts } from '../../core/texts/with-texts';

/** Every shared widget in all its states, for those who build screens. Mounted in development builds alone. */
export const galleryRoutes: Routes = [
  {
    path: 'gallery',
    title: 'Gallery',
    loadComponent: withTexts(() => import('./gallery.component').then((page) => page.GalleryComponent)),
  },
];
