/*
 * Renders one issued pass together with the partner's banner and the airline's awards. The pass
 * comes in as an input, and the banner is derived from its leg's departure station, so the picture
 * and the link opened by a tap change along with the pass.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import timeOutline from 'ionicons/svg/time-outline.svg' with { loader: 'text' };
import { APP_CONFIG } from '../../../core/config/config';
import { dateTostring } from '../../../core/dates/calendar';
import { SystemBrowser } from '../../../platform/system-browser';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { PictureComponent } from '../../../shared/picture.component';
import { flightOf } from '../../../travel/bookings/booked-flights';
import { CHECKIN_FLOW } from '../../checkin-flow';
import { getBannerMeta } from './banners';
import { holderOf } from './passes';
import type { IssuedPass } from './print-boarding.store';
import { TicketComponent } from './ticket.component';

/** One pass: the greeting, the ticket, and what the airline adds below it. English for everybody, as at the gate. */
@Component({
  selector: 'app-pass',
  imports: [IconComponent, PictureComponent, TicketComponent, TranslatePipe],
  templateUrl: './pass.component.html',
  styleUrl: './pass.component.css',
  host: { class: 'stack' },
})
export class PassComponent {
  readonly #pages = inject(APP_CONFIG).webPages;
  readonly #browser = inject(SystemBrowser);

  readonly pass = input.required<IssuedPass>();
  /**
   * Carries no value, so the listener has to know which pass it concerns.
   */
  readonly retry = output();

  protected readonly adClickable = inject(CHECKIN_FLOW).pass.adClickable;
  /**
   * Computed, because a required input can't be read yet while the class is being constructed. A
   * leg from BKS gets its own banner, other stations the general one.
   */
  protected readonly banner = computed(() => getBannerMeta(this.pass().leg.departureStation, this.#pages));
  protected readonly awards = [
    { picture: 'public/assets/imgs/home/header/apex.png', name: 'APEX' },
    { picture: 'public/assets/imgs/crestline/5starCovid.png', name: '5-Star COVID-19 Safety' },
    { picture: 'public/assets/imgs/home/header/skytrx.png', name: 'Skytrax' },
    { picture: '/pictures/award-travellers.svg', name: 'Tripadvisor' },
  ];
  /**
   * A template reaches only members of its component, so the imported functions are passed on as
   * fields.
   */
  protected readonly write = dateTostring;
  protected readonly holderOf = holderOf;
  protected readonly flightOf = flightOf;

  constructor() {
    // Registers the icon before the template is first rendered, where it can then be used by name.
    addIcons({ timeOutline });
  }

  protected showWebInfo(): void {
    void this.#browser.open(this.banner().url);
  }
}
