import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TranslatePipe } from '@ngx-translate/core';
import shieldCheckmarkOutline from 'ionicons/svg/shield-checkmark-outline.svg' with { loader: 'text' };
import type { AvailabilitySchedule, SsrPrice } from 'contract/availability';
import { dateTostring } from '../../../core/dates/calendar';
import { I18nService } from '../../../core/texts/i18n.service';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { PictureComponent } from '../../../shared/picture.component';
import { PriceComponent } from '../../../shared/price.component';
import { journeyPrice } from '../../../travel/fares/fares';
import { premiumExtraOn } from '../../../travel/fares/premium-class';
import { premiumBenefits } from '../../../travel/flights/premium-benefits';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import { flightBundles } from '../rules/flight-bundles';
import { BookModalComponent } from '../../search/sheets/book-modal.component';
import { StationNames } from '../find/station-names';
import { FlightRowComponent } from '../flight-row.component';
import { LegListComponent } from '../list/leg-list.component';
import { OpenSheet } from '../../../core/overlays/open-sheet';

/** The choice of no bundle. */
const none = 'none';

const icons: Record<string, string> = {
  baggage: '/pictures/baggage.svg',
  baggage25: '/pictures/baggage.svg',
  concierge: '/pictures/passenger-service.svg',
  lounge: '/pictures/lounge.svg',
  meals: '/pictures/meal.svg',
  merchandise: '/pictures/gift.svg',
  mileage: '/pictures/miles.svg',
  'priority-boarding': '/pictures/priority-boarding.svg',
  seat: '/pictures/seat.svg',
  seatRandom: '/pictures/seat.svg',
};

/** On the smaller aircraft, less baggage is included. */
const onAtr: Record<string, string> = { baggage: 'baggage10', baggage25: 'baggage15' };

/** The sheet's inputs, apart from those about health tests. */
export type DataSelectJourney = Record<'KrvPrice' | 'InsPrice' | 'LhxPrice' | 'KrvmPrice', number> & {
  Schedule: AvailabilitySchedule;
  IdxJourney: number;
  RequestBooking: FlightSearchRequest;
  SsrList?: readonly SsrPrice[];
};

/**
 * One flight with the bundles that can be added to it. The sheet closes with the role "confirm" and the bundle's
 * code, or null without one; in the premium class, which has its own services, always with "none".
 */
@Component({
  selector: 'app-journey-select',
  imports: [
    BookModalComponent,
    FlightRowComponent,
    IonButton,
    IconComponent,
    IonRadio,
    IonRadioGroup,
    LegListComponent,
    NgTemplateOutlet,
    PictureComponent,
    PriceComponent,
    TranslatePipe,
  ],
  templateUrl: './journey-select.component.html',
  styleUrl: './journey-select.component.css',
  providers: [StationNames],
})
export class JourneySelectComponent {
  readonly #i18n = inject(I18nService);
  readonly #sheet = inject(OpenSheet);

  /** The direction that the flight belongs to. */
  readonly Schedule = input.required<AvailabilitySchedule>();
  /** Its place in the direction's lists. */
  readonly IdxJourney = input.required<number>();
  readonly RequestBooking = input.required<FlightSearchRequest>();
  /** What the bundles cost on this trip. */
  readonly SsrList = input<readonly SsrPrice[] | null>();
  /** Rupiah that the premium class adds on each flight: itself, the insurance, the lounge and the menu. */
  readonly KrvPrice = input(0);
  readonly InsPrice = input(0);
  readonly LhxPrice = input(0);
  readonly KrvmPrice = input(0);
  /** Whether a health test is sold with the flight, and whether a free one is left. */
  readonly isPCRSSRAvailable = input(false);
  readonly isPCRQuotaAvailable = input(false);

  protected readonly selectedBundle = signal(none);
  protected readonly info = computed(() => this.Schedule().info.flightInfo[this.IdxJourney()]!);
  protected readonly journey = computed(() => this.Schedule().journeys[this.IdxJourney()]!);
  /** A flight may land on the next day. */
  protected readonly dates = computed(() => {
    const day = (time: string) => dateTostring(time, 'DD MMM YYYY', this.#i18n.language);
    return [day(this.info().std), day(this.info().sta)] as const;
  });
  protected readonly isPremium = computed(() => this.RequestBooking().ProductClass === 'CE');
  protected readonly price = computed(() => {
    const services = this.KrvPrice() + this.InsPrice() + this.LhxPrice() + this.KrvmPrice();
    const extra = this.isPremium() ? premiumExtraOn(this.journey(), services) : 0;
    return journeyPrice(this.info().priceWithTax, { extra }).now;
  });
  protected readonly bundles = computed(() =>
    flightBundles(this.RequestBooking(), this.info(), this.journey(), this.SsrList() ?? []).map((bundle) => ({
      ...bundle,
      benefits: this.#texts(bundle.benefits),
    })),
  );
  /** What the flight includes without a bundle. */
  protected readonly included = computed(() => {
    if (!this.isPremium()) return this.#texts(['seatRandom', 'baggage']);
    return premiumBenefits(dateTostring(this.Schedule().departureDate)).map(({ text }) => ({ text }));
  });

  constructor() {
    addIcons({ shieldCheckmarkOutline });
  }

  protected select(): void {
    const bundle = this.selectedBundle();
    this.#sheet.close('confirm', bundle === none && !this.isPremium() ? null : bundle);
  }

  #texts(benefits: readonly string[]): { text: string; icon?: string }[] {
    const isAtr = this.info().aircraftType === 'ATR';
    return benefits.map((benefit) => ({
      text: `page.bundling.benefits.${(isAtr && onAtr[benefit]) || benefit}`,
      icon: icons[benefit],
    }));
  }
}
