import type { Routes } from '@angular/router';
import { entries } from './entries.generated';
import { routeOf } from './entry-route';
import { GalleryComponent } from './gallery.component';

/** Widgets in all their states, and screens that no control opens, for those who build the app. */
export const galleryRoutes: Routes = [
  { path: '', title: 'Gallery', component: GalleryComponent },
  ...Object.entries(entries).map(([name, load]) => ({
    path: name,
    title: name,
    loadChildren: async () => [routeOf(await load())],
  })),
];
