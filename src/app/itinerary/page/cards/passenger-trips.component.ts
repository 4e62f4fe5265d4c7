/*
 * Draws one folding row for each passenger, which opens to the journeys and, inside them, the
 * flights with bag, meals and seat. The values arrive ready to show: the template walks
 * passengers, detailPaxShowed and paxDetailShowed, and computes nothing itself. For each flight it
 * runs through the fixed extras list, whose key picks the text out of dataPax.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import briefcaseOutline from 'ionicons/svg/briefcase-outline.svg' with { loader: 'text' };
import personOutline from 'ionicons/svg/person-outline.svg' with { loader: 'text' };
import restaurantOutline from 'ionicons/svg/restaurant-outline.svg' with { loader: 'text' };
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { FoldComponent } from '../../../shared/fold.component';
import type { PassengerTripDetail } from './passenger-trips';

/** A cabin seat from the side, in the style of Ionic's icons, which have none. */
const seatOutline = `<svg viewBox="0 0 512 512" fill="none" stroke="currentColor" stroke-width="32" stroke-linecap="round" stroke-linejoin="round"><path d="M112 48l44 268q6 36 44 36h216M192 240h160M272 352v112M192 464h176"/></svg>`;

/** Who flies, and with which bag, meals and seat on each flight. */
@Component({
  selector: 'app-passenger-trips',
  imports: [FoldComponent, IconComponent, TranslatePipe],
  template: `
    @for (passenger of passengers(); track $index) {
      <app-fold>
        <span slot="row" class="tile">
          <span class="pic"><app-icon name="person-outline" /></span>
          <span>
            <b translate="no">{{ passenger.name }}</b>
            @if (passenger.infant !== undefined) {
              <span class="s muted infant">
                <bdi translate="no">{{ passenger.infant }}</bdi> ({{
                  'page.book.label.flight_passenger_infant' | translate
                }})
              </span>
            }
          </span>
        </span>
        @for (journey of passenger.detailPaxShowed; track $index) {
          <div class="stack journey">
            @for (flight of journey.paxDetailShowed; track $index) {
              <div>
                <b class="xs muted">{{ flight.deparCity }} to {{ flight.arrivalCity }}</b>
                <dl>
                  @for (extra of extras; track extra.key) {
                    <div class="row">
                      <dt class="row">
                        <app-icon [name]="extra.icon" />
                        <span class="for-readers">{{ extra.label | translate }}</span>
                      </dt>
                      <dd translate="no">{{ flight.dataPax[extra.key] }}</dd>
                    </div>
                  }
                </dl>
              </div>
            }
          </div>
        }
      </app-fold>
    }
  `,
  styles: `
    .infant {
      display: block;
    }
    .journey {
      padding: var(--s3);
      border-radius: var(--r-field);
      background: var(--ground);
    }
    dl {
      display: grid;
      grid-template-columns: repeat(3, minmax(0, 120px));
      margin-top: var(--s1);
      font-size: min(1em, 5vw);
      font-weight: 700;
    }
    dt {
      position: relative;
      color: var(--green-700);
    }
  `,
  host: { class: 'list' },
})
export class PassengerTripsComponent {
  /**
   * Must be bound by the parent, since reading a required input without a value throws. The
   * infant's line is left out only for undefined, so an empty infant name would still show the
   * line with its label.
   */
  readonly passengers = input.required<PassengerTripDetail[]>();

  /**
   * The order here is the order of the columns, and the grid has three, so a fourth entry would
   * wrap onto a second row. With "as const" each key stays a literal type, which lets the template
   * index dataPax: the key "bag" puts "20Kg" beside the briefcase.
   */
  protected readonly extras = [
    { key: 'bag', icon: 'briefcase-outline', label: 'itin.passenger.bag' },
    { key: 'ssr', icon: 'restaurant-outline', label: 'itin.passenger.meals' },
    { key: 'seat', icon: 'seat-outline', label: 'itin.passenger.seat' },
  ] as const;

  constructor() {
    // The shorthand makes each variable's name the name of its icon, and the template asks for it
    // in kebab case: seatOutline is shown as "seat-outline". Renaming a variable therefore breaks
    // the icon, although everything still compiles.
    addIcons({ briefcaseOutline, personOutline, restaurantOutline, seatOutline });
  }
}
