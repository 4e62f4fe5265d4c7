import { DestroyRef, inject, Injectable, Injector, signal, type Type } from '@angular/core';
import { OpenSheet } from '../../../core/overlays/open-sheet';
import { injectSheets } from '../../../core/overlays/sheets';
import { ANY_HANDOVER } from '../../../core/page-state/handover';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { type AddOnFlow, type FlowEnd, FlowSteps } from '../../flows/frame/add-on-flow';
import { type AddOnTrip, heldLabel } from '../../flows/frame/add-on-trip';
import { HELD_LABEL } from '../../flows/frame/held-label.component';

/** A hub passes a flow's keys on without knowing them. */
export type AnyFlow = Omit<AddOnFlow, 'handover'>;

/** A flow that stands in the hub's own page. */
export interface FlowPage {
  /** What the add-on is called, as a key or a text. */
  label?: string;
  screen: Type<unknown>;
  injector: Injector;
}

/** The one adapter between hubs and flows: leaves the hand-over, shows the flow, and hears how it ends. */
@Injectable()
export class FlowHost {
  readonly #pageState = inject(PageStateService);
  readonly #injector = inject(Injector);
  readonly #sheets = injectSheets();
  readonly #page = signal<FlowPage | undefined>(undefined);
  #end?: (role?: string) => void;

  /** Stays from one journey's flow to the next, so that the hub doesn't flash up between them. */
  readonly page = this.#page.asReadonly();

  constructor() {
    inject(DestroyRef).onDestroy(() => this.close());
  }

  async show(
    flow: AnyFlow,
    screen: Type<unknown>,
    trip: AddOnTrip,
    { label, segmentIndex, asSheet }: { label?: string; segmentIndex?: number; asSheet?: boolean } = {},
  ): Promise<FlowEnd> {
    this.#pageState.merge(HELD_LABEL, { heldLabel: heldLabel(trip) });
    this.#pageState.merge(ANY_HANDOVER, flow.keys(trip, segmentIndex));
    flow.proposes?.(trip);
    const role = await (asSheet ? this.#inSheet(screen) : this.#inPage(screen, label));
    return role === 'NEXTFLIGHT' ? role : 'MMB';
  }

  /** What the browser's way back does to a flow. Answers false if the flow stays. */
  back(): void | false {
    if (this.#page()?.injector.get(FlowSteps).back()) return false;
    this.close();
  }

  /** Gives the page back to the hub. */
  close(): void {
    this.#end?.();
    this.#page.set(undefined);
  }

  async #inSheet(screen: Type<unknown>): Promise<string | undefined> {
    return (await this.#sheets.open(screen, {}, { backdropDismiss: false })).role;
  }

  /** A new injector makes a new screen, also of the same flow. */
  #inPage(screen: Type<unknown>, label?: string): Promise<string | undefined> {
    return new Promise((close) => {
      this.#end = close;
      const providers = [
        { provide: OpenSheet, useValue: { close } satisfies OpenSheet },
        { provide: FlowSteps, useValue: new FlowSteps() },
      ];
      this.#page.set({ label, screen, injector: Injector.create({ parent: this.#injector, providers }) });
    });
  }
}
