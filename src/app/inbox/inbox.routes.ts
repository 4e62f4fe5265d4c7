/*
 * Offers the inbox to members and to the public through one lazy loader, and a single message
 * under `outside`. The detail page returns to `/members/inbox` or `/public/inbox`, so a changed
 * path must be changed there, too.
 */
import type { FeatureRoutes } from '../core/routing/feature-routes';
import { withTexts } from '../core/texts/with-texts';

const inbox = withTexts(() => import('./inbox.component').then((page) => page.InboxComponent));

/** The airline's messages. */
export const routes: FeatureRoutes = {
  members: [{ path: 'inbox', title: 'page.inbox.label.title', loadComponent: inbox }],
  public: [{ path: 'inbox', title: 'Inbox', loadComponent: inbox }],
  outside: [
    {
      path: 'inbox/inbox-detail',
      title: 'page.inbox.label.title',
      loadComponent: withTexts(() =>
        import('./inbox-detail.component').then((page) => page.InboxDetailComponent),
      ),
    },
  ],
};
