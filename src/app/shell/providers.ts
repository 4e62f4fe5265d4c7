import { provideBrowserGlobalErrorListeners } from '@angular/core';
import { PreloadAllModules, provideRouter, RouteReuseStrategy, withPreloading } from '@angular/router';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideCore } from '../core/provide-core';
import { routes } from './routes';

export const shellProviders = [
  provideBrowserGlobalErrorListeners(),
  provideIonicAngular({ mode: 'md', backButtonText: '' }),
  { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
  provideRouter(routes, withPreloading(PreloadAllModules)),
  provideCore(),
];
