/*
 * Puts a title, an offer with a starting price and an information button around whatever content a
 * step projects into it. The word before the price is shown as it comes, so the caller has to
 * translate it. Going back is passed on to the step, which decides where that leads.
 */
import { Component, input, output } from '@angular/core';
import { injectSheets } from '../../../../core/overlays/sheets';
import { StepOfferComponent } from '../../frame/steps/step-offer.component';
import { StepPageComponent } from '../../frame/steps/step-page.component';

/** The common frame of the steps on which a segment or a passenger is chosen. */
@Component({
  selector: 'app-seat-step-page',
  imports: [StepOfferComponent, StepPageComponent],
  template: `
    <app-step-page [pageTitle]="pageTitle()" (back)="back.emit()">
      <app-step-offer heading="page.seat.label.pick" picture="/pictures/seat.svg" (info)="showInformation()">
        {{ from() }} idr 50.000
      </app-step-offer>
      <ng-content />
    </app-step-page>
  `,
  host: { class: 'screen' },
})
export class SeatStepPageComponent {
  readonly #sheets = injectSheets();

  /**
   * A translation key by its form, which a step can replace.
   */
  readonly pageTitle = input('page.seat.title');
  /** The word before the price. */
  readonly from = input('from');
  readonly back = output();

  protected async showInformation(): Promise<void> {
    // The sheet is imported on demand, so its code is not loaded until someone asks for the
    // information.
    await this.#sheets.open(
      import('../../../../seats/sheets/info-seat.component').then((file) => file.InfoSeatComponent),
      {},
      { cssClass: 'fitted' },
    );
  }
}
