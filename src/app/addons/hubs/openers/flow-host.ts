import { DestroyRef, inject, Injectable, Injector, signal, type Type } from '@angular/core';
import { OpenSheet } from '../../../core/overlays/open-sheet';
import { Overlays } from '../../../core/overlays/overlays.service';
import { ANY_HANDOVER } from '../../../core/page-state/handover';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { CHOSEN_HERE } from '../../../shared/passenger-header/passenger-header.component';
import { type AddOnFlow, type FlowEnd, FlowSteps } from '../../flows/frame/add-on-flow';
import { type AddOnTrip, heldLabel } from '../../flows/frame/add-on-trip';
import { HELD_LABEL } from '../../flows/frame/held-label.component';

/** A hub passes a flow's keys on without knowing them. */
export type AnyFlow = Omit<AddOnFlow, 'handover'>;

/** A flow that is shown in the hub's own page. */
export interface FlowPage {
  /** The add-on's name, as a key or a text. */
  label: string;
  screen: Type<unknown>;
  injector: Injector;
}

/** Connects hubs and flows: writes the hand-over, shows the flow, and resolves to how it has ended. */
@Injectable()
export class FlowHost {
  readonly #pageState = inject(PageStateService);
  readonly #injector = inject(Injector);
  readonly #overlays = inject(Overlays);
  readonly #page = signal<FlowPage | undefined>(undefined);
  #end?: (role?: string) => void;

  /** Set until all journeys are served, so that the hub doesn't flash up between two flows. */
  readonly page = this.#page.asReadonly();

  constructor() {
    inject(DestroyRef).onDestroy(() => this.close());
  }

  async show(
    flow: AnyFlow,
    screen: Type<unknown>,
    trip: AddOnTrip,
    { label = '', segmentIndex, asSheet }: { label?: string; segmentIndex?: number; asSheet?: boolean } = {},
  ): Promise<FlowEnd> {
    this.#pageState.merge(HELD_LABEL, { heldLabel: heldLabel(trip) });
    this.#pageState.merge(ANY_HANDOVER, flow.keys(trip, segmentIndex));
    flow.proposes?.(trip);
    const role = await (asSheet ? this.#inSheet(screen, label) : this.#inPage(screen, label));
    return role === 'NEXTFLIGHT' ? role : 'MMB';
  }

  /** Handles the browser's "back". Returns false if the flow stays open. */
  back(): void | false {
    if (this.#page()?.injector.get(FlowSteps).back()) return false;
    this.close();
  }

  /** Ends the flow, and shows the hub again. */
  close(): void {
    this.#end?.();
    this.#page.set(undefined);
  }

  async #inSheet(screen: Type<unknown>, label: string): Promise<string | undefined> {
    const providers = [{ provide: CHOSEN_HERE, useValue: label }];
    const injector = Injector.create({ parent: this.#injector, providers });
    return (await this.#overlays.sheet(injector, screen, {}, { backdropDismiss: false })).role;
  }

  /** The new injector makes Angular create a new screen, even for the same flow. */
  #inPage(screen: Type<unknown>, label: string): Promise<string | undefined> {
    return new Promise((close) => {
      this.#end = close;
      const providers = [
        { provide: CHOSEN_HERE, useValue: label },
        { provide: OpenSheet, useValue: { close } satisfies OpenSheet },
        { provide: FlowSteps, useValue: new FlowSteps() },
      ];
      this.#page.set({ label, screen, injector: Injector.create({ parent: this.#injector, providers }) });
    });
  }
}
