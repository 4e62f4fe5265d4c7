import { computed, inject, Injectable, signal, type Type } from '@angular/core';
import { Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { AddOnService } from '../../../api/add-on.service';
import { nullOnFailure } from '../../../api/failures';
import { OneAtATime } from '../../../core/one-at-a-time';
import { notFetched } from '../../../core/overlays/messages';
import type { SheetAnswer } from '../../../core/overlays/open-sheet';
import { Overlays } from '../../../core/overlays/overlays.service';
import { injectSheets } from '../../../core/overlays/sheets';
import { InnerPages } from '../../../core/routing/inner-pages';
import { endsOf } from '../../../travel/add-ons/add-on-segment';
import { offerRequest } from '../../../travel/add-ons/offers';
import type { FlowStart } from '../../flows/frame/add-on-flow';
import { HubStore } from '../engine/hub.store';
import { type AnyFlow, FlowHost } from './flow-host';
import { type AddOn, flows, madeOfCatalogues, screens } from './flows';
import { type Gate, refusalOf, type Wish } from './gates';
import { type Opener, OPENERS } from './opener';

/** The journey, and perhaps the segment, that a control stands for. */
export type Where = Omit<FlowStart, 'hasNext'>;

/** Takes a tap on a tile through its hub's gates to the add-on's flow, and from there on to the return. */
@Injectable()
export class HubMenuStore {
  readonly #hub = inject(HubStore);
  readonly #openers = inject(OPENERS);
  readonly #host = inject(FlowHost);
  readonly #addOns = inject(AddOnService);
  readonly #overlays = inject(Overlays);
  readonly #innerPages = inject(InnerPages);
  readonly #router = inject(Router);
  readonly #sheets = injectSheets();
  readonly #opening = new OneAtATime();
  readonly #offering = new OneAtATime();
  readonly #isWaiting = signal(false);
  #entry?: Promise<void>;
  #address?: string;

  /** The airline is being asked something, and the tiles have to wait. */
  readonly isBusy = computed(() => this.#isWaiting() || this.#hub.isPaying());

  /** An offer or a flow has the traveller: also on its way, and between its sheets for the two journeys. */
  readonly isEngaged = computed(() => this.#opening.isRunning() || this.#offering.isRunning());

  /** For every time that the page is about to show. */
  enter(): Promise<void> {
    this.#address = this.#router.url;
    this.#host.close();
    return (this.#entry = this.#hub.enter());
  }

  has(addOn: AddOn): boolean {
    return addOn in this.#openers;
  }

  isGreyed(addOn: AddOn): boolean {
    return !!this.#hub.trip() && !!refusalOf(this.#openers[addOn]?.greyedBy, this.#wish(0));
  }

  /** Has ended when the traveller is back at the hub. */
  async open(addOn: AddOn, where: Where = { journeyIndex: 0 }): Promise<void> {
    const opener = this.#openers[addOn];
    const flow: AnyFlow = flows[addOn];
    if (!opener || this.#hub.isPaying()) return;
    await this.#opening.run(async () => {
      const isEarly = madeOfCatalogues.includes(addOn) ? this.#hub.isLoadingCatalogues : this.#hub.isLoading;
      if (isEarly()) await this.#waitFor(this.#entry);
      if (!this.#hub.trip() || this.#hub.hasFailed()) return;

      const journeyIndex = await this.#admit(opener, where.journeyIndex);
      if (journeyIndex === undefined) return;
      const screen = await screens[addOn]().catch(() => void this.#overlays.failure(notFetched()));
      if (!screen || !this.#isStillHere) return;

      const show = (start: Where, hasNext: boolean) =>
        this.#host.show(flow, screen, this.#hub.trip()!, { ...start, hasNext }, opener.asSheet);
      const walk = async () => {
        let start: Where = { ...where, journeyIndex };
        // Only from the departure on: who edits a later journey edits that alone.
        let hasNext = journeyIndex === 0 && this.#leadsOn(opener, 1);
        while ((await show(start, hasNext)) === 'NEXTFLIGHT' && hasNext) {
          start = { journeyIndex: start.journeyIndex + 1 };
          hasNext = this.#leadsOn(opener, start.journeyIndex + 1);
        }
        this.#host.close();
        // A flow that was left by going back may have written what it never reported.
        this.#hub.sync();
      };
      await this.#innerPages.during(walk, () => this.#host.close());
    });
  }

  /** Shows an offer that nobody has asked for, unless the traveller is busy with something else by then. */
  async offer<Answer>(sheet: Promise<Type<unknown>>, TypeModal: string): Promise<SheetAnswer<Answer>> {
    const [screen] = await Promise.all([sheet.catch(() => undefined), this.#overlays.alertsAnswered()]);
    if (!screen || !this.#isStillHere || this.isEngaged()) return {};
    const options = { cssClass: 'fitted', backdropDismiss: false };
    return (await this.#offering.run(() => this.#sheets.open<Answer>(screen, { TypeModal }, options))) ?? {};
  }

  /** On a weak network the traveller may be elsewhere when a screen arrives, or on the way to payment. */
  get #isStillHere(): boolean {
    return (this.#address ?? this.#router.url) === this.#router.url && !this.#hub.isPaying();
  }

  /** Answers with the journey for which the flow may open. */
  async #admit(opener: Opener, tapped: number): Promise<number | undefined> {
    const { greyedBy = [], beforeAsking = [], asks, gates, onFreshOffer, warning } = opener;
    if (!this.#passes([...greyedBy, ...beforeAsking], this.#wish(tapped))) return undefined;
    const journeyIndex = asks ? await this.#askForJourney(asks) : tapped;
    if (journeyIndex === undefined) return undefined;

    const wish = this.#wish(journeyIndex);
    if (!this.#passes(gates, wish)) return undefined;
    if (onFreshOffer) {
      const offer = await this.#waitFor(this.#freshOffer(wish));
      if (!offer || !this.#passes(onFreshOffer, { ...wish, journey: { ...wish.journey, offer } }))
        return undefined;
    }
    if (warning) this.#passes([warning], wish);
    return journeyIndex;
  }

  async #askForJourney(asks: Opener['asks']): Promise<number | undefined> {
    const { journeys } = this.#hub.trip()!;
    if (journeys.length === 1) return 0;
    const buttons = journeys.map(({ segments }, index) => {
      const { departure, arrival } = endsOf(segments);
      return { text: `${departure} - ${arrival}`, role: ['depart', 'return'][index] ?? `${index}` };
    });
    const header = 'page.manage.label.which_flight';
    const answer = await this.#overlays.actionSheet({ mode: 'md', header, buttons });
    const picked = buttons.findIndex(({ role }) => role === answer);
    if (picked >= 0) return picked;
    return asks === 'journeyOrDeparture' ? 0 : undefined;
  }

  #leadsOn({ leadsOn }: Opener, journeyIndex: number): boolean {
    const isThere = journeyIndex < this.#hub.trip()!.journeys.length;
    return isThere && !!leadsOn && !refusalOf(leadsOn, this.#wish(journeyIndex));
  }

  #passes(gates: readonly Gate[] | undefined, wish: Wish): boolean {
    const refusal = refusalOf(gates, wish);
    if (refusal) void this.#overlays.toast(refusal, { color: 'dark' });
    return !refusal;
  }

  #wish(journeyIndex: number): Wish {
    const trip = this.#hub.trip()!;
    return { trip, journey: trip.journeys[journeyIndex]!, allowSeePrice: this.#hub.allowSeePrice() };
  }

  #freshOffer({ trip, journey }: Wish) {
    const request = offerRequest(trip.requestBooking, journey.segments);
    return firstValueFrom(this.#addOns.ssrAvailability(request).pipe(nullOnFailure()));
  }

  async #waitFor<Answer>(answer: Answer): Promise<Awaited<Answer>> {
    this.#isWaiting.set(true);
    try {
      return await answer;
    } finally {
      this.#isWaiting.set(false);
    }
  }
}
