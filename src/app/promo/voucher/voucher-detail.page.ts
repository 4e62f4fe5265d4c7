/*
 * Shows the voucher from the page state among fixed details of a purchase. All values are worked
 * out once, while the page is constructed, so a voucher that is stored later doesn't reach a page
 * that already exists.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { PictureComponent } from '../../shared/picture.component';
import { RouteLineComponent } from '../../shared/route-line.component';
import { injectLeave } from '../../core/routing/leave';
import { injectVoucher, rupiahText, validUntil } from './voucher';

const filler = 'Lorem ipsum dolor sit amet, consectetur adipiscing elit, sed do eiusmod tempor incididunt.';

/** A voucher among made-up details of its purchase. No visible control leads here yet. */
@Component({
  selector: 'app-voucher-detail',
  imports: [IonContent, PageHeaderComponent, PictureComponent, RouteLineComponent],
  templateUrl: './voucher-detail.page.html',
})
export class VoucherDetailPage {
  protected readonly leave = injectLeave('/public/voucher');
  /**
   * Has to come before the fields below that read it.
   */
  protected readonly voucher = injectVoucher();
  /**
   * Passes no language, unlike the voucher page: 200000 reads "Rp200,000" for an Indonesian
   * traveller too.
   */
  protected readonly worth = rupiahText(this.voucher.voucherAvailable);
  /**
   * In the airline's time, which can be a day ahead of UTC: "2027-05-02T17:30:00Z" gives "3 May
   * 2027". Without an expiration it's a dash.
   */
  protected readonly expiry = validUntil(this.voucher, 'D MMM YYYY');
  /**
   * Only the voucher number and the booking code come from the voucher. An empty booking code is
   * passed on as it is, without a dash.
   */
  protected readonly order = [
    {
      picture: 'public/assets/imgs/Voucher/Icon material-date-range.png',
      label: 'Purchased on',
      value: 'Mon, 12 Jul 2021 10:30',
    },
    { picture: '/pictures/clock.svg', label: 'Status', value: 'Valid' },
    {
      picture: 'public/assets/imgs/Voucher/Icon material-confirmation-number.png',
      label: 'Voucher number',
      value: this.voucher.voucherReference,
    },
    {
      picture: 'public/assets/imgs/Voucher/Path 2162.png',
      label: 'Booking code',
      value: this.voucher.bookingCode,
    },
  ];
  protected readonly filler = filler;
  protected readonly chapters = ['Cast', 'Directors', 'Writers'];
  protected readonly stations = [
    { date: 'Fri, 16 Jul 2021', station: 'CGK - Jakarta', airport: 'Soekarno-Hatta International Airport' },
    {
      date: 'Fri, 16 Jul 2021',
      station: 'DPS - Denpasar',
      airport: 'I Gusti Ngurah Rai International Airport',
    },
  ];
}
