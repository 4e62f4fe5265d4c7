/*
 * Gathers what the app needs at its root: error handling, Ionic's setup, the router with its
 * history, titles and preloading, and the core's own providers. Several entries replace a default
 * of Angular or Ionic with a class of this app, so that the frameworks themselves work with it.
 */
import { PlatformLocation } from '@angular/common';
import {
  type EnvironmentProviders,
  ErrorHandler,
  type Provider,
  provideBrowserGlobalErrorListeners,
} from '@angular/core';
import {
  provideRouter,
  RouteReuseStrategy,
  TitleStrategy,
  withNavigationErrorHandler,
  withPreloading,
  withRouterConfig,
} from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { provideCore } from '../core/provide-core';
import { BrowserHistory } from '../platform/browser-history';
import { RouteReuseByConfigStrategy } from '../core/routing/route-reuse';
import { TrueHistory } from '../core/routing/true-history';
import { PRICE_DETAIL } from '../shared/header/price-detail-source';
import { PageTitles } from './page-titles';
import { PreloadWhenIdle } from './preload-when-idle';
import { provideKit } from './provide-kit';
import { routes } from './routes';
import { TellUnfetched, tellWhy } from './unfetched';

/**
 * Where two entries provide the same token, Angular takes the later one, so mind the order when
 * adding or moving one. `useExisting` shares the instance that is injected under its own class,
 * while `useClass` creates one for the token.
 */
export const shellProviders: (Provider | EnvironmentProviders)[] = [
  provideBrowserGlobalErrorListeners(),
  { provide: ErrorHandler, useClass: TellUnfetched },
  provideKit(),
  { provide: RouteReuseStrategy, useClass: RouteReuseByConfigStrategy },
  { provide: PlatformLocation, useExisting: BrowserHistory },
  { provide: NavController, useClass: TrueHistory },
  { provide: TitleStrategy, useExisting: PageTitles },
  provideRouter(
    routes,
    withPreloading(PreloadWhenIdle),
    withNavigationErrorHandler(tellWhy),
    withRouterConfig({
      // A refused step back leaves the history as it was.
      canceledNavigationResolution: 'computed',
      // `tellWhy` has told of the failure. What was done before the next page was due hasn't failed.
      resolveNavigationPromiseOnError: true,
    }),
  ),
  provideCore(),
  {
    provide: PRICE_DETAIL,
    // Imported on demand, which keeps the booking summary out of the first load. Callers get a
    // promise, and later calls reuse the loaded module.
    useValue: async () => (await import('../booking/summary/price-detail-source')).priceDetailSource,
  },
];
