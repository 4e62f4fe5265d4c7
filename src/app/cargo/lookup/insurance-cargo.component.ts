/*
 * Looks up a shipment by its number and, if the airline knows it, hands it to the page where an
 * insurance is chosen. The form emits the number, a loader takes the form's place while the
 * request runs, and the outcome is either a navigation or a toast. The request belongs to a visit,
 * which ends when the traveller leaves the page.
 */
import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { Logger } from '../../core/log/logger';
import { failureToast, Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { injectLeaveToSearch } from '../../core/session/own-search';
import { Visit } from '../../core/visit';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { WaitingComponent } from '../../shared/loader/waiting.component';
import { PictureComponent } from '../../shared/picture.component';
import { CargoService } from '../cargo.service';
import { CARGO_RESULT } from '../handovers';
import { CheckInsuranceComponent } from './check-insurance.component';

const log = new Logger('InsuranceCargoComponent');

/** Where a shipper finds the cargo to insure. */
@Component({
  selector: 'app-insurance-cargo',
  imports: [CheckInsuranceComponent, IonContent, PageHeaderComponent, PictureComponent, WaitingComponent],
  template: `
    <app-page-header pageTitle="page.cargo.insurance.label.title" leave="close" (back)="leave()" />
    <ion-content>
      <div class="page">
        @if (isLoading()) {
          <app-waiting />
        } @else {
          <app-check-insurance (checkButton)="handleCheckCargo($event)" />
          <app-picture path="/pictures/cargo-plane.svg" alt="" [width]="640" [height]="400" cover eager />
        }
      </div>
    </ion-content>
  `,
  styles: `
    app-picture {
      overflow: hidden;
      max-height: 40vh;
      border-radius: var(--r-card);
    }
  `,
})
export class InsuranceCargoComponent {
  readonly #cargoService = inject(CargoService);
  readonly #navigation = inject(NavController);
  readonly #overlays = inject(Overlays);
  readonly #pageState = inject(PageStateService);
  readonly #visit = new Visit();

  protected readonly leave = injectLeaveToSearch();
  protected readonly isLoading = signal(false);

  /**
   * Ionic may keep a page alive after leaving it, so destruction would be too late to end the
   * visit.
   */
  ionViewWillLeave(): void {
    this.#visit.end();
  }

  protected async handleCheckCargo(number: { awbno: string }): Promise<void> {
    const visit = this.#visit.begin();
    this.isLoading.set(true);
    try {
      const resultCargo = await visit.ask(this.#cargoService.getCargoInfo(number));
      // An unknown number comes as a successful answer with status code 0, not as an error. It is
      // refused before the page state is touched, so what was stored earlier remains.
      if (resultCargo.statusCode === 0) return this.#refuse('page.cargo.insurance.error.checksmu');
      // Must precede the navigation, since the guard of the detail route requires this hand-over.
      this.#pageState.replace(CARGO_RESULT, { resultCargo });
      await this.#navigation.navigateForward('/cargo/insurance-cargo/detail');
    } catch (failure) {
      // A failure after the traveller has left is dropped, so no toast appears over another page.
      if (visit.isOver) return;
      log.error(failure);
      this.#refuse('page.cargo.insurance.error.tryagainlater');
    } finally {
      // Runs after the early returns too. On success the loader stays until the navigation has
      // settled; after a refusal the form is created anew, with an empty field.
      this.isLoading.set(false);
    }
  }

  /**
   * The duration comes after the spread, so it overrides one that failureToast may bring.
   */
  #refuse(why: string): void {
    void this.#overlays.toast(why, { ...failureToast, duration: 5000 });
  }
}
