/*
 * Serves four kinds of sheet with one component, where `Type` picks the frame and tells which of
 * the other inputs matters. Special requests and a changed search are edited in signals derived
 * from the inputs. The result goes back to the opener through `OpenSheet`, as a list of texts from
 * `done` or as a search from `searchHotel`.
 */
import { Component, computed, inject, input, linkedSignal, ViewEncapsulation } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import type { HotelSearchRequest, RoomOffer } from 'contract/hotel';
import { BookModalComponent } from '../../booking/search/sheets/book-modal.component';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { HotelSpecialRequest } from '../booking-state';
import type { HotelWithGroups } from '../pieces/facility-groups';
import { SearchGridComponent } from '../search/search-grid.component';
import { CancelPolicyComponent } from './cancel-policy.component';
import { HotelFacilitiesComponent } from './hotel-facilities.component';

/** Special requests, a changed search, all facilities, a room's cancellation policy. */
export type HotelPopup = 'SP' | 'CB' | 'HOTEL_FACILITIES' | 'CPL';

/**
 * The heading of each kind, and which way out its header offers.
 */
const frames: Record<HotelPopup, { heading: string; leave: 'back' | 'close' | 'none' }> = {
  SP: { heading: 'Special Request', leave: 'none' },
  CB: { heading: 'Modify', leave: 'close' },
  HOTEL_FACILITIES: { heading: 'Facilities', leave: 'back' },
  CPL: { heading: 'Cancellation Policy', leave: 'close' },
};

/** The sheet of the hotel pages. Closes with the role "confirm" and the choice. */
@Component({
  selector: 'app-popup-hotel',
  imports: [
    BookModalComponent,
    CancelPolicyComponent,
    HotelFacilitiesComponent,
    IonButton,
    IonCheckbox,
    SearchGridComponent,
  ],
  templateUrl: './popup-hotel.component.html',
  styles: `
    ion-modal.half {
      --height: 50%;
    }
  `,
  // The size is set on the `ion-modal` around this component.
  encapsulation: ViewEncapsulation.None,
})
export class PopupHotelComponent {
  readonly #sheet = inject(OpenSheet);

  readonly Type = input.required<HotelPopup>();
  /** For "SP". */
  readonly SelectedSpecialRequest = input<readonly string[]>([]);
  /** For "CB". The opener's own record stays as it is. */
  readonly DataRequest = input<HotelSearchRequest>();
  /** For "HOTEL_FACILITIES". */
  readonly DataHotel = input<HotelWithGroups>();
  /** For "CPL": the room. */
  readonly CancelPolicy = input<RoomOffer>();

  /**
   * The cast lets in `undefined`, which the record's own type rules out: a `Type` other than the
   * four gives no frame.
   */
  protected readonly frame = computed(() => frames[this.Type()] as (typeof frames)[HotelPopup] | undefined);
  /**
   * Can be set here without changing the input, and starts again from `DataRequest` when the
   * opener passes another.
   */
  protected readonly request = linkedSignal(() => this.DataRequest());
  /**
   * Built from the values of `HotelSpecialRequest`, so these decide spelling and order. A chosen
   * "early checkin" ticks "Early Checkin"; a chosen text that matches none is dropped.
   */
  protected readonly requests = linkedSignal(() => {
    const chosen = this.SelectedSpecialRequest().map((text) => text.toLowerCase());
    return Object.values(HotelSpecialRequest).map((text) => ({
      text,
      isTicked: chosen.includes(text.toLowerCase()),
    }));
  });

  protected tick(text: HotelSpecialRequest, isTicked: boolean): void {
    // Makes a new list and a new entry instead of changing the old ones, as a signal doesn't
    // notice a change inside its value.
    this.requests.update((all) => all.map((one) => (one.text === text ? { text, isTicked } : one)));
  }

  /**
   * With nothing ticked, it still confirms, with an empty list.
   */
  protected done(): void {
    const chosen = this.requests().filter(({ isTicked }) => isTicked);
    this.#sheet.close(
      'confirm',
      chosen.map(({ text }) => text),
    );
  }

  /**
   * Uses the same role as `done` but another kind of value, so the opener has to know which `Type`
   * it asked for.
   */
  protected searchHotel(request: HotelSearchRequest): void {
    this.#sheet.close('confirm', request);
  }
}
