/*
 * Shows the voucher that was looked up: its worth, number, original booking code and last day. The
 * voucher is read once at construction, while the template works out the texts from it. The page
 * is in English for everybody; only the figure of the worth follows the traveller's language.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import chevronDownOutline from 'ionicons/svg/chevron-down-outline.svg' with { loader: 'text' };
import { I18nService } from '../../core/texts/i18n.service';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { PictureComponent } from '../../shared/picture.component';
import { injectLeave } from '../../core/routing/leave';
import { injectVoucher, rupiahText, validUntil } from './voucher';

/** What a traveller's voucher is worth, and until when. */
@Component({
  selector: 'app-voucher',
  imports: [IconComponent, IonContent, PageHeaderComponent, PictureComponent],
  template: `
    <app-page-header leave="close" (back)="close()" />
    <ion-content lang="en">
      <div class="page">
        <header class="stack center">
          <app-picture
            path="public/assets/imgs/Voucher/Icon feather-check-circle.png"
            alt=""
            [width]="72"
            [height]="72"
            eager
          />
          <div>
            <h1>Here your voucher information</h1>
            <p class="muted">Redeemable voucher</p>
          </div>
        </header>
        <section class="card dark center">
          <p class="s">Your voucher nominal</p>
          <p class="worth">{{ rupiahText(voucher.voucherAvailable, texts.language) }}</p>
        </section>
        <section class="card list">
          <p>
            Voucher number : <b translate="no">{{ voucher.voucherReference }}</b>
          </p>
          <dl class="facts">
            <div>
              <dt>Original Booking Code</dt>
              <dd translate="no">{{ voucher.bookingCode || '-' }}</dd>
            </div>
            <div>
              <dt>Valid until</dt>
              <dd>{{ validUntil(voucher, 'ddd, D MMM YYYY') }}</dd>
            </div>
          </dl>
        </section>
        <!-- Hidden, since the details are still made up. -->
        <section hidden>
          <button type="button" class="row" (click)="showDetails()">
            Voucher details <app-icon name="chevron-down-outline" />
          </button>
        </section>
      </div>
    </ion-content>
  `,
  styles: `
    header {
      justify-items: center;
      padding-block: var(--s3);
    }
    .worth {
      font-size: min(2.25rem, 11vw);
      font-weight: 750;
      letter-spacing: -0.02em;
    }
  `,
})
export class VoucherComponent {
  protected readonly close = injectLeave('/');
  /**
   * Leads to the details page. Its button is in the hidden section, but the test taps it, so both
   * have to stay in step.
   */
  protected readonly showDetails = injectLeave('/public/voucher/detail');
  /**
   * The template passes its language to rupiahText, which decides between a point and a comma in
   * the figure.
   */
  protected readonly texts = inject(I18nService);
  /**
   * Relies on the route's guard: without a stored voucher this would be undefined, and the
   * template would fail on its first property.
   */
  protected readonly voucher = injectVoucher();
  /**
   * A template reaches only members of its class, so the imported functions are made fields.
   */
  protected readonly rupiahText = rupiahText;
  /**
   * Takes no language. The template's format adds the weekday, as in "Mon, 3 May 2027", and a
   * voucher without an expiration gets a dash.
   */
  protected readonly validUntil = validUntil;

  constructor() {
    addIcons({ chevronDownOutline });
  }
}
