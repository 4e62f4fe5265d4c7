/*
 * Prepares the payment that extends a membership. Pressing the button fetches a session, joins its
 * id to the membership given by the opener, and closes the sheet with the resulting hand-over; the
 * opener takes it from there. One guard runs the whole attempt and also drives the button's
 * spinner. The text field affects nothing but its own tick.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonInput } from '@ionic/angular/ion-input';
import checkmarkCircle from 'ionicons/svg/checkmark-circle.svg' with { loader: 'text' };
import type { ExtendMembershipRequest, SportProgramme } from 'contract/sport';
import { BookingService } from '../../api/booking.service';
import { isValidEmail } from '../../core/dates/form-values';
import { injectFailureReport } from '../../core/http/failure-report';
import { OneAtATime } from '../../core/one-at-a-time';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { Visit } from '../../core/visit';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { newMembershipPayment } from '../../travel/payment/membership-handover';
import { SheetHeadComponent } from '../sheet-head.component';

/** Extends a membership by one term. Closes with "confirm" and the hand-over to its payment. */
@Component({
  selector: 'app-valesport-renew',
  imports: [IconComponent, IonButton, IonContent, IonFooter, IonInput, SheetHeadComponent],
  template: `
    <app-sheet-head heading="Extend Membership" />
    <ion-content lang="en">
      <div class="page">
        <p class="muted">
          Please input your registered email address or phone number that has been registered on Navira
          Skyvale
        </p>
        <ion-input
          fill="outline"
          label-placement="stacked"
          label="Email Address or Phone Number"
          placeholder="Enter your email address or phone number"
          autocomplete="email"
          [value]="address()"
          (ionInput)="address.set($event.detail.value ?? '')"
        >
          @if (isEmail()) {
            <app-icon slot="end" name="checkmark-circle" />
          }
        </ion-input>
      </div>
    </ion-content>
    <ion-footer>
      <div class="foot">
        <ion-button expand="block" [disabled]="isLoading()" (click)="extend()">
          @if (isLoading()) {
            <span class="spinner" role="progressbar" aria-label="Extend membership"></span>
          } @else {
            Extend membership
          }
        </ion-button>
      </div>
    </ion-footer>
  `,
  styles: `
    ion-input app-icon {
      color: var(--green-act);
    }
  `,
})
export class ValeSportRenewMembership {
  readonly #sessions = inject(BookingService);
  readonly #report = injectFailureReport();
  readonly #visit = new Visit();
  readonly #once = new OneAtATime();

  protected readonly sheet = inject(OpenSheet);

  /**
   * Only `renewal_price` is read from it, so the hand-over carries the price of renewing and not
   * the programme's `price`.
   */
  readonly valeSportData = input.required<SportProgramme>();
  readonly email = input('');
  /**
   * Lacks the signature because that exists only once `extend` has fetched a session.
   */
  readonly membership = input.required<Omit<ExtendMembershipRequest, 'signature'>>();

  /** Never sent: the membership is known without it. */
  protected readonly address = linkedSignal(this.email);
  /**
   * Decides on the tick alone. A phone number gets none, yet the button stays enabled.
   */
  protected readonly isEmail = computed(() => isValidEmail(this.address()));
  protected readonly isLoading = this.#once.isRunning;

  constructor() {
    addIcons({ checkmarkCircle });
  }

  protected async extend(): Promise<void> {
    await this.#once.run(async () => {
      // Begun before the request, so that a failure arriving later can be told apart by whether
      // this visit is over.
      const visit = this.#visit.begin();
      try {
        // Fetched on each press, so a second try after a failure gets its own session id as
        // signature.
        const { sessionId: signature } = await visit.ask(this.#sessions.getSessionBooking());
        // By its type the membership has no `signature`, so spreading it last doesn't replace the
        // one just fetched.
        const extendMembershipParam = { signature, ...this.membership() };
        const { renewal_price } = this.valeSportData();
        // Reached only when the session request succeeds. Otherwise the sheet stays open and the
        // member can press again.
        this.sheet.close('confirm', newMembershipPayment(renewal_price, { extendMembershipParam }));
      } catch (failure) {
        // A failure after the visit is over is dropped, as its report would appear over something
        // else. Catching it here also lets the guarded run end normally.
        if (!visit.isOver) this.#report(failure);
      }
    });
  }
}
