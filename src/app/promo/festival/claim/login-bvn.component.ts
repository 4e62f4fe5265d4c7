/*
 * Asks for an e-mail address and a name and passes them to a ClaimStore of its own. While the
 * store is at work, the form's submitting state swaps the fields and the title for a waiting sign.
 * Leaving happens in two steps: the claim is given up as the page starts to go, and the fields are
 * emptied once it is gone.
 */
import { Component, inject, signal } from '@angular/core';
import { form, FormField, required } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import { injectWayBack } from '../../../core/routing/way-back';
import { FieldDirective } from '../../../shared/forms/field.directive';
import { FormDirective } from '../../../shared/forms/form.directive';
import { SubmitButtonComponent } from '../../../shared/forms/submit-button.component';
import { PageHeaderComponent } from '../../../shared/header/page-header.component';
import { WaitingComponent } from '../../../shared/loader/waiting.component';
import { PictureComponent } from '../../../shared/picture.component';
import { ClaimStore } from './claim.store';

/** Claims a festival ticket by the e-mail address and the name for which it is registered. */
@Component({
  selector: 'app-login-bvn',
  imports: [
    FieldDirective,
    FormDirective,
    FormField,
    IonContent,
    IonInput,
    PageHeaderComponent,
    PictureComponent,
    SubmitButtonComponent,
    TranslatePipe,
    WaitingComponent,
  ],
  template: `
    <app-page-header [pageTitle]="claimForm().submitting() ? '' : title" (back)="goBack()" />
    <ion-content>
      <div class="page">
        <section class="card stack">
          @if (claimForm().submitting()) {
            <app-waiting />
          } @else {
            <p class="muted">{{ 'festival.claim' | translate }}</p>
            <form class="stack" [appForm]="claimForm">
              <ion-input
                id="email"
                appField="Email"
                type="email"
                autocomplete="email"
                enterkeyhint="next"
                [formField]="claimForm.email"
              />
              <ion-input
                id="fullname"
                appField="Full Name"
                autocomplete="name"
                autocapitalize="words"
                enterkeyhint="send"
                [formField]="claimForm.fullname"
              />
              <app-submit-button>Claim</app-submit-button>
            </form>
          }
        </section>
        @if (!claimForm().submitting()) {
          <app-picture path="/pictures/landmarks.svg" alt="" cover [width]="720" [height]="240" />
        }
      </div>
    </ion-content>
  `,
  providers: [ClaimStore],
})
export class LoginBvnComponent {
  readonly #store = inject(ClaimStore);

  protected readonly title = 'Skyvale Festival';
  protected readonly goBack = injectWayBack('/public/homecustomer');
  /**
   * The action returns the promise of next(), and submitting() stays true until that settles.
   * next() handles refusals and failures itself, so the form comes back afterwards with its values
   * kept.
   */
  protected readonly claimForm = form(
    signal({ email: '', fullname: '' }),
    (fields) => {
      // Only presence is checked here. An address such as "wahyu" passes and is refused by the
      // airline with a toast.
      required(fields.email);
      required(fields.fullname);
    },
    { submission: { action: (fields) => this.#store.next(fields().value()) } },
  );

  /**
   * Ionic calls this before the transition, so an answer that arrives during the animation can no
   * longer open a session.
   */
  ionViewWillLeave(): void {
    this.#store.leave();
  }

  /**
   * Ionic may keep the page alive beneath the next one, so the same form can be shown again.
   * Resetting it after the transition keeps the fields from emptying in sight.
   */
  ionViewDidLeave(): void {
    this.claimForm().reset({ email: '', fullname: '' });
  }
}
