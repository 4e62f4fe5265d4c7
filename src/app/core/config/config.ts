import { InjectionToken } from '@angular/core';
import type { AppConfig } from '../../../../config/schema';
import environment from '../../../environment.json';
import { startConfig } from './start-config';

export type { AppConfig };

/** The settings of this build. `scripts/configure.ts` writes the files, and has checked every key. */
export const appConfig: AppConfig = { ...startConfig, ...environment };

/** For services, so that a test can run them under other settings. */
export const APP_CONFIG = new InjectionToken<AppConfig>('configuration', {
  providedIn: 'root',
  factory: () => appConfig,
});
