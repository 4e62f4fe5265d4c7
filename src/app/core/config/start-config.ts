import { InjectionToken } from '@angular/core';
import type { AppConfig } from '../../../../config/schema';
import environment from '../../../environment.start.json';

/** The settings that the first load brings along. */
export type StartConfig = Pick<AppConfig, keyof typeof environment>;

export const startConfig: StartConfig = environment;

/** For what runs before the first page is there; everyone else asks for `APP_CONFIG`, which holds these too. */
export const START_CONFIG = new InjectionToken<StartConfig>('start configuration', {
  providedIn: 'root',
  factory: () => startConfig,
});
