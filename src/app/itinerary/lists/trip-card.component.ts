import { LowerCasePipe, NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import airplane from 'ionicons/svg/airplane.svg' with { loader: 'text' };
import bed from 'ionicons/svg/bed.svg' with { loader: 'text' };
import caretForward from 'ionicons/svg/caret-forward.svg' with { loader: 'text' };
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import ribbon from 'ionicons/svg/ribbon.svg' with { loader: 'text' };
import { dateTostring, toDate } from '../../core/dates/calendar';
import { TimerCountdownComponent } from '../../shared/countdown/timer-countdown.component';
import { whenPassed } from '../../shared/countdown/when-passed';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { PictureComponent } from '../../shared/picture.component';
import { PriceComponent } from '../../shared/price.component';
import { RouteLineComponent } from '../../shared/route-line.component';
import { statusLook } from '../status-look';

/** The content of a booking's card. */
export interface TripCard {
  /** The booking code, where the list shows it. */
  code?: string;
  /** Lets the code blink. */
  isNew?: boolean;
  from: string;
  to: string;
  /** The codes of those two stations, where they are known. */
  stations?: readonly [from: string, to: string];
  /** Set for a booking without flights. `to` is then the hotel's city, or what was ordered. */
  order?: 'Hotel' | 'ValeSport';
  /** Rooms, guests and days, where they are known. */
  stay?: string;
  isRoundTrip: boolean;
  travellers?: number;
  /** One for each journey or flight, in the station's local time. Any other text is shown as it is. */
  departures: readonly string[];
  /** One number for each departure, in a list where each flight is a button. All of them do the same. */
  flights?: readonly string[];
  /** The status in the airline's words. If a payment is due, the card says that instead. */
  status?: string;
  /** In rupiah. */
  balanceDue?: number;
  awaitsPayment?: boolean;
  /** The time to pay has ended, and whether it was paid isn't known. */
  isOverdue?: boolean;
  /** The instant until which it can be paid, with its zone. */
  payBy?: string;
}

/** A booking in a list of trips. */
@Component({
  selector: 'app-trip-card',
  imports: [
    IconComponent,
    LowerCasePipe,
    NgTemplateOutlet,
    PictureComponent,
    PriceComponent,
    RouteLineComponent,
    TimerCountdownComponent,
    TranslatePipe,
  ],
  templateUrl: './trip-card.component.html',
  styleUrl: './trip-card.component.css',
  host: { class: 'card' },
})
export class TripCardComponent {
  readonly trip = input.required<TripCard>();
  readonly offersRating = input(false, { transform: booleanAttribute });
  /** Whether something is being loaded for it. */
  readonly isBusy = input(false);
  readonly open = output();
  readonly rate = output();
  /** Emitted when the time to pay has ended. Only the airline knows whether the booking was paid. */
  readonly lapse = output();

  protected readonly statusLook = statusLook;
  protected readonly departures = computed(() =>
    this.trip().departures.map((time) =>
      /^\d{4}-/.test(time) ? dateTostring(time, 'DD MMM YYYY - HH:mm', 'en') : time,
    ),
  );
  protected readonly deadline = computed(() => toDate(this.trip().payBy ?? null).getTime());

  constructor() {
    const payBy = computed(() => {
      const { awaitsPayment, isOverdue } = this.trip();
      return awaitsPayment || isOverdue ? this.deadline() : undefined;
    });
    whenPassed(payBy, () => this.lapse.emit());
    addIcons({ airplane, bed, caretForward, chevronForwardOutline, ribbon });
  }
}
