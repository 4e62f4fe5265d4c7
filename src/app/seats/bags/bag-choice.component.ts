/*
 * Turns a handed-over offer of extra bags into a choice of at most one, and writes it into the
 * passenger's record. A choice in the list is only remembered; saving replaces the passenger's
 * earlier pick, publishes the update and last of all tells the host.
 */
import { Component, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TranslatePipe } from '@ngx-translate/core';
import briefcaseOutline from 'ionicons/svg/briefcase-outline.svg' with { loader: 'text' };
import { OneAtATime } from '../../core/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { EmptyStateComponent } from '../../shared/empty/empty-state.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { trail } from '../../shared/header/trails';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { PriceComponent } from '../../shared/price.component';
import { BAG_LIST_HANDOVER, type BagListHandover } from './bag-handovers';
import { type BagOption, bagOptions, noBagQuestion, withPick } from './bag-options';

/** The choice of one extra bag for one passenger and segment. The host decides what follows. */
@Component({
  selector: 'app-bag-choice',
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
  templateUrl: './bag-choice.component.html',
  host: { class: 'screen' },
})
export class BagChoiceComponent {
  readonly #pageState = inject(PageStateService);
  readonly #overlays = inject(Overlays);
  readonly #saving = new OneAtATime();

  readonly question = input(noBagQuestion);
  readonly back = output();
  readonly saved = output<BagListHandover['segment']>();

  protected readonly trail = trail('managing', 'Extra');
  protected readonly handover = this.#pageState.read(BAG_LIST_HANDOVER);
  /**
   * Empty without a handover. Whatever the passenger already has is left out, a new pick included:
   * with XB5 and XB10 in bagSsrs, neither is offered again.
   */
  protected readonly listBag = this.handover
    ? bagOptions(this.handover.xtrabag, this.handover.paxChoosen.bagSsrs)
    : [];
  #chosen?: BagOption;

  constructor() {
    addIcons({ briefcaseOutline });
  }

  protected selectBag(code: unknown): void {
    // A value that matches no offer clears the choice, so saving then asks before it goes on
    // without a bag.
    this.#chosen = this.listBag.find(({ ssrCode }) => ssrCode === code);
  }

  protected async saveBag({ segment, paxChoosen }: BagListHandover): Promise<void> {
    await this.#saving.run(async () => {
      // Read once before the question is awaited, so that the write and the published state rest
      // on the same pick.
      const pick = this.#chosen;
      if (!pick && !(await this.#overlays.confirm(...this.question()))) return;
      // Found by number, since the bags must go into the segment's own record, and paxChoosen may
      // be another object.
      const passenger = segment.passenggers.find(
        (one) => one.passenggerNumber === paxChoosen.passenggerNumber,
      );
      if (passenger) passenger.bagSsrs = withPick(passenger.bagSsrs, pick);
      // Follows the write, because data is the segment itself and listeners would otherwise find
      // the old bags in it.
      this.#pageState.publishUpdate({ status: 'baggage', state: pick ? 'add' : 'delete', data: segment });
      this.saved.emit(segment);
    });
  }
}
