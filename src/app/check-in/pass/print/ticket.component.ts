/*
 * Turns one issued pass into the values for its template. The ticket loads nothing itself: the
 * pass comes in through the input, `issued` lets its barcode through once there is one, and the
 * wish to load again goes out through `retry`. The other fields pass on imported functions and the
 * icon table, since a template reaches only members of its class.
 */
import { Component, computed, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import airplane from 'ionicons/svg/airplane.svg' with { loader: 'text' };
import { dateTostring } from '../../../core/dates/calendar';
import { daysLater } from '../../../core/dates/flight-times';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { PictureComponent } from '../../../shared/picture.component';
import { RouteLineComponent } from '../../../shared/route-line.component';
import { flightOf } from '../../../travel/bookings/booked-flights';
import type { ServiceIcon } from './pass-services';
import { getBoardingTime2, holderOf } from './passes';
import type { IssuedPass } from './print-boarding.store';

/**
 * The Record type demands an entry for each ServiceIcon, so a new one without a picture and a name
 * doesn't compile.
 */
const icons: Record<ServiceIcon, { picture: string; name: string }> = {
  vevodaDazi: { picture: '/pictures/flight-plus.svg', name: 'Vevoda Dazi' },
  insurance: { picture: '/pictures/insurance.svg', name: 'Insurance' },
  seat: { picture: '/pictures/seat.svg', name: 'Seat' },
  meal: { picture: '/pictures/meal.svg', name: 'Meal' },
  baggage: { picture: '/pictures/baggage.svg', name: 'Baggage' },
};

/** The part that is shown at the gate: readable at arm's length, with the barcode on its stub. */
@Component({
  selector: 'app-ticket',
  imports: [IconComponent, IonButton, PictureComponent, RouteLineComponent, TranslatePipe],
  templateUrl: './ticket.component.html',
  styleUrl: './ticket.component.css',
  host: { '[class.crestline]': 'pass().isCrestline' },
})
export class TicketComponent {
  readonly pass = input.required<IssuedPass>();
  /** Asks the host to load what is missing: the barcode, or a seat that wasn't there yet. */
  readonly retry = output();

  /**
   * The states 'waiting' and 'failed' are strings and an answer is an object, so `typeof` tells
   * them apart. An answer with sequence 12 comes through whole, while 'failed' gives undefined.
   * Which of the two states it is can only be read from the pass itself.
   */
  protected readonly issued = computed(() => {
    const { barcode } = this.pass();
    return typeof barcode === 'string' ? undefined : barcode;
  });
  protected readonly icons = icons;
  protected readonly write = dateTostring;
  protected readonly daysLater = daysLater;
  protected readonly holderOf = holderOf;
  protected readonly flightOf = flightOf;
  protected readonly getBoardingTime2 = getBoardingTime2;

  constructor() {
    addIcons({ airplane });
  }
}
