import { computed, inject, Injectable, signal, type Type } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { AddOnService } from '../../../api/add-on.service';
import { nullOnFailure } from '../../../api/failures';
import { OneAtATime } from '../../../core/one-at-a-time';
import type { SheetAnswer } from '../../../core/overlays/open-sheet';
import { Overlays } from '../../../core/overlays/overlays.service';
import { injectSheets } from '../../../core/overlays/sheets';
import { InnerPages } from '../../../core/routing/inner-pages';
import { injectStillHere } from '../../../core/routing/still-here';
import { endsOf } from '../../../travel/add-ons/add-on-segment';
import { offerRequest } from '../../../travel/add-ons/offers';
import { dropTraysWithoutSeat } from '../../flows/dining/tray';
import type { AddOnJourney, AddOnTrip } from '../../flows/frame/add-on-trip';
import { HubStore } from '../engine/hub.store';
import { type AnyFlow, FlowHost } from './flow-host';
import { type AddOn, flows, madeOfCatalogues, screens } from './flows';
import { refusalOf, unavailable, type Wish } from './gates';
import { type Opener, OPENERS } from './opener';

/** The journey, and perhaps the segment, that a control is for. Without them, it is for all. */
export interface Where {
  journeyIndex?: number;
  segmentIndex?: number;
}

export interface Tapped extends Where {
  /** The add-on's name on the control, as a key or a text. */
  label?: string;
}

/** Handles a tap on a tile: checks the hub's gates, and opens the flow for one journey after another. */
@Injectable()
export class HubMenuStore {
  readonly #hub = inject(HubStore);
  readonly #openers = inject(OPENERS);
  readonly #host = inject(FlowHost);
  readonly #addOns = inject(AddOnService);
  readonly #overlays = inject(Overlays);
  readonly #innerPages = inject(InnerPages);
  readonly #watchPage = injectStillHere();
  readonly #sheets = injectSheets();
  readonly #opening = new OneAtATime();
  readonly #offering = new OneAtATime();
  readonly #isWaiting = signal(false);
  #entry?: Promise<void>;
  #isStillHere = this.#watchPage();

