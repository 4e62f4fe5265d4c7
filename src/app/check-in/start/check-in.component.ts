/*
 * Presents the start of a check-in and tells the store when to load and when to stop. Entering the
 * page and the return of a payer both lead to populateData, which loads the booking and clears the
 * acceptances. Leaving ends the visit. The fixed lists of notices and conditions are prepared here
 * for the template.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import caretForward from 'ionicons/svg/caret-forward.svg' with { loader: 'text' };
import { EmptyScreenComponent } from '../../shared/empty/empty-screen.component';
import { LoadFailedComponent } from '../../shared/empty/load-failed.component';
import { RefusedDirective } from '../../shared/forms/refused.directive';
import { TickBoxComponent } from '../../shared/forms/tick-box.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { trail } from '../../shared/header/trails';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { LoaderComponent } from '../../shared/loader/loader.component';
import { PictureComponent } from '../../shared/picture.component';
import { whenPayerReturns } from '../../travel/bookings/payer-is-back';
import { EmptyScreenWays } from '../../travel/empty-screen-ways';
import type { NoticeName } from '../notices/notice-paths';
import { WaitingComponent } from '../../shared/loader/waiting.component';
import { CheckInStore } from './check-in.store';

/** The notices that each checkbox accepts. */
const acceptances: { notice: NoticeName; text: string }[][] = [
  [
    { notice: 'security', text: 'page.checkin.tnc.securityinfo' },
    { notice: 'terms', text: 'page.checkin.tnc.termsandconditions' },
  ],
  [{ notice: 'dangerousGoods', text: 'page.checkin.tnc.dangerousgoods' }],
];

/** The first page of a booking's check-in. Tells why it isn't possible here, or asks to accept its terms. */
@Component({
  selector: 'app-check-in',
  imports: [
    EmptyScreenComponent,
    IconComponent,
    IonButton,
    IonContent,
    LoaderComponent,
    LoadFailedComponent,
    PageHeaderComponent,
    PictureComponent,
    RefusedDirective,
    TickBoxComponent,
    TranslatePipe,
    WaitingComponent,
  ],
  templateUrl: './check-in.component.html',
  styleUrl: './check-in.component.css',
  providers: [CheckInStore],
})
export class CheckInComponent {
  protected readonly store = inject(CheckInStore);
  protected readonly ways = inject(EmptyScreenWays);
  protected readonly trail = trail('checkIn', 'Finalize');
  /**
   * The two groups match the two values in the store's `checkboxstatus`. A third group would need
   * a third value there, because checkedStatus changes only places that exist.
   */
  protected readonly acceptances = acceptances;
  /**
   * Gives the text keys from `page.checkin.finalize.option1` to `page.checkin.finalize.option5`.
   */
  protected readonly conditions = [1, 2, 3, 4, 5].map((number) => `page.checkin.finalize.option${number}`);

  constructor() {
    addIcons({ caretForward });
    // A page that stays on screen gets no ionViewWillEnter, so this is a second occasion to load
    // the booking.
    whenPayerReturns(() => this.store.populateData());
  }

  ionViewWillEnter(): void {
    this.store.populateData();
  }

  /**
   * Ionic may keep the page after it is left, so its destruction can't be relied on to stop the
   * request. Without this call, a late answer could still navigate, away from whatever page is
   * open by then.
   */
  ionViewWillLeave(): void {
    this.store.leave();
  }
}
