import type { FeatureRoutes } from '../core/routing/feature-routes';
import { withTexts } from '../core/texts/with-texts';
import { stillToCome } from '../shared/not-built-yet/still-to-come';

/** The member's account, the settings, and the pages about the airline. */
export const accountRoutes: FeatureRoutes = {
  members: [
    {
      path: 'account',
      title: 'page.account.label.title',
      loadComponent: withTexts(() =>
        import('./page/account.component').then((page) => page.AccountComponent),
      ),
    },
    ...stillToCome({
      settings: 'Settings',
      about: 'About',
      'account/settings': 'page.settings.label.title',
      'account/settings/lang': 'page.language.label.title',
      'account/settings/currency': 'page.currency.label.title',
      'account/settings/privacy': 'page.privacy.label.title',
      'account/settings/push-notif': 'page.pushnotif.label.title',
      'account/settings/tnc': 'page.tnc.label.title',
    }),
  ],
  outside: stillToCome({ 'contact-us': 'page.contactus.label.title' }),
};
