import type { Provider } from '@angular/core';
import { HUB, type Hub } from './engine/hub';
import { type Openers, OPENERS } from './openers/opener';

/** What makes one of the two screens a certain hub. */
export function provideHub(hub: Hub, openers: Openers): Provider[] {
  return [
    { provide: HUB, useValue: hub },
    { provide: OPENERS, useValue: openers },
  ];
}
