/*
 * Fetches the surprises of a segment: the stock, and the occasions with their items. `load` gives
 * both at once and fails if the stock or the list of occasions does. The stepwise flow calls
 * `stock` alone.
 */
import { inject, Injectable } from '@angular/core';
import { catchError, forkJoin, map, type Observable, of, switchMap } from 'rxjs';
import { AddOnService } from '../../../api/add-on.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { injectTripSignature } from '../frame/trip-signature';
import {
  type EventWithItems,
  type SurpriseCatalogue,
  type SurpriseSsrAvailability,
  surpriseStock,
} from './surprise-offers';
import { WONDERA_HANDOVER } from './wondera-flow';

@Injectable({ providedIn: 'root' })
export class SurpriseCatalogueService {
  readonly #addOns = inject(AddOnService);
  readonly #pageState = inject(PageStateService);
  readonly #signature = injectTripSignature();

  load(segmentSellKey: string): Observable<SurpriseCatalogue> {
    return forkJoin({ stock: this.stock(segmentSellKey), events: this.#events() });
  }

  stock(SegmentSellKey: string): Observable<SurpriseSsrAvailability[]> {
    // Read at each call, so that pieces sold in the meantime count. With 2 left on the flight and
    // one of the same code sold here for this segment, the stock says 3.
    const { sold = [] } = this.#pageState.peek(WONDERA_HANDOVER);
    const own = sold.filter((piece) => piece.SegmentSellKey === SegmentSellKey);
    return this.#addOns
      .ssrAvailability({ Signature: this.#signature(), SegmentSellKey })
      .pipe(map((answer) => surpriseStock(answer, own)));
  }

  /** Leaves out events whose items can't be loaded. */
  #events(): Observable<EventWithItems[]> {
    return this.#addOns.getEvent().pipe(
      switchMap((all) => {
        // Each request gives an array of one or none, so that `flat` removes the failed ones:
        // [[a], [], [c]] becomes [a, c].
        const withItems = all.map((event) =>
          this.#addOns.getEventById(event.id).pipe(
            map((items) => [{ event, items }]),
            catchError(() => of([])),
          ),
        );
        // `forkJoin` of an empty list completes without a value, which would leave `load` without
        // one, too.
        return all.length ? forkJoin(withItems) : of([]);
      }),
      map((loaded) => loaded.flat()),
    );
  }
}
