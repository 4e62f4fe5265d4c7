import { type EnvironmentProviders, type Provider, provideBrowserGlobalErrorListeners } from '@angular/core';
import { provideRouter, RouteReuseStrategy, TitleStrategy, withPreloading } from '@angular/router';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { provideCore } from '../core/provide-core';
import { PageTitles } from './page-titles';
import { PreloadWhenIdle } from './preload-when-idle';
import { provideKit } from './provide-kit';
import { routes } from './routes';

export const shellProviders: (Provider | EnvironmentProviders)[] = [
  provideBrowserGlobalErrorListeners(),
  provideKit(),
  { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
  { provide: TitleStrategy, useExisting: PageTitles },
  provideRouter(routes, withPreloading(PreloadWhenIdle)),
  provideCore(),
];
