/*
 * Draws cards of made-up facts from a constant, with one layout for both samples. The `view` input
 * picks the sample, the outer loop makes a card of each heading, and the inner loop makes a row of
 * each label and value. The view also decides on the header and on whether there is a footer.
 */
import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { PageHeaderComponent } from '../../shared/header/page-header.component';

/** Cards by their headings, each with its labels and values. */
const samples = {
  voucher: {
    'Here your voucher information': {
      'Redeemable voucher': 'SAMPLE500',
      'Your voucher nominal': 'Rp500,000',
      'Original Booking Code': 'ABC123',
      'Valid until': '31 Dec 2027',
    },
  },
  detail: {
    'Order Details': { Voucher: 'SAMPLE500', Amount: 'Rp500,000', 'Booking code': 'ABC123' },
    'How to use': { '1.': 'Choose your flight', '2.': 'Enter the voucher when you pay' },
    'Flight details': { Flight: 'ZV 683', From: 'Jakarta (CGK)', To: 'Denpasar (DPS)' },
    Passenger: { Adult: 'Sari Wulandari' },
  },
};

/** How a voucher and its details look, with made-up values. */
@Component({
  selector: 'app-voucher-sample',
  imports: [IonContent, IonFooter, PageHeaderComponent],
  template: `
    @if (view() === 'detail') {
      <app-page-header pageTitle="Voucher details" (back)="sheet.close()" />
    } @else {
      <app-page-header pageTitle="My Voucher" leave="close" (back)="sheet.close()" />
    }
    <ion-content>
      <div class="page">
        @for (card of entries(samples[view()]); track card[0]) {
          <section class="card stack">
            <h2>{{ card[0] }}</h2>
            <dl class="list">
              @for (fact of entries(card[1]); track fact[0]) {
                <div class="row between">
                  <dt class="muted">{{ fact[0] }}</dt>
                  <dd class="end">
                    <b>{{ fact[1] }}</b>
                  </dd>
                </div>
              }
            </dl>
          </section>
        }
      </div>
    </ion-content>
    @if (view() === 'voucher') {
      <ion-footer
        ><div class="foot"><p class="center muted">Voucher details</p></div></ion-footer
      >
    }
  `,
  styles: ':host { display: contents }',
})
export class VoucherSampleComponent {
  /**
   * The type admits only the keys of `samples`, so the template's `samples[view()]` finds a sample
   * for both.
   */
  readonly view = input.required<keyof typeof samples>();

  protected readonly sheet = inject(OpenSheet);
  /**
   * The samples have different headings and labels. This wider type lets one pair of loops read
   * both as plain text.
   */
  protected readonly samples: Record<keyof typeof samples, Record<string, Record<string, string>>> = samples;
  /**
   * A template reaches only members of its class, hence this one. For "detail", the first pair is
   * "Order Details" with its three facts, and calling it again on those gives the rows. Entries
   * come in the order written, even "1." and "2.", which don't count as integer keys.
   */
  protected readonly entries = Object.entries;
}
