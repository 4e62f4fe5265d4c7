import type { Provider } from '@angular/core';
import { HUB, type Hub } from './engine/hub';
import { type Openers, OPENERS } from './openers/opener';

/** The providers that turn one of the two screens into a certain hub. */
export function provideHub(hub: Hub, openers: Openers): Provider[] {
  return [
    { provide: HUB, useValue: hub },
    { provide: OPENERS, useValue: openers },
  ];
}
