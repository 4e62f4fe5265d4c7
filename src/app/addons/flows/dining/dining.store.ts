import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { CredentialsService } from '../../../core/session/credentials.service';
import { seatStepPolicy } from '../../../seats/selection/seat-design.component';
import { SEAT_STEP_HANDOVER } from '../../../seats/selection/seat-step-handover';
import type { SeatPolicy } from '../../../seats/session/seat-policy';
import { SeatSegmentSession } from '../../../seats/session/seat-segment-session';
import type { AddOnPassenger } from '../../../travel/add-ons/add-on-segment';
import type { SeatPassenger } from '../../../travel/seats/seat-segment';
import { diningFlow } from './dining-flow';
import { DINING_PRICE, hasPackageFee, packagePrice } from './dining-price';
import { type Dish, dropTraysWithoutSeat, hasPackage, linesOf, type Tray, trayOf, withDish } from './tray';

/** A seat that makes way for the package's own. */
const diningSeatPolicy: SeatPolicy = { ...seatStepPolicy, cancelsZone: false };

/** What the dining steps share: the passenger in hand and that passenger's tray, which counts once it is saved. */
@Injectable()
export class DiningStore {
  readonly #pageState = inject(PageStateService);
  readonly #handover = this.#pageState.read(diningFlow.handover)!;

  readonly segment = this.#handover.ssrSegments;
  readonly segmentSeat = this.#handover.seatSegments;
  readonly dexMenu = this.#handover.ssrDex?.subCategories ?? [];
  readonly isFromMyBooking = this.#handover.isFromMyBooking;
  readonly priceDex = packagePrice(inject(CredentialsService).isB2CAuthenticated());

  readonly #seats = new SeatSegmentSession(this.segmentSeat, diningSeatPolicy);
  /** Who has last been to the seat step. */
  #seatedForFree?: SeatPassenger;

  readonly #paxChoosen = signal(this.segmentSeat.passenggers[0]!);
  readonly #tray = signal<Tray>([]);
  readonly paxChoosen = this.#paxChoosen.asReadonly();
  readonly mealCategoriesSelected = this.#tray.asReadonly();

  constructor() {
    // Whoever leaves the hub ends the flow at any step.
    inject(DestroyRef).onDestroy(() => void this.abandon());
  }

  get isAlreadyDEX(): boolean {
    return hasPackageFee(this.#handover.bookingSummary, this.paxChoosen().passenggerNumber, this.segment);
  }

  get holdsDishes(): boolean {
    return !!this.#addOnsOf(this.paxChoosen())?.dexSsrCodesTemp.length;
  }

  /** The package brings its own seat, so a paid one goes; unless the booking holds the package, which fixes the seat. */
  get mustGiveUpSeat(): boolean {
    const { ssr, unitDesignator } = this.paxChoosen();
    return !!ssr && !!unitDesignator && !this.holdsDishes && !this.isAlreadyDEX;
  }

  paxHaveDex(passenger: SeatPassenger): boolean {
    const addOns = this.#addOnsOf(passenger);
    return !!addOns && hasPackage(addOns, passenger);
  }

  choosePassengger(passenger: SeatPassenger): void {
    this.#paxChoosen.set(passenger);
    this.#tray.set(trayOf(this.dexMenu, this.#addOnsOf(passenger)?.dexSsrCodes ?? []));
  }

  selectMenuMeal(dish: Dish): void {
    this.#tray.update((tray) => withDish(this.dexMenu, tray, dish));
  }

  /** The seat step seats for nothing whomever it is given, so it is given nobody else. */
  handOverToSeatStep(): void {
    this.#seatedForFree = this.paxChoosen();
    this.#pageState.merge(SEAT_STEP_HANDOVER, {
      seatSegmentData: [{ ...this.segmentSeat, passenggers: [this.paxChoosen()] }],
      companionSeats: this.segmentSeat.passenggers.flatMap(({ unitDesignator }) => unitDesignator ?? []),
      indexSegment: 0,
      isHaveNextFlight: false,
    });
  }

  /** Without asking, since the package brings its own. */
  async giveUpPaidSeat(): Promise<void> {
    await this.#seats.cancel(this.paxChoosen().passenggerNumber);
  }

  save(): void {
    const passenger = this.#addOnsOf(this.paxChoosen());
    if (passenger) passenger.dexSsrCodes = linesOf(this.#tray());
    // The hub reads the price while it hears of the package.
    this.#pageState.merge(DINING_PRICE, { priceDex: this.priceDex });
    this.#pageState.publishUpdate({ status: 'diningexperience', state: 'add', data: this.segment });
  }

  /** Asks first. */
  async removeSeat(): Promise<void> {
    await this.#seats.remove(this.paxChoosen().passenggerNumber);
  }

  /**
   * A seat is free only with a package: one that was taken for a tray that isn't saved goes back to the airline. A saved
   * tray moves to the passenger's new seat, or goes with the old one.
   */
  async abandon(): Promise<void> {
    const passenger = this.paxChoosen();
    const isUnearned = this.#seatedForFree === passenger && !this.paxHaveDex(passenger) && !this.isAlreadyDEX;
    this.#seatedForFree = undefined;
    if (isUnearned && passenger.unitDesignator) await this.#seats.cancel(passenger.passenggerNumber);
    dropTraysWithoutSeat(this.segment, this.segmentSeat);
  }

  #addOnsOf({ passenggerNumber }: SeatPassenger): AddOnPassenger | undefined {
    return this.segment.passenggers.find((one) => one.passenggerNumber === passenggerNumber);
  }
}
