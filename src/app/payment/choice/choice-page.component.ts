/*
 * Draws what the choice pages have in common around the content that each projects into it. It
 * reads the purchase from the `ChoiceStore` and gets from the page only a heading and whether
 * "Next" may lead on. While the store is loading, a loader replaces the content and the footer
 * goes, so "Next" can't be tapped a second time. Going back is left to the store, while "Next" is
 * an event for the page to act on.
 */
import { Component, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import { CurrencyService } from '../../core/money/currency.service';
import { RefusedDirective } from '../../shared/forms/refused.directive';
import { HeaderComponent } from '../../shared/header/header.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { trail } from '../../shared/header/trails';
import { LoaderComponent } from '../../shared/loader/loader.component';
import { amountToPay } from '../steps/engine/amount';
import { HoldItineraryComponent } from '../steps/hold-itinerary.component';
import { ChoiceStore } from './choice.store';

/** The frame of the choice pages: header, what is to pay, the page's own list or form, and "Next". */
@Component({
  selector: 'app-choice-page',
  imports: [
    HeaderComponent,
    HoldItineraryComponent,
    IonButton,
    IonContent,
    IonFooter,
    LoaderComponent,
    PageHeaderComponent,
    RefusedDirective,
    TranslatePipe,
  ],
  template: `
    @if (store.choice.header === 'trail') {
      <app-page-header pageTitle="Manage My Booking" [trail]="trail" (back)="store.handleBackButton()" />
    } @else {
      <app-header
        pageTitle="Manage My Booking"
        isShowPrice
        [isShowFlightCost]="store.otherData.allowSeePrice"
        [isShowIconCaretDown]="!store.handover.isValeSportPayment"
        [totalPrice]="amount * currency.getRateValue"
        (backButtonEmitter)="store.handleBackButton()"
      />
    }

    <ion-content>
      @if (store.isLoading()) {
        <app-comps-loader class="working" isLoading color="primary" />
      } @else {
        <div class="page">
          @if (store.choice.header === 'trail') {
            <h2>{{ 'page.book.label.flight_payment_summary' | translate }}</h2>
          }
          <app-tpl-hold-itinerary
            [order]="store.hotel ? 5 : 4"
            [bookingSum]="store.bookingSum"
            [currencyCode]="currency.shownCurrency"
            [otherData]="store.otherData"
            [dataHotel]="store.hotel"
          />
          @if (heading()) {
            <h2>{{ heading() }}</h2>
          }
          <ng-content />
        </div>
      }
    </ion-content>

    @if (!store.isLoading()) {
      <ion-footer>
        <div class="foot">
          <div [appRefused]="!validation()" (refused)="refused.emit()">
            <ion-button expand="block" (click)="next.emit()">Next</ion-button>
          </div>
        </div>
      </ion-footer>
    }
  `,
  styleUrl: '../payment-view.css',
})
export class ChoicePageComponent {
  /**
   * Comes from the page around this frame, so that page or one above it must provide the store.
   */
  protected readonly store = inject(ChoiceStore);
  protected readonly currency = inject(CurrencyService);

  /** Above the page's own content. */
  readonly heading = input('');
  /** Whether "Next" leads on. */
  readonly validation = input.required<boolean>();
  /**
   * Emitted on the button's click without a look at `validation` here, which is why the card form
   * and the channel choice check their own state again before they act.
   */
  readonly next = output<void>();
  /** "Next" was tapped while it was disabled. */
  readonly refused = output();

  /**
   * The call reaches the imported function, not this field, which is only visible through `this`.
   */
  protected readonly trail = trail('managing', 'Payment');
  /**
   * Worked out once, when the frame is created, so it needs `store` to be initialised above it and
   * doesn't follow later changes to the hand-over. The template multiplies it by the currency's
   * rate, so the field itself must stay unconverted.
   */
  protected readonly amount = amountToPay(this.store.choice.step, this.store.handover);
}
