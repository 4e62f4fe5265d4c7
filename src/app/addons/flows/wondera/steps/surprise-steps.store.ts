import { inject, Injectable, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import type { SurpriseEvent } from 'contract/addons';
import { AddOnService } from '../../../../api/add-on.service';
import { PageStateService } from '../../../../core/page-state/page-state.service';
import type { SurpriseSsr } from '../../../../travel/add-ons/add-on-segment';
import { isSold } from '../surprise-offers';
import { WONDERA_HANDOVER } from '../wondera-flow';

/** The occasions, asked anew by the step that injects them. */
export function injectEvents() {
  const addOns = inject(AddOnService);
  return rxResource({ stream: () => addOns.getEvent() });
}

/** What the steps have picked so far: segment, passenger, event. */
@Injectable()
export class SurpriseSteps {
  readonly #pageState = inject(PageStateService);

  readonly segments = this.#pageState.read(WONDERA_HANDOVER)!.segments;
  readonly segment = signal(this.segments[0]!);
  readonly paxChoosen = signal(this.segments[0]!.passenggers[0]!);
  readonly event = signal<SurpriseEvent | undefined>(undefined);

  /** Takes these of the passenger's surprises away, or all; never one that the booking holds. */
  drop(surprises: readonly SurpriseSsr[] = this.paxChoosen().surpriseSsrs): void {
    const passenger = this.paxChoosen();
    passenger.surpriseSsrs = passenger.surpriseSsrs.filter((one) => isSold(one) || !surprises.includes(one));
  }

  report(state: 'add' | 'delete'): void {
    this.#pageState.publishUpdate({ status: 'surprise', state, data: this.segment() });
  }
}
