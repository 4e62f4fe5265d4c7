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

/** For a seat that is replaced by the package's own. */
const diningSeatPolicy: SeatPolicy = { ...seatStepPolicy, cancelsZone: false };

/** The state of the dining steps: the selected passenger, and the tray, which counts once it is saved. */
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
  /** The passenger for whom the seat step was last opened. */
  #seatedForFree?: SeatPassenger;

  readonly #paxChoosen = signal(this.segmentSeat.passenggers[0]!);
  readonly #tray = signal<Tray>([]);
  readonly paxChoosen = this.#paxChoosen.asReadonly();
  readonly mealCategoriesSelected = this.#tray.asReadonly();

  constructor() {
    // The hub may be left at any step.
    inject(DestroyRef).onDestroy(() => void this.abandon());
  }

  get isAlreadyDEX(): boolean {
    return hasPackageFee(this.#handover.bookingSummary, this.paxChoosen().passenggerNumber, this.segment);
  }

  get holdsDishes(): boolean {
    return !!this.#addOnsOf(this.paxChoosen())?.dexSsrCodesTemp.length;
  }

  /** A paid seat is replaced by the package's own, unless the booking already has the package. */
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

  /** Passes on only this passenger, since the seat step charges nobody for a seat. */
  handOverToSeatStep(): void {
    this.#seatedForFree = this.paxChoosen();
    this.#pageState.merge(SEAT_STEP_HANDOVER, {
      seatSegmentData: [{ ...this.segmentSeat, passenggers: [this.paxChoosen()] }],
      companionSeats: this.segmentSeat.passenggers.flatMap(({ unitDesignator }) => unitDesignator ?? []),
      indexSegment: 0,
      isHaveNextFlight: false,
    });
  }

  /** Cancels the seat without a question, since the package includes another. */
  async giveUpPaidSeat(): Promise<void> {
    await this.#seats.cancel(this.paxChoosen().passenggerNumber);
  }

  save(): void {
    const passenger = this.#addOnsOf(this.paxChoosen());
    if (passenger) passenger.dexSsrCodes = linesOf(this.#tray());
    // Before the event: the hub reads the price while it handles that.
    this.#pageState.merge(DINING_PRICE, { priceDex: this.priceDex });
    this.#pageState.publishUpdate({ status: 'diningexperience', state: 'add', data: this.segment });
  }

  /** Cancels the seat after a question. */
  async removeSeat(): Promise<void> {
    await this.#seats.remove(this.paxChoosen().passenggerNumber);
  }

  /**
   * Cancels a free seat that was taken for an unsaved tray, since it is only free with a package. A saved
   * tray stays with the passenger's new seat, and is dropped without one.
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
