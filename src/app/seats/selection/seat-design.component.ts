import {
  booleanAttribute,
  Component,
  computed,
  DestroyRef,
  inject,
  Injector,
  input,
  type OnInit,
  output,
  runInInjectionContext,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import { injectSheets } from '../../core/overlays/sheets';
import { EventBus } from '../../core/page-state/event-bus';
import { PageStateService } from '../../core/page-state/page-state.service';
import { EmptyStateComponent } from '../../shared/empty/empty-state.component';
import {
  MmbHeaderPaxComponent,
  type PaxHeaderData,
} from '../../shared/passenger-header/mmb-header-pax.component';
import { cabinOf } from '../map/cabins';
import type { SeatMapSeat } from '../map/seat-rows';
import type { SeatPolicy } from '../session/seat-policy';
import { SeatSegmentSession } from '../session/seat-segment-session';
import { SeatChooserComponent } from './seat-chooser.component';
import { SEAT_STEP_HANDOVER } from './seat-step-handover';

/** Back to the hub, or on to the next flight. */
export type SeatStepEvent = 'MMB' | { type: 'FORWARD'; from: 'DESIGNSEAT' };

export const seatStepPolicy: SeatPolicy = {
  assignsAtOnce: false,
  cancelsZone: true,
  knowsFare: true,
  showsUnpricedSeats: false,
};

/** A seat that is published here counts like one that is tapped. */
const topic = 'seat:choosing';

/** The step in which the passengers of one segment choose their seats. Its button assigns them all. */
@Component({
  selector: 'app-seat-design',
  imports: [
    EmptyStateComponent,
    IonButton,
    IonContent,
    IonFooter,
    MmbHeaderPaxComponent,
    SeatChooserComponent,
    TranslatePipe,
  ],
  templateUrl: './seat-design.component.html',
  styles: ':host { display: flex; flex-direction: column; height: 100%; background: var(--ground) }',
})
export class SeatDesignComponent implements OnInit {
  readonly #injector = inject(Injector);
  readonly #life = inject(DestroyRef);
  readonly #pageState = inject(PageStateService);
  readonly #events = inject(EventBus);
  readonly #sheets = injectSheets();

  /** The seats are free then, and sold under no zone. */
  readonly isDining = input(false, { transform: booleanAttribute });
  readonly backButton = output<SeatStepEvent>();

  protected readonly handover = this.#pageState.read(SEAT_STEP_HANDOVER);
  readonly #segment = this.handover?.seatSegmentData[this.handover.indexSegment];
  protected session?: SeatSegmentSession;

  protected readonly flight = this.#segment && {
    // A segment's key begins with its flight.
    flightNo: this.#segment.segmentSellKey.split('~')[0]!,
    aircraftType: cabinOf(this.#segment.planeType)?.name ?? this.#segment.planeType,
  };
  protected readonly dataHeader = computed((): PaxHeaderData => {
    const { segment, selectedPaxInfo } = this.session!;
    return {
      departure: segment.departure,
      arrival: segment.arrival,
      selectedPaxInfo: selectedPaxInfo(),
      passengers: segment.passenggers,
      isDelete: true,
      bundlingName: this.handover?.requestBooking.flightTypeBundlingName,
    };
  });

  ngOnInit(): void {
    const segment = this.#segment;
    if (!segment) return;
    const ownPolicy = { ...seatStepPolicy, isDining: this.isDining() };
    const session = runInInjectionContext(this.#injector, () => new SeatSegmentSession(segment, ownPolicy));
    this.session = session;
    void session.load();
    this.#events.subscribe<SeatMapSeat>(topic, (seat) => void session.choose(seat));
    this.#life.onDestroy(() => this.#events.destroy(topic));
  }

  /** Shows a drawing of the whole cabin. */
  async showInformation(): Promise<void> {
    const sheet = import('../sheets/view-seat.component').then((file) => file.ViewSeatComponent);
    await this.#sheets.open(sheet, { planeType: this.#segment?.planeType });
  }

  protected onChangePassenger(session: SeatSegmentSession, index: number): void {
    session.select(index);
    const additionalNotAvailableSeat = session.additionalNotAvailableSeat();
    this.#pageState.merge(SEAT_STEP_HANDOVER, { additionalNotAvailableSeat });
  }

  /** The hub hears of every seat that was assigned, but the traveller moves on only when all were. */
  protected async saveSeat(session: SeatSegmentSession): Promise<void> {
    const outcome = await session.assign();
    if (outcome?.assigned.length) this.#pageState.publishUpdate({ status: 'seat', data: outcome.assigned });
    if (!outcome?.isComplete || this.#life.destroyed) return;

    this.#events.destroy(topic);
    if (this.handover?.isHaveNextFlight) return this.backButton.emit({ type: 'FORWARD', from: 'DESIGNSEAT' });
    this.#pageState.merge(SEAT_STEP_HANDOVER, { indexSegment: 0 });
    this.backButton.emit('MMB');
  }
}
