/*
 * Shows the page for spending miles on awards and starts the membership check as soon as it is
 * built. The work and its state are in the store, which this component provides itself, so each
 * opened page begins with a new one.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { MilesPipe } from '../../core/money/miles.pipe';
import { LoadFailedComponent } from '../../shared/empty/load-failed.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { LoaderComponent } from '../../shared/loader/loader.component';
import { PictureComponent } from '../../shared/picture.component';
import { injectBackToMiles } from '../back-to-miles';
import { AwardsStore } from './awards.store';

/** Awards that the member can have for miles. */
@Component({
  selector: 'trail-miles-redeem',
  imports: [
    MilesPipe,
    IonContent,
    LoaderComponent,
    LoadFailedComponent,
    PageHeaderComponent,
    PictureComponent,
    TranslatePipe,
  ],
  templateUrl: './trail-miles-redeem.component.html',
  styleUrl: './trail-miles-redeem.component.css',
  providers: [AwardsStore],
})
export class TrailMilesRedeemComponent {
  protected readonly store = inject(AwardsStore);
  protected readonly back = injectBackToMiles();

  constructor() {
    // A constructor can't wait for a promise. The progress and a failure are read from the store's
    // isLoading and hasFailed instead.
    void this.store.checkMembership();
  }
}
