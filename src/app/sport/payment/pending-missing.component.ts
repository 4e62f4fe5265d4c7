/*
 * Picks one of three views from the state of the store: a skeleton, a failure with a retry, or a
 * note that nothing is due. Loading is asked about first, so a retry after a failure brings the
 * skeleton back. The last view also appears when the time to pay runs out, as the store then drops
 * its membership.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { SportPaths } from '../../core/constants/sport-paths';
import { injectLeave } from '../../core/routing/leave';
import { EmptyStateComponent } from '../../shared/empty/empty-state.component';
import { LoadFailedComponent } from '../../shared/empty/load-failed.component';
import { SkeletonComponent } from '../../shared/loader/skeleton.component';
import { PendingMembershipStore } from './pending-membership.store';

/** Takes the place of an unpaid membership while it is loading, after a failure, or if there is none. */
@Component({
  selector: 'app-pending-missing',
  imports: [EmptyStateComponent, IonButton, LoadFailedComponent, SkeletonComponent, TranslatePipe],
  template: `
    @if (store.isLoading()) {
      <app-skeleton kind="ONE_LIST" />
    } @else if (store.hasFailed()) {
      <app-load-failed (retry)="store.reload()" />
    } @else {
      <app-empty-state
        class="card"
        [heading]="'sport.nothing_to_pay' | translate"
        [message]="'sport.nothing_to_pay.advice' | translate"
      >
        <ion-button fill="outline" (click)="goToHomePage()">ValeSport</ion-button>
      </app-empty-state>
    }
  `,
})
export class PendingMissingComponent {
  /**
   * Provided by the page around it, not here: both share one store, so a retry here also fills the
   * page.
   */
  protected readonly store = inject(PendingMembershipStore);
  protected readonly goToHomePage = injectLeave(`/${SportPaths.VALESPORT_PATH}`);
}
