/*
 * Shows two kinds of passenger header one below the other, fed with fixed data apart from one name
 * that comes from the session. The first header gets a list for baggage, the other is repeated for
 * each entry of a list of pages. Both share one route and draw their passengers from the same
 * family.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { CredentialsService } from '../../core/session/credentials.service';
import {
  MmbHeaderPaxComponent,
  type PaxHeaderData,
} from '../../shared/passenger-header/mmb-header-pax.component';
import { type HeaderPassenger, HeaderPaxSelectComponent } from '../selection/header-pax-select.component';

const route = { departure: 'CGK', arrival: 'DPS' };
/**
 * A function, so that each header gets passenger objects of its own and a change in one can't show
 * up in another.
 */
const family = (): HeaderPassenger[] => [
  { passenggerNumber: 0, firstName: 'Sari', lastName: 'Wijaya', unitDesignator: '21A' },
  { passenggerNumber: 1, firstName: 'Budi', lastName: 'Santoso', pcrSwabSsr: { price: 275_000 } },
  { passenggerNumber: 2, firstName: 'Anak Agung Ayu Mas', lastName: 'Kusumawardhani' },
];

export const visitor = 'member';

@Component({
  selector: 'app-passenger-headers-gallery',
  imports: [HeaderPaxSelectComponent, IonContent, MmbHeaderPaxComponent],
  template: `
    <ion-content>
      <div class="stack">
        <app-mmbheader-pax
          [dataHeader]="bags"
          [selectedJourney]="journey"
          [benefitValue]="10"
          [isBaggage]="true"
        />
        @for (page of pages; track page.kind) {
          <app-header-pax
            flightNo="ZV 683"
            airCraftType="A320"
            [paxSegment]="page.segment"
            [fromPage]="page.kind"
            [itemInfo]="page.item"
            [itemPrice]="150000"
          />
        }
      </div>
    </ion-content>
  `,
})
export default class PassengerHeadersGallery {
  protected readonly journey = { flightNo: 'ZV683', aircraftType: 'A320' };
  /**
   * The visitor's full name goes into firstName as a whole and takes the place of the first family
   * member, so three passengers remain. Credentials must exist by the time the component is
   * constructed.
   */
  protected readonly bags: PaxHeaderData = {
    ...route,
    bundlingName: 'regular economy',
    passengers: [
      { firstName: inject(CredentialsService).credentials!.full_name, lastName: '' },
      ...family().slice(1),
    ],
    selectedPaxInfo: [{ names: ['10 kg'], totalPrice: 290_000 }],
  };
  /**
   * The template tracks these by kind, so kinds must differ. The slices give three passengers,
   * then the first two, then the second alone.
   */
  protected readonly pages = [
    { kind: 'SEAT', item: '3A', segment: { ...route, passenggers: family() } },
    { kind: 'ZUDADADUVI', item: 'Antigen', segment: { ...route, passenggers: family().slice(0, 2) } },
    { kind: 'MMB-BAG', item: '5 kg', segment: { ...route, passenggers: family().slice(1, 2) } },
  ];
}
