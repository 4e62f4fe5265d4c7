/*
 * Draws the festival's search form around a store that its host owns. The trip fields, the
 * travellers and the cabin picture follow the store's current request, and the search itself runs
 * in the store, which tells the host when flights are found.
 */
import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import checkmarkCircle from 'ionicons/svg/checkmark-circle.svg' with { loader: 'text' };
import { TripFieldsComponent } from '../../../booking/search/form/trip-fields.component';
import { TypeCabin } from '../../../core/constants/type-cabin';
import { CurrencyService } from '../../../core/money/currency.service';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { WaitingComponent } from '../../../shared/loader/waiting.component';
import { PictureComponent } from '../../../shared/picture.component';
import { FestivalSearchStore } from './festival-search.store';
import { StationWeatherComponent } from './station-weather.component';

/** The festival's search form. Its host provides `provideFestivalSearch()` and starts the store. */
@Component({
  selector: 'app-festival-search',
  imports: [
    IconComponent,
    IonButton,
    PictureComponent,
    StationWeatherComponent,
    TranslatePipe,
    TripFieldsComponent,
    WaitingComponent,
  ],
  templateUrl: './festival-search.component.html',
  styleUrl: './festival-search.component.css',
})
export class FestivalSearchComponent {
  readonly #currency = inject(CurrencyService);
  /**
   * Must be the host's instance. A store provided here would be a second one, without a claim, and
   * its search would end in silence.
   */
  protected readonly form = inject(FestivalSearchStore);

  protected readonly currency = computed(() => this.#currency.currency);
  protected readonly travellers = computed(() => {
    const { Adult, Child, Infant } = this.form.requestBooking();
    return Adult + Child + Infant;
  });
  /**
   * One class has the seat as its picture, and any other falls back to the crestline.
   */
  protected readonly classPicture = computed(() =>
    this.form.requestBooking().Class === TypeCabin.NR ? '/pictures/seat.svg' : '/pictures/crestline.svg',
  );

  constructor() {
    addIcons({ checkmarkCircle });
  }
}
