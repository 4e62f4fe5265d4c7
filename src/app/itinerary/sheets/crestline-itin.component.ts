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
 * What the premium class includes, as a sheet of class "fitted". It closes with the role "confirm" when the
 * traveller wants the upgrade; price and flights are the upgrade page's business.
 */
@Component({
  selector: 'app-crestline-itin, app-upgrade-crestline-member',
  imports: [IonButton, PictureComponent, SheetHandleComponent, TranslatePipe],
  templateUrl: './crestline-itin.component.html',
  styleUrl: './crestline-itin.component.css',
})
export class CrestlineItinComponent {
  readonly #sheet = inject(OpenSheet);

  /** The booking is wholly in the premium class: there is nothing to upgrade. */
  readonly Crestline = input(false);
  /**
   * The booking. Only at an address of its own does the sheet find it in the page state: what an opener left there
   * would pass for a hand-over to the pages before.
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
