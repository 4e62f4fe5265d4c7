import type { Routes } from '@angular/router';

export const routes: Routes = [
  {
    path: 'welcome',
    loadComponent: () => import('./welcome.component').then((page) => page.WelcomeComponent),
  },
  { path: '**', redirectTo: '/welcome' },
];
