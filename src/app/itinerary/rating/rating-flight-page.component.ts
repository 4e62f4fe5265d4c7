import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { PageStateService } from '../../core/page-state/page-state.service';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { tripLists } from '../../travel/bookings/trip-lists';
import { RatingFormComponent } from './rating-form.component';
import { RATING_HANDOVER } from './trip-rating';
import { TripRatingFlow } from './trip-rating-flow';

/** The rating form as a page of its own, which also wants a remark. */
@Component({
  selector: 'rating-flight',
  imports: [IonContent, PageHeaderComponent, RatingFormComponent],
  template: `
    <app-page-header pageTitle="Rate Us" leave="close" (back)="handleBackButton()" />
    <ion-content>
      <app-rating-form requireRemark [flight]="schedule" (sent)="leaveWithThanks()" />
    </ion-content>
  `,
})
export class RatingFlightPageComponent {
  readonly #navigation = inject(NavController);
  /** The root instance, whose thanks can be shown over the page that follows this one. */
  readonly #flow = inject(TripRatingFlow);

  protected readonly schedule = inject(PageStateService).read(RATING_HANDOVER)!.schedule;

  protected handleBackButton(): Promise<boolean> {
    return this.#navigation.navigateBack(tripLists.member.past, { replaceUrl: true });
  }

  protected async leaveWithThanks(): Promise<void> {
    await this.handleBackButton();
    this.#flow.thank();
  }
}
