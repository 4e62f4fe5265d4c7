import { InjectionToken } from '@angular/core';
import type { AppConfig } from '../../../../config/schema';
import environment from '../../../environment.json';

export type { AppConfig };

/** The settings of this build. The file is written by `scripts/configure.ts`, which has checked every key. */
export const appConfig: AppConfig = environment;

/** For services, so that a test can run them under other settings. */
export const APP_CONFIG = new InjectionToken<AppConfig>('configuration', {
  providedIn: 'root',
  factory: () => appConfig,
});
