import type { EnvironmentProviders, Provider, Type } from '@angular/core';

/**
 * What a `<name>.gallery.ts` anywhere in the app exports. Development builds show it at "/gallery/<name>", with
 * all texts and a session at the local airline. A page that needs a hand-over takes three lines:
 *
 *     export { ScheduleComponent as default } from './schedule.component';
 *     export const providers = [provideRoad(guestRoad)];
 *     export const prepare = () => inject(PageStateService).replace(SCHEDULE_HANDOVER, …);
 */
export interface GalleryEntry {
  /** The page: a screen itself, or a component with an `ion-content` that places widgets or opens sheets. */
  default: Type<unknown>;
  /** What the page's route would provide. */
  providers?: (Provider | EnvironmentProviders)[];
  /** Whose session it runs on: a guest's, unless it asks for the demo member's. */
  visitor?: 'guest' | 'member';
  /** Runs on that session before the page is created. It may `inject` (before its first `await`) and call the airline. */
  prepare?: () => unknown;
}
