/*
 * Lets a passenger pick a seat on a segment and publishes the result. The hand-over names both,
 * and the session built from them is shared by the heading, the seat chooser and the button.
 * Choosing and assigning are separate steps: the chooser is given a question to ask, and only the
 * button's handler assigns, publishes and then returns to the passengers.
 */
import { Component, DestroyRef, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { Overlays } from '../../../core/overlays/overlays.service';
import { injectSheets } from '../../../core/overlays/sheets';
import { PageStateService } from '../../../core/page-state/page-state.service';
import type { SeatMapSeat } from '../../../seats/map/seat-rows';
import { SeatChooserComponent } from '../../../seats/selection/seat-chooser.component';
import { SeatSegmentSession } from '../../../seats/session/seat-segment-session';
import { SelectSeatComponent } from '../../../seats/sheets/select-seat.component';
import { ViewSeatComponent } from '../../../seats/sheets/view-seat.component';
import { PageHeaderComponent } from '../../../shared/header/page-header.component';
import { trail } from '../../../shared/header/trails';
import { fullName } from '../../../shared/passenger-name';
import { StepOfferComponent } from '../frame/steps/step-offer.component';
import { SEAT_CHOICE } from '../seats/steps/seat-handovers';
import { injectManagePages } from './manage-pages';
import { pageSeatPolicy } from './page-seat-policy';

/** One seat for one passenger: tapped, confirmed in a sheet, and assigned with the button. */
@Component({
  selector: 'app-seat-designator',
  imports: [IonButton, IonContent, IonFooter, PageHeaderComponent, SeatChooserComponent, StepOfferComponent],
  template: `
    <app-page-header pageTitle="page.seat.title" [trail]="trail" (back)="pages.back()" />
    <ion-content>
      <div class="page wide">
        <app-step-offer
          translate="no"
          picture="/pictures/seat.svg"
          [heading]="name"
          (info)="showInformation()"
        >
          {{ session.seatConfirm() }}
        </app-step-offer>
      </div>
      <app-seat-chooser [session]="session" [confirms]="confirms" />
    </ion-content>
    <ion-footer>
      <div class="foot"><ion-button expand="block" (click)="saveSeat()">Confirm</ion-button></div>
    </ion-footer>
  `,
  styles: '.page { padding-bottom: var(--s3) }',
})
export class SeatDesignatorComponent {
  readonly #pageState = inject(PageStateService);
  readonly #overlays = inject(Overlays);
  readonly #life = inject(DestroyRef);
  readonly #sheets = injectSheets();
  /**
   * Must stay above the fields that derive from it, since class fields are initialised in order.
   * The assertion relies on the route's guard for the same hand-over.
   */
  readonly #handover = this.#pageState.read(SEAT_CHOICE)!;

  protected readonly pages = injectManagePages();
  protected readonly trail = trail('managing', 'Extra');
  protected readonly name = fullName(this.#handover.selectedPax);
  protected readonly session = new SeatSegmentSession(this.#handover.selectedSegment, pageSeatPolicy);

  /**
   * An arrow function keeps its `this` when the template passes it on to the chooser.
   */
  protected readonly confirms = async (seat: SeatMapSeat): Promise<boolean> => {
    // A tap beside the sheet doesn't close it, so the question needs an explicit answer.
    const options = { cssClass: 'fitted', backdropDismiss: false };
    // A missing answer, such as undefined, becomes false and counts as a no.
    return !!(await this.#sheets.ask(SelectSeatComponent, { seat, isPlain: true }, options));
  };

  constructor() {
    this.session.select(this.#handover.selectedPax.passenggerNumber);
    // Not awaited, since a constructor can't wait: the page renders while the seats are still
    // loading.
    void this.session.load();
  }

  protected async showInformation(): Promise<void> {
    await this.#sheets.open(ViewSeatComponent, { planeType: this.session.segment.planeType });
  }

  protected async saveSeat(): Promise<void> {
    // Without a chosen seat there is nothing to assign, so the handler ends with a message and the
    // page stays open.
    if (!this.session.seatConfirm())
      return this.#overlays.inform('Mohon pilih seat', { header: 'pilih seat' });
    // No result and an empty `assigned` list both leave `data` undefined. Then nothing is
    // published and the page stays open for another try.
    const [data] = (await this.session.assign())?.assigned ?? [];
    if (!data) return;
    // Published even if the page was left while the request ran, because the seat is assigned by
    // then.
    this.#pageState.publishUpdate({ status: 'seat', data });
    // Without this check, a late answer would pull the traveller from wherever they went in the
    // meantime to the passenger page.
    if (!this.#life.destroyed) this.pages.returnTo('seat/seatpassenger');
  }
}
