import type { Route, Routes } from '@angular/router';
import { authRoutes } from '../auth/auth.routes';
import { scheduleRoutes } from '../booking/schedule/schedule.routes';
import { searchRoutes } from '../booking/search/search.routes';
import { RoutePaths } from '../core/constants/route-paths';
import type { FeatureRoutes } from '../core/routing/feature-routes';
import { AuthenticationB2cGuard, AuthenticationGuard } from '../core/session/guards';
import { withTexts } from '../core/texts/with-texts';
import { notBuiltYet } from './not-built-yet';
import { memberTabs, publicTabs, TABS } from './tabs/tabs';
import { WelcomeComponent } from './welcome/welcome.component';

/** False in production builds, which then leave out what only developers see. */
declare const ngDevMode: boolean;

const { HOME_MEMBER_PATH, HOME_PUBLIC_PATH, TAB_MEMBER_PATH, TAB_PUBLIC_PATH } = RoutePaths;

/** The first feature that knows an address answers it. */
const features: FeatureRoutes[] = [authRoutes, searchRoutes, scheduleRoutes, notBuiltYet];

const shell: Route = {
  loadComponent: () => import('./tabs/shell.component').then((page) => page.ShellComponent),
  // Moving between tabs renews a guest's session too.
  runGuardsAndResolvers: 'always',
};

export const routes: Routes = [
  { path: 'welcome', title: 'Welcome', component: WelcomeComponent },
  {
    ...shell,
    path: TAB_MEMBER_PATH,
    canActivate: [AuthenticationGuard],
    providers: [{ provide: TABS, useValue: memberTabs }],
    children: [
      { path: '', pathMatch: 'full', redirectTo: HOME_MEMBER_PATH },
      ...features.flatMap((feature) => feature.members ?? []),
    ],
  },
  {
    ...shell,
    path: TAB_PUBLIC_PATH,
    canActivate: [AuthenticationB2cGuard],
    providers: [{ provide: TABS, useValue: publicTabs }],
    children: [
      { path: '', pathMatch: 'full', redirectTo: HOME_PUBLIC_PATH },
      ...features.flatMap((feature) => feature.public ?? []),
    ],
  },
  {
    path: 'valeapplink',
    title: 'Skyvale',
    loadComponent: withTexts(() =>
      import('./deeplink-page.component').then((page) => page.DeeplinkPageComponent),
    ),
  },
  ...features.flatMap((feature) => feature.outside ?? []),
  // Every shared widget in all its states, for those who build screens.
  ...(ngDevMode
    ? [
        {
          path: 'gallery',
          title: 'Gallery',
          loadComponent: withTexts(() =>
            import('../shared/gallery/gallery.component').then((page) => page.GalleryComponent),
          ),
        },
      ]
    : []),
  { path: '**', redirectTo: HOME_MEMBER_PATH },
];
