/*
 * Supplies an external template with the page kinds and skeleton names to loop over when it shows
 * empty and loading states.
 */
import { Component } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { PageTypeEnum } from '../../core/constants/enums';
import { EmptyScreenComponent } from '../empty/empty-screen.component';
import { EmptyStateComponent } from '../empty/empty-state.component';
import { LoaderComponent } from '../loader/loader.component';

@Component({
  selector: 'app-states-samples',
  imports: [EmptyScreenComponent, EmptyStateComponent, IonButton, LoaderComponent],
  templateUrl: './states.samples.html',
})
export class StatesSamples {
  /**
   * Read from the enum itself, so that a new member appears here without a change.
   */
  protected readonly kinds = Object.entries(PageTypeEnum);
  protected readonly skeletons = [
    'SCHEDULE_PAGE',
    'ONE_LIST',
    'VALESPORT_HOME',
    'REDEEM_LIST',
    'ON_PROCESS',
    'PROCESS_COMPLETE',
  ] as const;
}
