/*
 * Connects the template to two stores: the search form's, which comes from the host, and a
 * referral store of its own. Switching miles goes straight into the search; a referral goes
 * through its checks first.
 */
import { Component, inject } from '@angular/core';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { TranslatePipe } from '@ngx-translate/core';
import informationCircleOutline from 'ionicons/svg/information-circle-outline.svg' with { loader: 'text' };
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { ReferralStore } from './referral.store';
import { SearchFormStore } from './search-form.store';

/** What a member can add to a search: paying with miles, and who recommended the airline. */
@Component({
  selector: 'app-member-options',
  imports: [IconComponent, IonToggle, TranslatePipe],
  providers: [ReferralStore],
  templateUrl: './member-options.component.html',
  styleUrl: './member-options.component.css',
})
export class MemberOptionsComponent {
  protected readonly form = inject(SearchFormStore);
  /**
   * Provided by this component, so it ends with it, and a lookup still running then is dropped.
   */
  protected readonly referral = inject(ReferralStore);

  constructor() {
    addIcons({ informationCircleOutline });
  }

  protected onToggleTrailMiles(UseTrailMiles: boolean): void {
    this.form.change({ UseTrailMiles });
  }
}
