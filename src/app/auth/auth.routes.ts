import type { FeatureRoutes } from '../core/routing/feature-routes';

export const authRoutes: FeatureRoutes = {};