  /** Whether the tiles are disabled, since a request or the payment is running. */
  readonly isBusy = computed(() => this.#isWaiting() || this.#hub.isPaying());

  /** Whether an offer or a flow is open or about to open, also between its sheets for two journeys. */
  readonly isEngaged = computed(() => this.#opening.isRunning() || this.#offering.isRunning());

  /** Call it whenever the page is about to be shown. */
  enter(): Promise<void> {
    this.#isStillHere = this.#watchPage();
    this.#host.close();
    return (this.#entry = this.#hub.enter());
  }

  has(addOn: AddOn): boolean {
    return addOn in this.#openers;
  }

  isGreyed(addOn: AddOn): boolean {
    const trip = this.#hub.trip();
    const { greyedBy = [] } = this.#openers[addOn] ?? {};
    return !!trip && trip.journeys.every((journey) => refusalOf(greyedBy, this.#wish(trip, journey)));
  }

  /** Resolves when the traveller is back at the hub. An offer may replace the add-on's usual `flow`. */
  async open(
    addOn: AddOn,
    { label, journeyIndex, segmentIndex }: Tapped = {},
    flow: AnyFlow = flows[addOn],
  ): Promise<void> {
    const opener = this.#openers[addOn];
    if (!opener || this.#hub.isPaying()) return;
    await this.#opening.run(async () => {
      const isEarly = madeOfCatalogues.includes(addOn) ? this.#hub.isLoadingCatalogues : this.#hub.isLoading;
      if (isEarly()) await this.#waitFor(this.#entry);
      if (!this.#hub.trip() || this.#hub.hasFailed()) return;

      const served = await this.#admit(opener, journeyIndex);
      if (!served) return;
      const screen = await screens[addOn]().catch(() => void this.#overlays.unfetched());
      if (!screen || !this.#isAwaited) return;

      const { asSheet } = opener;
      const walk = async () => {
        for (let ahead = served; ahead.length; ahead = ahead.slice(1)) {
          const trip = this.#hub.trip()!;
          const journeys = trip.journeys.filter(({ index }) => ahead.includes(index));
          const end = await this.#host.show(
            flow,
            screen,
            { ...trip, journeys },
            { label, segmentIndex, asSheet },
          );
          if (end !== 'NEXTFLIGHT') break;
        }
        this.#host.close();
        for (const { segments, seatSegments } of this.#hub.trip()!.journeys)
          segments.forEach((segment, index) => dropTraysWithoutSeat(segment, seatSegments[index]!));
        // A flow that was left by "back" may have changed the records without reporting it.
        this.#hub.sync();
      };
      await this.#innerPages.during(walk, () => this.#host.back());
    });
  }

  /** Shows an offer that the app makes by itself, unless something else is open by then. */
  async offer<Answer>(
    sheet: Promise<Type<unknown>>,
    inputs: Record<string, unknown>,
  ): Promise<SheetAnswer<Answer>> {
    const [screen] = await Promise.all([sheet.catch(() => undefined), this.#overlays.alertsAnswered()]);
    if (!screen || !this.#isAwaited || this.isEngaged()) return {};
    const options = { cssClass: 'fitted', backdropDismiss: false };
    return (await this.#offering.run(() => this.#sheets.open<Answer>(screen, inputs, options))) ?? {};
  }

  /** False if the traveller has left the hub or gone on to payment while a screen was loading. */
  get #isAwaited(): boolean {
    return this.#isStillHere() && !this.#hub.isPaying();
  }

  /** Resolves to the journeys that the flow may serve, by their index. Undefined after a refusal. */
  async #admit(opener: Opener, tapped?: number): Promise<number[] | undefined> {
    const { greyedBy = [], gates = [], asks, onFreshOffer } = opener;
    const trip = this.#hub.trip()!;
    const refusal = (journey: AddOnJourney) => refusalOf([...greyedBy, ...gates], this.#wish(trip, journey));
    const served = trip.journeys.filter((journey) => !refusal(journey));

    let journey = tapped === undefined ? (served[0] ?? trip.journeys[0]) : trip.journeys[tapped];
    // If every journey is refused, there is nothing to choose.
    if (asks && served.length && trip.journeys.length > 1) {
      journey = await this.#askForJourney(trip, asks);
      if (!journey) return undefined;
    }
    if (!this.#passes(journey ? refusal(journey) : unavailable) || !journey) return undefined;
    if (onFreshOffer) {
      const offer = await this.#waitFor(this.#freshOffer(trip, journey));
      if (!offer || !this.#passes(refusalOf(onFreshOffer, this.#wish(trip, { ...journey, offer }))))
        return undefined;
    }
    // Only one journey if the traveller has chosen it, or edits a later one.
    return (asks || journey !== served[0] ? [journey] : served).map(({ index }) => index);
  }

  async #askForJourney({ journeys }: AddOnTrip, asks: Opener['asks']): Promise<AddOnJourney | undefined> {
    const buttons = journeys.map(({ segments }, index) => {
      const { departure, arrival } = endsOf(segments);
      return { text: `${departure} - ${arrival}`, role: ['depart', 'return'][index] ?? `${index}` };
    });
    const header = 'page.manage.label.which_flight';
    const answer = await this.#overlays.actionSheet({ mode: 'md', header, buttons });
    const picked = journeys[buttons.findIndex(({ role }) => role === answer)];
    return picked ?? (asks === 'journeyOrDeparture' ? journeys[0] : undefined);
  }

  #passes(refusal: string | undefined): boolean {
    if (refusal) void this.#overlays.toast(refusal, { color: 'dark' });
    return !refusal;
  }

  #wish(trip: AddOnTrip, journey: AddOnJourney): Wish {
    return { trip, journey, allowSeePrice: this.#hub.allowSeePrice() };
  }

  #freshOffer({ requestBooking }: AddOnTrip, { segments }: AddOnJourney) {
    const request = offerRequest(requestBooking, segments);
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
