/*
 * Lists the routes of this feature in two groups, `members` and `outside`. Each page is imported
 * only when its route is opened, and each loader is wrapped in `withTexts`. Two helpers build the
 * routes that share a component and differ only in what they hand to it.
 */
import type { Routes } from '@angular/router';
import type { FeatureRoutes } from '../core/routing/feature-routes';
import { withTexts } from '../core/texts/with-texts';
import { currencySetting, languageSetting, SETTING, type Setting } from './settings/settings';

/**
 * The language and currency pages are one component that gets its subject by injecting `SETTING`.
 * The route's own provider keeps the two apart. `setting` is passed on uncalled: Angular runs it
 * as a factory when `SETTING` is first asked for, so it may use `inject` itself.
 */
const choices = (path: string, title: string, setting: () => Setting): Routes[number] => ({
  path,
  title,
  providers: [{ provide: SETTING, useFactory: setting }],
  loadComponent: withTexts(() =>
    import('./settings/choices.component').then((page) => page.ChoicesComponent),
  ),
});

/**
 * `heading` travels in the route's data, which `LegalComponent` reads by that name. The compiler
 * doesn't link the two, so rename it in both places.
 */
const legal = (path: string, title: string, heading: string): Routes[number] => ({
  path,
  title,
  data: { heading },
  loadComponent: withTexts(() => import('./about/legal.component').then((page) => page.LegalComponent)),
});

/** The member's account, the settings, and the pages about the airline. */
export const routes: FeatureRoutes = {
  members: [
    {
      path: 'account',
      title: 'page.account.label.title',
      loadComponent: withTexts(() =>
        import('./page/account.component').then((page) => page.AccountComponent),
      ),
    },
    {
      path: 'account/settings',
      title: 'page.settings.label.title',
      loadComponent: withTexts(() =>
        import('./settings/account-settings.component').then((page) => page.AccountSettingsComponent),
      ),
    },
    choices('account/settings/lang', 'page.language.label.title', languageSetting),
    choices('account/settings/currency', 'page.currency.label.title', currencySetting),
    {
      path: 'account/settings/push-notif',
      title: 'page.pushnotif.label.title',
      loadComponent: withTexts(() =>
        import('./settings/push-notif.component').then((page) => page.PushNotifComponent),
      ),
    },
    legal('account/settings/tnc', 'page.tnc.label.title', 'TERM OF USE'),
    legal('account/settings/privacy', 'page.privacy.label.title', 'PRIVACY POLICY'),
    {
      path: 'settings',
      title: 'Settings',
      loadComponent: withTexts(() =>
        import('./settings/simple-settings.component').then((page) => page.SimpleSettingsComponent),
      ),
    },
    {
      path: 'about',
      title: 'About',
      loadComponent: withTexts(() => import('./about/about.component').then((page) => page.AboutComponent)),
    },
  ],
  outside: [
    {
      path: 'contact-us',
      title: 'page.contactus.label.title',
      loadComponent: withTexts(() =>
        import('./about/contact.component').then((page) => page.AccountContactusComponent),
      ),
    },
  ],
};
