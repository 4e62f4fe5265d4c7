import { InjectionToken } from '@angular/core';
import type { AppConfig } from '../../../../config/schema';
import environment from '../../../environment.start.json';

/** The settings that are part of the first load. */
export type StartConfig = Pick<AppConfig, keyof typeof environment>;

export const startConfig: StartConfig = environment;

/** For code that runs before the first page is there. All other code injects `APP_CONFIG`, a superset. */
export const START_CONFIG = new InjectionToken<StartConfig>('start configuration', {
  providedIn: 'root',
  factory: () => startConfig,
});
