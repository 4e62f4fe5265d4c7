/*
 * Lists each journey that has a rapid test, with a checkbox for each passenger. The journeys and
 * the price are worked out once from the handover, and a tick writes straight into the segments it
 * holds. Nothing is saved or undone here: the surrounding page must restore the records if the
 * traveller doesn't save.
 */
import { Component, inject } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { TranslatePipe } from '@ngx-translate/core';
import airplaneOutline from 'ionicons/svg/airplane-outline.svg' with { loader: 'text' };
import personOutline from 'ionicons/svg/person-outline.svg' with { loader: 'text' };
import { PageStateService } from '../../../core/page-state/page-state.service';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { PriceComponent } from '../../../shared/price.component';
import { type AddOnSegment, endsOf, oneOf } from '../../../travel/add-ons/add-on-segment';
import { StepOfferComponent } from '../frame/steps/step-offer.component';
import { injectHealthSheets } from '../health/health-sheets';
import { getPriceRapid, RAPID_TEST_HANDOVER } from './rapid-tests';

/**
 * A journey that can be sold: it has at least one segment and a code for the test.
 */
interface RapidJourney {
  segments: AddOnSegment[];
  ssrCode: string;
}

/** Rapid tests by journey and passenger. Ticks change the host's records, which it can restore. */
@Component({
  selector: 'app-mmb-rapid-test',
  imports: [IconComponent, IonCheckbox, PriceComponent, StepOfferComponent, TranslatePipe],
  template: `
    <app-step-offer
      heading="page.rapid.label.title"
      picture="public/assets/imgs/manage-booking/doctor.png"
      (info)="sheets.showRapidTerms()"
    >
      {{ 'page.manage.label.from' | translate }} <app-price size="small" [amount]="price" />
      <small class="error"> + {{ 'page.rapid.label.tax' | translate }} 10%</small>
    </app-step-offer>
    <h2>{{ 'page.rapid.label.flight' | translate }}</h2>
    @for (journey of journeys; track $index) {
      <section class="card list" role="group" [attr.aria-label]="journey.route">
        <h3 class="row" translate="no"><app-icon name="airplane-outline" /> {{ journey.route }}</h3>
        @for (passenger of journey.segments[0]!.passenggers; track passenger.passenggerNumber) {
          <div>
            <ion-checkbox
              justify="space-between"
              [checked]="!!(passenger.rapidTestSsr || passenger.rapidBought)"
              [disabled]="passenger.rapidBought"
              (ionChange)="choosePassengger(journey, passenger.passenggerNumber, $event.detail.checked)"
            >
              <span class="row" translate="no"
                ><app-icon class="muted" name="person-outline" /> {{ passenger.firstName }}
                {{ passenger.lastName }}</span
              >
            </ion-checkbox>
          </div>
        }
      </section>
    }
  `,
  host: { class: 'stack' },
})
export class MmbRapidTestComponent {
  protected readonly sheets = injectHealthSheets();
  readonly #handover = inject(PageStateService).read(RAPID_TEST_HANDOVER)!;

  /**
   * Each tick is recorded at this one price, whichever journey it is for. It is 0 if no journey
   * has the test.
   */
  protected readonly price = getPriceRapid(this.#handover.ssrRapids);
  /**
   * The order must be departure, then return, because the index also picks the journey's entry in
   * ssrRapids. Filtering comes after that lookup: with [null, test], the departure is dropped and
   * the return still gets its own code.
   */
  protected readonly journeys = [this.#handover.segmentDepart, this.#handover.segmentReturn].flatMap(
    (segments, index) => {
      const ssrCode = this.#handover.ssrRapids[index]?.ssrCode;
      const { departure, arrival } = endsOf(segments);
      // A one-way trip has an empty segmentReturn and so gets no section, which also lets the
      // template read the first segment without a check.
      return ssrCode && segments.length ? [{ segments, ssrCode, route: `${departure} - ${arrival}` }] : [];
    },
  );

  constructor() {
    addIcons({ airplaneOutline, personOutline });
  }

  /**
   * The passenger's number serves as the index into passenggers, so the numbers must match the
   * positions in each segment.
   */
  protected choosePassengger({ segments, ssrCode }: RapidJourney, number: number, isSelected: boolean): void {
    // All segments get the same value, since the checkbox shows only the first one's. On a journey
    // with two flights, one tick sets two records, and clearing it sets both to null.
    for (const { passenggers } of segments)
      passenggers[number]!.rapidTestSsr = isSelected ? oneOf(ssrCode, this.price) : null;
  }
}
