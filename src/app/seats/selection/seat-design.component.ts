import {
  booleanAttribute,
  Component,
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
import { TranslatePipe } from '@ngx-translate/core';
import { injectSheets } from '../../core/overlays/sheets';
import { EventBus } from '../../core/page-state/event-bus';
import { PageStateService } from '../../core/page-state/page-state.service';
import { EmptyStateComponent } from '../../shared/empty/empty-state.component';
import type { SeatMapSeat } from '../map/seat-rows';
import type { SeatPolicy } from '../session/seat-policy';
import { SeatSegmentSession } from '../session/seat-segment-session';
import { SeatScreenComponent } from './seat-screen.component';
import { SEAT_STEP_HANDOVER } from './seat-step-handover';

/** Back to the hub, or on to the next flight. */
export type SeatStepEvent = 'MMB' | { type: 'FORWARD'; from: 'DESIGNSEAT' };

export const seatStepPolicy: SeatPolicy = {
  assignsAtOnce: false,
  cancelsZone: true,
  knowsFare: true,
  showsUnpricedSeats: false,
};

/** The topic of the event bus under which a published seat counts as tapped. */
const topic = 'seat:choosing';

/** The step in which the passengers of one segment choose their seats. Its button assigns them all. */
@Component({
  selector: 'app-seat-design',
  imports: [EmptyStateComponent, IonButton, IonContent, SeatScreenComponent, TranslatePipe],
  templateUrl: './seat-design.component.html',
  host: { class: 'screen' },
})
export class SeatDesignComponent implements OnInit {
  readonly #injector = inject(Injector);
  readonly #life = inject(DestroyRef);
  readonly #pageState = inject(PageStateService);
  readonly #events = inject(EventBus);
  readonly #sheets = injectSheets();

  /** Whether the seats are for the dining experience: free, and sold without a zone. */
  readonly isDining = input(false, { transform: booleanAttribute });
  readonly backButton = output<SeatStepEvent>();

  protected readonly handover = this.#pageState.read(SEAT_STEP_HANDOVER);
  readonly #segment = this.handover?.seatSegmentData[this.handover.indexSegment];
  protected session?: SeatSegmentSession;

  ngOnInit(): void {
    const segment = this.#segment;
    if (!segment) return;
    const dining = this.isDining() && { isDining: true, companionSeats: this.handover?.companionSeats };
    const ownPolicy = { ...seatStepPolicy, ...dining };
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

  /** Tells the hub of every assigned seat, but goes on only if all were assigned. */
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
