import { InjectionToken } from '@angular/core';
import type { AppConfig } from '../../../../config/schema';
import environment from '../../../environment.json';
import { startConfig } from './start-config';

export type { AppConfig };

/** The settings of this build. `scripts/configure.ts` writes the files, and has checked every key. */
export const appConfig: AppConfig = { ...startConfig, ...environment };

/** The same settings for `inject`, so that a test can replace them. */
export const APP_CONFIG = new InjectionToken<AppConfig>('configuration', {
  providedIn: 'root',
  factory: () => appConfig,
});
