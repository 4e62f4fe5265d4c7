/*
 * Keeps the guests and wishes of one hotel order as signals and turns them into the order. The
 * rules on people are plain functions in `guests`; this class applies them to `#guests`, with
 * answers from the sheets. `goReview` then reads the kept room from the page state, checks the
 * names, orders, writes the enlarged booking back and moves on. `enter` and `leave` must frame
 * each stay on the page, since the first refreshes the room and the second ends the visit that a
 * running order belongs to.
 */
import { computed, inject, Injectable, signal } from '@angular/core';
import type { RoomOffer } from 'contract/hotel';
import { HotelService } from '../../api/hotel.service';
import type { Confirmed } from '../../booking/passengers/sheet/answers';
import { OneAtATime } from '../../core/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import { injectSheets } from '../../core/overlays/sheets';
import { PageStateService } from '../../core/page-state/page-state.service';
import { endForwardOnChange } from '../../core/routing/way-forward';
import { CredentialsService } from '../../core/session/credentials.service';
import { Visit } from '../../core/visit';
import {
  answeredAnew,
  HOTEL_SEARCHED,
  type HotelSpecialRequest,
  recentHotelBookings,
  ROOM_KEPT,
} from '../booking-state';
import { injectHotelFailure } from '../hotel-failure';
import { injectHotelSteps } from '../steps';
import {
  asEdited,
  type BookingMode,
  missingNames,
  orderedFor,
  selectMode,
  startingGuests,
  travellerOf,
  withPerson,
} from './guests';

/**
 * Keyed by `BookingMode`, so that `edit` can look up the sheet's type by whom it edits.
 */
const sheets = { 1: 'CONTACT-HOTEL', 2: 'PAX-HOTEL' } as const;

/** Holds the guests and their requests, and orders the room. */
@Injectable()
export class ContactDetailStore {
  readonly #hotels = inject(HotelService);
  readonly #credentials = inject(CredentialsService);
  readonly #overlays = inject(Overlays);
  readonly #pageState = inject(PageStateService);
  readonly #report = injectHotelFailure({ withErrors: true });
  readonly #sheets = injectSheets();
  readonly #steps = injectHotelSteps();
  readonly #ordering = new OneAtATime();
  readonly #visit = new Visit();

  /**
   * Starts from the member's profile, or with nobody and mode 2 if there are no credentials. It is
   * read once, so a later change of the profile doesn't come through.
   */
  readonly #guests = signal(startingGuests(this.#credentials));
  readonly guests = this.#guests.asReadonly();
  readonly requests = signal<HotelSpecialRequest[]>([]);
  readonly room = signal<RoomOffer | undefined>(undefined);
  readonly isLoading = this.#ordering.isRunning;
  /**
   * True only while `contact` has both names. It turns false once another person is entered, since
   * `withPerson` then empties the contact.
   */
  readonly canBookForMyself = computed(() => {
    const { FirstName, LastName } = this.guests().contact;
    return !!FirstName && !!LastName;
  });

  constructor() {
    endForwardOnChange(() => [this.guests(), this.requests()]);
  }

  /** Reads the room again, since Ionic may have kept the page from another one. */
  enter(): void {
    this.room.set(this.#pageState.read(ROOM_KEPT)?.RoomChoosen);
  }

  leave(): void {
    this.#visit.end();
  }

  selectMode(mode: BookingMode): void {
    this.#guests.update((guests) => selectMode(guests, mode));
  }

  /** Edits the contact for 1, the other guest for 2. */
  async edit(who: BookingMode): Promise<void> {
    const { contact, other } = this.guests();
    const answer = await this.#sheets.ask<Confirmed>(
      import('../../booking/passengers/sheet/update-pax-modal.component').then(
        (sheet) => sheet.UpdatePaxModalComponent,
      ),
      { Type: sheets[who], Datapax: signal(asEdited(who === 1 ? contact : other)) },
      { cssClass: 'medium' },
    );
    // Works on the guests as they are when the sheet closes. Without an answer, nothing changes.
    if (answer) this.#guests.update((guests) => withPerson(guests, who, answer));
  }

  async specialRequestModal(): Promise<void> {
    const chosen = await this.#sheets.ask<HotelSpecialRequest[]>(
      import('../popup/popup-hotel.component').then((sheet) => sheet.PopupHotelComponent),
      { Type: 'SP', SelectedSpecialRequest: this.requests() },
    );
    if (chosen) this.requests.set(chosen);
  }

  async goReview(): Promise<void> {
    const booking = this.#pageState.read(ROOM_KEPT);
    if (!booking) return;
    const people = orderedFor(this.guests());
    const missing = missingNames(people);
    // Checked before the order starts, so that missing names send no request. All gaps share one
    // toast.
    if (missing.length) return this.#overlays.toast(missing.join(','), { duration: 2000 });

    const SpecialRequest = this.requests();
    const Traveller = travellerOf(people.guest, booking.RoomChoosen, SpecialRequest);
    await this.#ordering.run(async () => {
      const visit = this.#visit.begin();
      try {
        const order = this.#hotels.bookHotel({
          CartId: booking.DataPrebook.cartId,
          ContactPerson: people.contact,
          Traveller,
          HotelToken: this.#hotels.token,
        });
        const { data: DataBook } = await visit.ask(order);
        const ContactGuest = { GuestHotel: Traveller, PaxContact: people.contact, SpecialRequest };
        // The loop in `answeredAnew` stops at `ContactGuest`, so the search, hotel, room and cart
        // are kept, while `DataCommit` and `DataCheckout` go back to null.
        const ordered = answeredAnew(booking, { ContactGuest, DataBook });
        // Stored before the step forward, so that the order is in the page state when the next
        // page opens.
        this.#pageState.replace(HOTEL_SEARCHED, ordered);
        recentHotelBookings.add(ordered);
        await this.#steps.forward('review');
      } catch (failure) {
        if (!visit.isOver) this.#report(failure);
      }
    });
  }
}
