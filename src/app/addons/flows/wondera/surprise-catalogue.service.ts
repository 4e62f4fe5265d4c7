import { inject, Injectable } from '@angular/core';
import { catchError, forkJoin, map, type Observable, of, switchMap } from 'rxjs';
import { AddOnService } from '../../../api/add-on.service';
import { injectTripSignature } from '../frame/trip-signature';
import {
  type EventWithItems,
  type SurpriseCatalogue,
  type SurpriseSsrAvailability,
  surpriseStock,
} from './surprise-offers';

@Injectable({ providedIn: 'root' })
export class SurpriseCatalogueService {
  readonly #addOns = inject(AddOnService);
  readonly #signature = injectTripSignature();

  load(segmentSellKey: string): Observable<SurpriseCatalogue> {
    return forkJoin({ stock: this.stock(segmentSellKey), events: this.#events() });
  }

  stock(SegmentSellKey: string): Observable<SurpriseSsrAvailability[]> {
    return this.#addOns
      .ssrAvailability({ Signature: this.#signature(), SegmentSellKey })
      .pipe(map(surpriseStock));
  }

  /** An event whose items don't arrive is left out; the others can be had. */
  #events(): Observable<EventWithItems[]> {
    return this.#addOns.getEvent().pipe(
      switchMap((all) => {
        const withItems = all.map((event) =>
          this.#addOns.getEventById(event.id).pipe(
            map((items) => [{ event, items }]),
            catchError(() => of([])),
          ),
        );
        return all.length ? forkJoin(withItems) : of([]);
      }),
      map((loaded) => loaded.flat()),
    );
  }
}
