/*
 * Both paths load the same page component on demand and differ in the road they provide:
 * `memberRoad` for members, `guestRoad` for the public path.
 */
import type { FeatureRoutes } from '../../core/routing/feature-routes';
import { guestRoad, memberRoad, provideRoad } from '../road';

const loadComponent = () => import('./page/book.component').then((page) => page.BookComponent);

/** The search page, on which members and guests begin. */
export const routes: FeatureRoutes = {
  members: [
    {
      path: 'book',
      title: 'page.flight.upcoming.label.title',
      providers: [provideRoad(memberRoad)],
      loadComponent,
    },
  ],
  public: [{ path: 'bookcustomer', title: 'Book', providers: [provideRoad(guestRoad)], loadComponent }],
};
