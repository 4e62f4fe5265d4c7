/*
 * Opens the seat step on a sample flight whose case is read from the page's query, and answers the
 * step's event with a toast instead of navigating. The handover is put in place by the
 * preparation, apart from the dining flag, which the component reads itself.
 */
import { Component, inject } from '@angular/core';
import { type CabinCode, TypeCabin } from '../../core/constants/type-cabin';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { SampleTrip } from '../../travel/sample-trip';
import { SeatDesignComponent, type SeatStepEvent } from '../selection/seat-design.component';
import { SEAT_STEP_HANDOVER } from '../selection/seat-step-handover';

// The address chooses the case: ?plane=330 or ATR, &class=CE, &hjn, &dining, &next.
const query = () => new URLSearchParams(location.search);

@Component({
  selector: 'app-seat-selection-gallery',
  imports: [SeatDesignComponent],
  template: '<app-seat-design [isDining]="isDining" (backButton)="tell($event)" />',
})
export default class SeatSelectionGallery {
  readonly #overlays = inject(Overlays);

  protected readonly isDining = query().has('dining');

  protected tell(event: SeatStepEvent): void {
    void this.#overlays.toast(event === 'MMB' ? 'Back to the hub' : 'On to the next flight');
  }
}

export async function prepare(): Promise<void> {
  const pageState = inject(PageStateService);
  // The cast checks nothing: a code that TypeCabin lacks yields an undefined bundling name below.
  // Without a class in the query, NR applies.
  const cabin = (query().get('class') ?? 'NR') as CabinCode;
  const segment = await inject(SampleTrip).sellFlight({
    planeType: query().get('plane') ?? undefined,
    cabin,
    RequestType: query().has('hjn') ? 'Hjn' : undefined,
  });
  // The list holds a single segment, so index 0 is the only valid one, even when a next flight is
  // announced.
  pageState.replace(SEAT_STEP_HANDOVER, {
    seatSegmentData: [segment],
    indexSegment: 0,
    isHaveNextFlight: query().has('next'),
    requestBooking: { ProductClass: cabin, flightTypeBundlingName: TypeCabin[cabin] },
  });
}
