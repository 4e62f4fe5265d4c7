import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SkeletonComponent } from '../../shared/loader/skeleton.component';

/** The placeholder for a list of trips that is loading. */
@Component({
  selector: 'app-trips-loading',
  imports: [SkeletonComponent, TranslatePipe],
  template: `
    <span class="for-readers">{{ 'search.running' | translate }}</span>
    <app-skeleton kind="ONE_LIST" /><app-skeleton kind="ONE_LIST" /><app-skeleton kind="ONE_LIST" />
  `,
  host: { class: 'grid', role: 'status' },
})
export class TripsLoadingComponent {}
