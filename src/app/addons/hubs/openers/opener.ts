import { InjectionToken } from '@angular/core';
import type { AddOn } from './flows';
import type { Gate } from './gates';

/**
 * How one hub opens one add-on. Its gates are asked about each journey. The flow serves those that pass, one after
 * another; where none does, a tap is answered with the reason.
 */
export interface Opener {
  /** Where these refuse every journey, the tile is grey. */
  greyedBy?: readonly Gate[];
  gates?: readonly Gate[];
  /** The traveller picks one of several journeys, and gets that alone. Without a pick, it is none, or the first. */
  asks?: 'journey' | 'journeyOrDeparture';
  /** These see what the airline offers at this moment, which it is asked for first. */
  onFreshOffer?: readonly Gate[];
  /** Over the hub. All others take its place in the page. */
  asSheet?: true;
}

/** The add-ons that a hub has. */
export type Openers = Partial<Record<AddOn, Opener>>;

export const OPENERS = new InjectionToken<Openers>('OPENERS');
