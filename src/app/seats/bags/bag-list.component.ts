import { Component, inject, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TranslatePipe } from '@ngx-translate/core';
import type { SsrAvailabilityResponse } from 'contract/addons';
import briefcaseOutline from 'ionicons/svg/briefcase-outline.svg' with { loader: 'text' };
import { OneAtATime } from '../../core/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import { Handover } from '../../core/page-state/handover';
import { PageStateService } from '../../core/page-state/page-state.service';
import { EmptyStateComponent } from '../../shared/empty/empty-state.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { trail } from '../../shared/header/trails';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { PriceComponent } from '../../shared/price.component';
import type { BagSsr } from '../../travel/add-ons/add-on-segment';
import type { FlightSearchRequest } from '../../travel/search/flight-search-request';
import { type BagOption, bagOptions, noBagQuestion, withPick } from './bag-options';

export interface BagPassenger {
  passenggerNumber: number;
  firstName: string;
  lastName: string;
  bagSsrs: BagSsr[];
}

export interface BagListHandover {
  /** A hub's own record, which the page writes into. */
  segment: { passenggers: BagPassenger[] };
  xtrabag: SsrAvailabilityResponse;
  paxChoosen: BagPassenger;
  requestBooking?: FlightSearchRequest;
}

export const BAG_LIST_HANDOVER = new Handover<BagListHandover>(['segment', 'xtrabag', 'paxChoosen']);

/** All that the page leaves behind for the list of passengers. */
export type BagChoiceHandover = Pick<BagListHandover, 'segment' | 'requestBooking'>;

export const BAG_CHOICE_HANDOVER = new Handover<BagChoiceHandover>(['segment']);

/** One passenger picks one extra bag for one segment. */
@Component({
  selector: 'app-baglist',
  imports: [
    EmptyStateComponent,
    IconComponent,
    IonButton,
    IonContent,
    IonFooter,
    IonRadio,
    IonRadioGroup,
    PageHeaderComponent,
    PriceComponent,
    TranslatePipe,
  ],
  templateUrl: './bag-list.component.html',
  styles: ':host { display: flex; flex-direction: column; height: 100%; background: var(--ground) }',
})
export class BagListComponent {
  readonly #pageState = inject(PageStateService);
  readonly #overlays = inject(Overlays);
  readonly #saving = new OneAtATime();

  readonly changePage = output<'PAXLIST'>();

  protected readonly trail = trail('managing', 'Extra');
  protected readonly handover = this.#pageState.read(BAG_LIST_HANDOVER);
  protected readonly listBag = this.handover
    ? bagOptions(this.handover.xtrabag, this.handover.paxChoosen.bagSsrs)
    : [];
  #chosen?: BagOption;

  constructor() {
    addIcons({ briefcaseOutline });
  }

  protected selectBag(code: unknown): void {
    this.#chosen = this.listBag.find(({ ssrCode }) => ssrCode === code);
  }

  protected async saveBag({ segment, paxChoosen }: BagListHandover): Promise<void> {
    await this.#saving.run(async () => {
      const pick = this.#chosen;
      if (!pick && !(await this.#overlays.confirm(...noBagQuestion))) return;
      const passenger = segment.passenggers.find(
        (one) => one.passenggerNumber === paxChoosen.passenggerNumber,
      );
      if (passenger) passenger.bagSsrs = withPick(passenger.bagSsrs, pick);
      const { requestBooking } = this.#pageState.peek(BAG_LIST_HANDOVER);
      this.#pageState.replace(BAG_CHOICE_HANDOVER, { segment, requestBooking });
      this.#pageState.publishUpdate({ status: 'baggage', state: pick ? 'add' : 'delete', data: segment });
      this.changePage.emit('PAXLIST');
    });
  }
}
