import { InjectionToken } from '@angular/core';
import type { AddOn } from './flows';
import type { Gate } from './gates';

/** How one hub opens one add-on. The fields stand in the order in which they are asked. */
export interface Opener {
  /** These also grey the tile. It still answers a tap, with the reason. */
  greyedBy?: readonly Gate[];
  beforeAsking?: readonly Gate[];
  /** Lets the traveller of a round trip pick a journey. Who picks none gets nothing, or the departure. */
  asks?: 'journey' | 'journeyOrDeparture';
  gates?: readonly Gate[];
  /** These see what the airline offers at this moment, which it is asked for first. */
  onFreshOffer?: readonly Gate[];
  /** Has its say, and the flow opens all the same. */
  warning?: Gate;
  /** Over the hub. All others take its place in the page. */
  asSheet?: true;
  /** From the departure the flow may go on to the return, if that passes these: by itself, or by asking the hub. */
  leadsOn?: readonly Gate[];
}

/** The add-ons that a hub has. */
export type Openers = Partial<Record<AddOn, Opener>>;

export const OPENERS = new InjectionToken<Openers>('OPENERS');
