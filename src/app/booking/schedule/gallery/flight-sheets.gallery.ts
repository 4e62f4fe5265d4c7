/*
 * Shows buttons that open the flight details sheet with different sample inputs, and prints what
 * the sheet answers as JSON. The samples are built once from a real search: a session, its
 * services, then its flights. Until that is done the list of buttons is empty.
 */
import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { firstValueFrom } from 'rxjs';
import { BookingService } from '../../../api/booking.service';
import { injectSheets } from '../../../core/overlays/sheets';
import { SearchPreparation } from '../../prepare-search';
import { type DataSelectJourney, JourneySelectComponent } from '../sheets/journey-select.component';
import { sampleSearch } from './sample-search';

interface Sample {
  name: string;
  inputs: object;
}

/** A flight's details with prices that the schedule page doesn't hand them. */
@Component({
  selector: 'app-flight-sheets-gallery',
  imports: [IonButton, IonContent],
  template: `
    <ion-content>
      <div class="hero"><h1>A flight's details</h1></div>
      <div class="page">
        <div class="card stack">
          @for (sample of samples(); track sample.name) {
            <ion-button fill="outline" (click)="open(sample)">{{ sample.name }}</ion-button>
          }
          <output>{{ answer() }}</output>
        </div>
      </div>
    </ion-content>
  `,
})
export default class FlightSheetsGallery {
  readonly #sheets = injectSheets();

  protected readonly samples = signal<Sample[]>([]);
  protected readonly answer = signal('');

  constructor() {
    // Has to be called from the constructor, because `samples` injects its services. The buttons
    // appear once the promise resolves.
    void samples().then((all) => this.samples.set(all));
  }

  protected async open({ inputs }: Sample): Promise<void> {
    this.answer.set(JSON.stringify(await this.#sheets.open(JourneySelectComponent, { ...inputs })));
  }
}

async function samples(): Promise<Sample[]> {
  // Injection works only up to the first `await`. `sampleSearch` injects too, but it is called
  // before that point.
  const [booking, preparation] = [inject(BookingService), inject(SearchPreparation)];
  const search = await sampleSearch();
  const { ssrList } = await firstValueFrom(preparation.prepareSearch(search));
  const Schedule = (await firstValueFrom(booking.GetAvailabilityWithBundling(search))).schedules[0]!;
  const flights = Schedule.info.flightInfo;
  // Positions in the unfiltered list, because `IdxJourney` is passed along with the whole
  // `Schedule`. Flights without a price are passed over.
  const direct = flights.findIndex(({ connecting, price }) => price && !connecting.length);
  const connection = flights.findIndex(({ connecting, price }) => price && connecting.length);

  const prices = { KrvPrice: 450_000, InsPrice: 35_000, LhxPrice: 120_000, KrvmPrice: 60_000 };
  // The first direction's services go with the first schedule, hence index 0 in both.
  const flight: DataSelectJourney = {
    Schedule,
    IdxJourney: direct,
    RequestBooking: search,
    SsrList: ssrList[0],
    ...prices,
  };
  const premium = { ...search, ProductClass: 'CE', Class: 'Crestline', IsFlightPlus: true };
  // The changes are spread last, so they win: the second sample replaces `IdxJourney` and keeps
  // the other inputs, prices included.
  const detail = (name: string, changes: object): Sample => ({
    name,
    inputs: { ...flight, ...changes },
  });
  return [
    detail('Direct flight, free test', { isPCRSSRAvailable: true, isPCRQuotaAvailable: true }),
    detail('Connection, no free test left', { IdxJourney: connection, isPCRSSRAvailable: true }),
    detail('Premium class, insured', { RequestBooking: premium }),
  ];
}
