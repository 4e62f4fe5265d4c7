/*
 * Shows the page on which rapid tests are managed for a booking, drawn from the state of a store
 * that the page provides for itself. The constructor starts the first load, and the template
 * follows the state from there: a skeleton, a retry, the choice of passengers or an empty screen.
 * The footer appears once loading is over, and can save only in the state "offered". Header and
 * footer both close through the store.
 */
import { Component, inject } from '@angular/core';
import { IonFooter } from '@ionic/angular/ion-footer';
import { StepPageComponent } from '../addons/flows/frame/steps/step-page.component';
import { MmbRapidTestComponent } from '../addons/flows/rapid/mmb-rapid-test.component';
import { RapidButtonsComponent } from '../addons/flows/rapid/rapid-buttons.component';
import { PageTypeEnum } from '../core/constants/enums';
import { EmptyScreenComponent } from '../shared/empty/empty-screen.component';
import { LoadFailedComponent } from '../shared/empty/load-failed.component';
import { trail } from '../shared/header/trails';
import { SkeletonComponent } from '../shared/loader/skeleton.component';
import { refreshOnReturn } from '../travel/bookings/payer-is-back';
import { ManageRapidStore } from './manage-rapid.store';

/** Lets the traveller choose which passengers of a booking take a rapid test. */
@Component({
  selector: 'app-manage-rapid',
  imports: [
    EmptyScreenComponent,
    IonFooter,
    LoadFailedComponent,
    MmbRapidTestComponent,
    RapidButtonsComponent,
    SkeletonComponent,
    StepPageComponent,
  ],
  providers: [ManageRapidStore],
  template: `
    <app-step-page pageTitle="page.flight.upcoming.action.manage" [trail]="trail" (back)="store.closeRapid()">
      @switch (store.state()) {
        @case ('loading') {
          <app-skeleton kind="ONE_LIST" role="status" aria-busy="true" />
        }
        @case ('failed') {
          <app-load-failed (retry)="store.load()" />
        }
        @case ('offered') {
          <app-mmb-rapid-test />
        }
        @case ('unavailable') {
          <app-comps-empty-screen class="card" isEmpty [type]="nothing" />
        }
      }
      @if (store.state() !== 'loading') {
        <ion-footer>
          <app-rapid-buttons
            [canSave]="store.state() === 'offered'"
            (closed)="store.closeRapid()"
            (saved)="store.saveRapid()"
          />
        </ion-footer>
      }
    </app-step-page>
  `,
  host: { class: 'screen' },
})
export class ManageRapidComponent {
  /**
   * Comes from this component's own `providers`, so each instance of the page has its own store,
   * which is destroyed with it.
   */
  protected readonly store = inject(ManageRapidStore);
  protected readonly trail = trail('booking', 'Extra');
  protected readonly nothing = PageTypeEnum.RAPID_TEST;

  /**
   * Ionic finds this hook by its name, so the field can't be renamed.
   */
  readonly ionViewWillEnter = refreshOnReturn(() => void this.store.load());

  constructor() {
    void this.store.load();
  }

  /**
   * Ionic may keep a page that was left on its stack without destroying it, so the store is told
   * here rather than in `ngOnDestroy`. The constructor doesn't run again for such a page.
   */
  ionViewDidLeave(): void {
    this.store.leave();
  }
}
