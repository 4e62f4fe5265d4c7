/*
 * Loads one shipment by the id in the page's address and shows its insurance, a waiting sign or an
 * offer to try again. Entering the page starts a load, and leaving it ends the visit under which
 * that load runs. Two signals carry the result to the template: while loading is on, only the
 * waiting sign shows, and afterwards an undefined shipment counts as a failure.
 */
import { Component, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import type { CargoDataResponse } from 'contract/cargo';
import caretForward from 'ionicons/svg/caret-forward.svg' with { loader: 'text' };
import { injectLeave } from '../../core/routing/leave';
import { Logger } from '../../core/log/logger';
import { Visit } from '../../core/visit';
import { LoadFailedComponent } from '../../shared/empty/load-failed.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { WaitingComponent } from '../../shared/loader/waiting.component';
import { CargoService } from '../cargo.service';
import { DetailCargoInsuranceComponent } from '../insurance/detail-cargo-insurance.component';

const log = new Logger('PaymentCargoCompleteComponent');

/** The page to which the gateway returns after a payment. Reads the shipment and its insurance again. */
@Component({
  selector: 'app-payment-cargo-complete',
  imports: [
    DetailCargoInsuranceComponent,
    IconComponent,
    IonButton,
    IonContent,
    IonFooter,
    LoadFailedComponent,
    PageHeaderComponent,
    WaitingComponent,
  ],
  template: `
    <app-page-header pageTitle="page.cargo.insurance.label.detail" leave="none" />
    <ion-content>
      <div class="page" tabindex="0">
        @if (isLoading()) {
          <app-waiting />
        } @else if (dataCargo(); as cargo) {
          <app-detail-cargo-insurance [DataCargo]="cargo" />
        } @else {
          <app-load-failed (retry)="load()" />
        }
      </div>
    </ion-content>
    @if (!isLoading()) {
      <ion-footer>
        <div class="foot">
          <ion-button expand="block" lang="en" (click)="done()">
            Done <app-icon slot="end" name="caret-forward" />
          </ion-button>
        </div>
      </ion-footer>
    }
  `,
})
export class PaymentCargoCompleteComponent {
  readonly #cargoService = inject(CargoService);
  readonly #route = inject(ActivatedRoute);
  readonly #visit = new Visit();

  protected readonly isLoading = signal(true);
  protected readonly dataCargo = signal<CargoDataResponse | undefined>(undefined);
  protected readonly done = injectLeave('/cargo');

  constructor() {
    addIcons({ caretForward });
  }

  /**
   * Ionic can keep a page alive and show it again without a new constructor call, so the load
   * hangs on this hook.
   */
  ionViewWillEnter(): void {
    void this.load();
  }

  ionViewWillLeave(): void {
    this.#visit.end();
  }

  protected async load(): Promise<void> {
    // PaymentGateway puts this id into the return address without hyphens: 3f2a-9c-71 arrives as
    // 3f2a9c71.
    const id = this.#route.snapshot.queryParams['id'] as string;
    const visit = this.#visit.begin();
    this.isLoading.set(true);
    // Without this, a failed second load would show the earlier shipment instead of the offer to
    // retry.
    this.dataCargo.set(undefined);
    try {
      this.dataCargo.set(await visit.ask(this.#cargoService.getItinCargo({ id })));
    } catch (failure) {
      if (!visit.isOver) log.error(failure);
    } finally {
      // A load whose visit is over leaves the flag alone, because a later entry may have set it
      // for its own load.
      if (!visit.isOver) this.isLoading.set(false);
    }
  }
}
