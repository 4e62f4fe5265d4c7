import { appConfig } from '../config/config';

/**
 * All of these under one name: `import * as DateUtils from '…/core/dates/date-utils'`. Imported like that,
 * a bundle holds only the functions that are called.
 */
export * from './calendar';
export * from './time-ago';
export * from './campaign-windows';
export * from './flight-times';
export * from './form-values';
export * from './travel-rules';

/** The version of this build, as travellers see it. */
export function getCurrentVersion(): string {
  return appConfig.version;
}

export function getLastObjectInArray<T>(list: readonly T[]): T | undefined {
  return list.at(-1);
}
