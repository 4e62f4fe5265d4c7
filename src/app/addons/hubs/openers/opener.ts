import { InjectionToken } from '@angular/core';
import type { AddOn } from './flows';
import type { Gate } from './gates';

/**
 * How a hub opens an add-on. The gates check each journey. The flow serves those that pass, one after
 * another. If none does, a tap shows the reason.
 */
export interface Opener {
  /** If these refuse all journeys, the tile is grey. */
  greyedBy?: readonly Gate[];
  gates?: readonly Gate[];
  /** The traveller chooses one of several journeys. Without a choice, it is none, or the first. */
  asks?: 'journey' | 'journeyOrDeparture';
  /** Checked with the airline's current offer, which is loaded before. */
  onFreshOffer?: readonly Gate[];
  /** Opens in a sheet over the hub. All others replace the hub in its page. */
  asSheet?: true;
}

/** The add-ons that a hub has. */
export type Openers = Partial<Record<AddOn, Opener>>;

export const OPENERS = new InjectionToken<Openers>('OPENERS');
