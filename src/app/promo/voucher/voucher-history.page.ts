/*
 * Shows a fixed order history of one month with one voucher. Nothing is read from the page state,
 * so the page opens without a voucher having been looked up. The texts stand in the template in
 * English, and the lang attribute says so to browsers and screen readers, whatever language the
 * app is in.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import alertCircleOutline from 'ionicons/svg/alert-circle-outline.svg' with { loader: 'text' };
import ellipsisVertical from 'ionicons/svg/ellipsis-vertical.svg' with { loader: 'text' };
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { PictureComponent } from '../../shared/picture.component';
import { injectLeave } from '../../core/routing/leave';

/** How the vouchers that one has bought will be listed, with a made-up one. Nothing leads here yet. */
@Component({
  selector: 'app-voucher-history',
  imports: [IconComponent, IonContent, PageHeaderComponent, PictureComponent],
  template: `
    <app-page-header pageTitle="History" (back)="leave()" />
    <ion-content lang="en">
      <div class="page">
        <p class="notice">
          <app-icon name="alert-circle-outline" />
          Displaying your order history within the last 90 days
        </p>
        <h2 class="row">
          <app-picture
            path="public/assets/imgs/Voucher/Icon material-date-range.png"
            alt=""
            [width]="24"
            [height]="24"
          />
          July 2021
        </h2>
        <section class="card">
          <p class="row between">Nominal voucher <app-icon class="muted" name="ellipsis-vertical" /></p>
          <div class="rule tile">
            <span class="pic">
              <app-picture
                path="public/assets/imgs/Voucher/Path 1920.png"
                alt=""
                [width]="24"
                [height]="24"
              />
            </span>
            <b>Jakarta - Denpasar</b>
            <span class="badge">ABC123</span>
          </div>
          <p class="rule row between">Nominal voucher <b>IDR 500.000</b></p>
        </section>
      </div>
    </ion-content>
  `,
})
export class VoucherHistoryPage {
  /**
   * Made once at construction and called at each back event of the header.
   */
  protected readonly leave = injectLeave('/');

  constructor() {
    // The template names these icons in kebab case: ellipsisVertical is "ellipsis-vertical" there.
    // An icon that is added to the template has to be imported and passed here too, before the
    // first rendering.
    addIcons({ alertCircleOutline, ellipsisVertical });
  }
}
