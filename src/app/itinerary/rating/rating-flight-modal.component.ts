/*
 * Switches between the three steps of a rating inside one sheet component. `TypeModal` picks the
 * step, and `JourneyHistory` carries the trip or the flight that it works on. No step leads to the
 * next by itself: each closes the sheet with a role, and the first also passes on the chosen
 * flight, so whoever opened the sheet decides what follows.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import checkmarkOutline from 'ionicons/svg/checkmark-outline.svg' with { loader: 'text' };
import closeOutline from 'ionicons/svg/close-outline.svg' with { loader: 'text' };
import { OpenSheet } from '../../core/overlays/open-sheet';
import { EmptyStateComponent } from '../../shared/empty/empty-state.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { FlightChoiceComponent } from './flight-choice.component';
import { RatingFormComponent } from './rating-form.component';
import type { RatedSegment, RatedTrip } from './trip-rating';

/**
 * In order: choosing a flight, filling in the form, thanks. A new step also needs its own case in
 * the template, which has no default.
 */
export type RatingStep = 'RATING_FLIGHT' | 'RATING_FLIGHT_MENU' | 'SUCCESS';

/** The three sheets of a rating: which flight, how it was, thanks. `TripRatingFlow` opens them in turn. */
@Component({
  selector: 'rating-flight-modal',
  imports: [
    EmptyStateComponent,
    FlightChoiceComponent,
    IconComponent,
    IonContent,
    PageHeaderComponent,
    RatingFormComponent,
    TranslatePipe,
  ],
  template: `
    @switch (TypeModal()) {
      @case ('RATING_FLIGHT') {
        <app-page-header pageTitle="Choose Your Trip" leave="close" (back)="sheet.close('CLOSE')" />
        <app-flight-choice class="page" [trip]="trip()" (forward)="sheet.close('FORWARD', $event)" />
      }
      @case ('RATING_FLIGHT_MENU') {
        <app-page-header pageTitle="Rate Your Trip" leave="close" (back)="sheet.close('CLOSE_RATING')" />
        <ion-content>
          <app-rating-form [flight]="flight()" (sent)="sheet.close('SUCCESS')" />
        </ion-content>
      }
      @case ('SUCCESS') {
        <button
          type="button"
          class="corner"
          [attr.aria-label]="'button.close' | translate"
          (click)="sheet.close('cancel')"
        >
          <app-icon name="close-outline" />
        </button>
        <app-empty-state
          lang="en"
          icon="checkmark-outline"
          heading="Thank You"
          message="Your feedback was successfully submitted"
        />
      }
    }
  `,
  styles: `
    app-flight-choice {
      width: 100%;
      padding-bottom: calc(var(--s4) + var(--ion-safe-area-bottom, 0px));
    }
    app-empty-state {
      padding-block: var(--s8);
      background: var(--surface);
    }
  `,
})
export class RatingFlight {
  /**
   * The roles given to `close` tell the opener how a sheet ended. Leaving the choice gives "CLOSE"
   * and leaving the form "CLOSE_RATING", while "FORWARD" and "SUCCESS" mean that the step was
   * completed.
   */
  protected readonly sheet = inject(OpenSheet);

  /**
   * Fixed by the opener: nothing in here changes the step.
   */
  readonly TypeModal = input.required<RatingStep>();
  /** The trip for the first sheet, the chosen flight for the second. */
  readonly JourneyHistory = input<RatedTrip | RatedSegment>();

  /**
   * The cast isn't checked at run time, so the opener has to pair "RATING_FLIGHT" with a trip and
   * "RATING_FLIGHT_MENU" with a flight. Only the case that is shown reads its field, and the last
   * step reads neither.
   */
  protected readonly trip = computed(() => this.JourneyHistory() as RatedTrip);
  protected readonly flight = computed(() => this.JourneyHistory() as RatedSegment);

  constructor() {
    // The template names the icons in kebab case, such as "close-outline" for `closeOutline`. Both
    // belong to the last step.
    addIcons({ checkmarkOutline, closeOutline });
  }
}
