/*
 * Builds the table by which the router turns an address into a page. Members and guests each get a
 * shell with its own guard, tabs and home, and the features are mounted inside the shells or
 * outside of them. The router takes the first route that matches, so the order counts: '**'
 * matches everything and must stay last.
 */
import type { Route, Routes } from '@angular/router';
import { RoutePaths } from '../core/constants/route-paths';
import { mount } from '../core/routing/feature-routes';
import { AuthenticationB2cGuard, AuthenticationGuard } from '../core/session/guards';
import { firstLoad } from '../core/session/session-storage';
import { withTexts } from '../core/texts/with-texts';
import { features } from './features';
import { memberTabs, publicTabs, TABS } from './tabs/tabs';
import { WelcomeComponent } from './welcome/welcome.component';

/** False in production builds, which then leave out what only developers see. */
declare const ngDevMode: boolean;

const { HOME_MEMBER_PATH, HOME_PUBLIC_PATH, TAB_MEMBER_PATH, TAB_PUBLIC_PATH, WELCOME_PATH } = RoutePaths;

/**
 * Both shells spread this first and then add their own path, guard, tabs and children.
 */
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
    children: [{ path: '', pathMatch: 'full', redirectTo: HOME_MEMBER_PATH }, ...mount(features, 'members')],
  },
  {
    ...shell,
    path: TAB_PUBLIC_PATH,
    canActivate: [AuthenticationB2cGuard],
    providers: [{ provide: TABS, useValue: publicTabs }],
    children: [{ path: '', pathMatch: 'full', redirectTo: HOME_PUBLIC_PATH }, ...mount(features, 'public')],
  },
  {
    path: 'valeapplink',
    title: 'Skyvale',
    loadComponent: withTexts(() =>
      import('./deeplink-page.component').then((page) => page.DeeplinkPageComponent),
    ),
  },
  ...mount(features, 'outside'),
  ...(ngDevMode
    ? [
        {
          path: 'gallery',
          loadChildren: async () => (await import('./gallery/gallery.routes')).galleryRoutes,
        },
      ]
    : []),
  // A first visit goes straight to the welcome page, without fetching the home page's routes first.
  {
    path: '',
    pathMatch: 'full',
    // A function, so that the stored value is read at each navigation and not once when the table
    // is built. Guests go to the members' home too, and its guard sends them on to
    // '/public/bookcustomer?redirect=%2Fmembers%2Fbook'.
    redirectTo: () => (firstLoad.get() === undefined ? WELCOME_PATH : HOME_MEMBER_PATH),
  },
  { path: '**', redirectTo: HOME_MEMBER_PATH },
];
