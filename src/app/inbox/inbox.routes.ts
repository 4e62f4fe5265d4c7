import type { FeatureRoutes } from '../core/routing/feature-routes';
import { stillToCome } from '../shared/not-built-yet/still-to-come';

/** The airline's messages. */
export const inboxRoutes: FeatureRoutes = {
  members: stillToCome({ inbox: 'page.inbox.label.title' }),
  public: stillToCome({ inbox: 'Inbox' }),
  outside: stillToCome({ 'inbox/inbox-detail': 'page.inbox.label.title' }),
};
