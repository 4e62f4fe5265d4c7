import { Component, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import type { BagTagRecord } from 'contract/trips';
import { nullOnFailure } from '../../api/failures';
import { TripService } from '../../api/trip.service';
import { dateTostring } from '../../core/dates/calendar';
import { PictureComponent } from '../../shared/picture.component';

/** One bag and where it has been. Each card asks for its own events, so a slow one holds up no other. */
@Component({
  selector: 'app-bag-card',
  imports: [PictureComponent],
  templateUrl: './bag-card.component.html',
  styleUrl: './bag-card.component.css',
  host: { class: 'card', lang: 'en' },
})
export class BagCardComponent {
  readonly #trips = inject(TripService);

  readonly bag = input.required<BagTagRecord>();

  protected readonly write = dateTostring;
  protected readonly area = rxResource({
    params: () => this.bag().barcodeId,
    stream: ({ params: barcodeId }) =>
      this.#trips.getListDetailTrackingBag(barcodeId).pipe(
        nullOnFailure(),
        map((detail) => detail?.area ?? []),
      ),
    defaultValue: [],
  });

  /** Only the first underscore separates words. */
  protected getTrackingName(name: string): string {
    return name.replace('_', ' ');
  }
}
