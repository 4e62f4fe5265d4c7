import { Component, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { PageStateService } from '../../core/page-state/page-state.service';
import { PictureComponent } from '../../shared/picture.component';
import { SheetHandleComponent } from '../../shared/sheets/sheet-handle.component';
import { UPGRADE_HANDOVER, type UpgradeHandover } from '../../travel/bookings/upgrade-handover';
import { premiumBenefits } from '../../travel/flights/premium-benefits';

/**
 * Shows what the premium class includes, in a sheet of class "fitted". It closes with the role "confirm" if
 * the traveller wants the upgrade, whose price and flights are shown on the next page.
 */
@Component({
  selector: 'app-crestline-itin, app-upgrade-crestline-member',
  imports: [IonButton, PictureComponent, SheetHandleComponent, TranslatePipe],
  templateUrl: './crestline-itin.component.html',
  styleUrl: './crestline-itin.component.css',
})
export class CrestlineItinComponent {
  readonly #sheet = inject(OpenSheet);

  /** Whether all journeys are in the premium class already, so that there is nothing to upgrade. */
  readonly Crestline = input(false);
  /**
   * The booking. Openers pass it, since in the page state it could be taken for the hand-over to an earlier
   * page. The sheet reads it from there only at its own address.
   */
  readonly DataStorage = input<Partial<UpgradeHandover>>(inject(PageStateService).peek(UPGRADE_HANDOVER));

  protected readonly benefits = computed(() => premiumBenefits(this.DataStorage().requestBooking?.Date));
  protected readonly isLoading = signal(false);

  protected handleBackButton(): void {
    this.#sheet.close();
  }

  protected crestlineUpgrade(): void {
    this.isLoading.set(true);
    this.#sheet.close('confirm', {});
  }
}
