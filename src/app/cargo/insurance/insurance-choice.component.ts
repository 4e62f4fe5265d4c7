/*
 * Shows the shipment that the look-up left in the page state and, unless its insurance is paid,
 * loads the packages for it. Paying saves the chosen package with the airline, stores the answer
 * as the hand-over for the payment page and then goes there. Loading and saving each begin a visit
 * on the same object, and a failure is ignored once its visit is over.
 */
import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import type { CargoInsurancePackage, CargoPackages } from 'contract/cargo';
import { injectFailureReport } from '../../core/http/failure-report';
import { Logger } from '../../core/log/logger';
import { OneAtATime } from '../../core/one-at-a-time';
import { PageStateService } from '../../core/page-state/page-state.service';
import { injectWayBack } from '../../core/routing/way-back';
import { endForwardOnChange } from '../../core/routing/way-forward';
import { Visit } from '../../core/visit';
import { LoadFailedComponent } from '../../shared/empty/load-failed.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { PriceComponent } from '../../shared/price.component';
import { CargoService } from '../cargo.service';
import { CARGO_RESULT, SAVED_INSURANCE } from '../handovers';
import { BuyInsuranceComponent } from './buy-insurance.component';
import { DetailCargoInsuranceComponent } from './detail-cargo-insurance.component';

const log = new Logger('InsuranceChoiceComponent');

/** Lets the shipper choose an insurance package, or shows a shipment that is already insured. */
@Component({
  selector: 'app-insurance-choice',
  imports: [
    BuyInsuranceComponent,
    DetailCargoInsuranceComponent,
    IonButton,
    IonContent,
    IonFooter,
    LoadFailedComponent,
    PageHeaderComponent,
    PriceComponent,
    TranslatePipe,
  ],
  templateUrl: './insurance-choice.component.html',
})
export class InsuranceChoiceComponent {
  readonly #cargoService = inject(CargoService);
  readonly #navigation = inject(NavController);
  readonly #pageState = inject(PageStateService);
  readonly #report = injectFailureReport({
    silent: [401],
    // The airline's own message wins; the general text is used only if there is none.
    text: ({ statusMessage }) => statusMessage ?? 'page.cargo.insurance.error.tryagainlater',
  });
  readonly #visit = new Visit();

  /**
   * Read once, when the page is created. The assertion relies on the route's guard, which requires
   * this hand-over. The fields below derive from it, so it must stay above them.
   */
  protected readonly cargo = this.#pageState.read(CARGO_RESULT)!.resultCargo;
  /**
   * The pattern is anchored and ignores case: "Paid" and "PAID" count, "Unpaid" doesn't. Without
   * insurance data the empty text fails the test, so the packages are offered.
   */
  protected readonly isInsured = /^paid$/i.test(this.cargo.data.insuranceData?.paymentStatus ?? '');
  protected readonly packages = signal<CargoPackages | undefined>(undefined);
  protected readonly hasFailed = signal(false);
  protected readonly chosen = signal<CargoInsurancePackage | undefined>(undefined);
  protected readonly saving = new OneAtATime();
  protected readonly back = injectWayBack('/cargo/insurance-cargo');

  readonly #awbNo = this.cargo.data.cargoGetSMKData.awbNo;

  /**
   * An insured shipment needs no prices, so none are asked for.
   */
  constructor() {
    if (!this.isInsured) void this.load();
    endForwardOnChange(() => [this.chosen()]);
  }

  /**
   * Runs at the start and can run again after a failure. The failure flag is cleared first, so
   * that an old error doesn't stay beside a new attempt.
   */
  protected async load(): Promise<void> {
    const visit = this.#visit.begin();
    this.hasFailed.set(false);
    try {
      this.packages.set(await visit.ask(this.#cargoService.getCargoInsurancePrice({ awbNo: this.#awbNo })));
    } catch (failure) {
      if (visit.isOver) return;
      log.error(failure);
      this.hasFailed.set(true);
    }
  }

  /**
   * Only the package's name is sent along with the shipment's number, not its price.
   */
  protected async pay({ name: packageName }: CargoInsurancePackage): Promise<void> {
    await this.saving.run(async () => {
      const visit = this.#visit.begin();
      try {
        const choice = this.#cargoService.saveSelectedInsurance({ awbNo: this.#awbNo, packageName });
        const savedInsurance = await visit.ask(choice);
        // Stored before the navigation, because the guard of the payment route looks for it.
        this.#pageState.merge(SAVED_INSURANCE, { savedInsurance });
        // Awaited, so the run counts as busy until the navigation has settled, not just until the
        // answer is in.
        await this.#navigation.navigateForward('/cargo/payment');
      } catch (failure) {
        // Nothing is reported for a visit that is over.
        if (!visit.isOver) this.#report(failure);
      }
    });
  }
}
