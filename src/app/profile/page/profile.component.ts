/*
 * Shows the member's profile from a store that the component provides itself, so the data lives
 * and ends with this page. Loading starts on construction, and the store is asked to refresh when
 * the traveller comes back.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { injectLeave } from '../../core/routing/leave';
import { RoutePaths } from '../../core/constants/route-paths';
import { dateTostring } from '../../core/dates/calendar';
import { LoadFailedComponent } from '../../shared/empty/load-failed.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { refreshOnReturn } from '../../travel/bookings/payer-is-back';
import { ProfileStore } from './profile.store';

/** What the airline knows of the member. A part of it can be changed, each group on a sheet. */
@Component({
  selector: 'app-profile',
  imports: [IonContent, LoadFailedComponent, PageHeaderComponent, TranslatePipe],
  templateUrl: './profile.component.html',
  styleUrl: './profile.component.css',
  providers: [ProfileStore],
})
export class ProfileComponent {
  protected readonly store = inject(ProfileStore);

  /**
   * Undefined until the store has a profile; an empty date stays unformatted.
   */
  protected readonly memberDOB = computed(() => {
    const dob = this.store.profile()?.Dob;
    return dob && dateTostring(dob);
  });
  protected readonly back = injectLeave(RoutePaths.ACCOUNT_PATH);

  /**
   * Ionic calls this by its name before the page is shown, also when a kept page reappears and the
   * constructor doesn't run again.
   */
  readonly ionViewWillEnter = refreshOnReturn(() => this.store.refresh());

  constructor() {
    void this.store.load();
  }
}
