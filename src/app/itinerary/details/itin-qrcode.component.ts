/*
 * Draws a booking's record locator as a QR code in an inline SVG. The page makes no call: it takes
 * the booking from the payment hand-over, wraps the locator in a small JSON object and turns the
 * encoded squares into one path. Code and path are computed once, when the page is created, so a
 * later hand-over doesn't change them.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import bulbOutline from 'ionicons/svg/bulb-outline.svg' with { loader: 'text' };
import encodeQR from 'qr';
import { PageStateService } from '../../core/page-state/page-state.service';
import { injectWayBack } from '../../core/routing/way-back';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { PAYMENT_DETAIL_HANDOVER } from './handovers';

/** The booking code as a QR code. */
@Component({
  selector: 'app-itin-qrcode',
  imports: [IconComponent, IonContent, PageHeaderComponent],
  template: `
    <app-page-header pageTitle="QR Code" (back)="back()" />
    <ion-content>
      <div class="page">
        <div class="card">
          <svg
            role="img"
            width="300"
            shape-rendering="crispEdges"
            [attr.viewBox]="'0 0 ' + code.size + ' ' + code.size"
            [attr.aria-label]="'QR Code ' + pnr"
          >
            <rect width="100%" height="100%" fill="#fff" />
            <path fill="#000" [attr.d]="code.squares" />
          </svg>
        </div>
        <p class="notice" lang="en">
          <app-icon name="bulb-outline" />Show the QR Code and Scan to seems your PNR
        </p>
      </div>
    </ion-content>
  `,
  styles: `
    .page {
      max-width: 420px;
    }
    svg {
      margin-inline: auto;
    }
  `,
})
export class ItinQRCodeComponent {
  /**
   * The fields below build on each other in this order: the record gives the locator, and the
   * locator gives the code.
   */
  readonly #record = inject(PageStateService).read(PAYMENT_DETAIL_HANDOVER)!.booking;

  protected readonly pnr = this.#record.bookingInfo.booking.recordLocator;
  protected readonly code = qrCode(JSON.stringify({ PNR: this.pnr }));
  protected readonly back = injectWayBack('/homequickbook');

  constructor() {
    addIcons({ bulbOutline });
  }
}

/** The dark squares as one path. Scanners also need the border of four light squares. */
function qrCode(text: string): { size: number; squares: string } {
  // The raw output is a grid of booleans, one row per line of squares, with the border already
  // included as light squares.
  const rows = encodeQR(text, 'raw', { border: 4 });
  // Each dark square becomes a closed unit square at its column and row: x = 5 in row y = 4 gives
  // "M5 4h1v1h-1z". Light ones add nothing, as the white rectangle shows through.
  const squares = rows.flatMap((row, y) => row.map((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : '')));
  // The size counts the border, so 25 squares a side give 33, which the viewBox then scales to the
  // drawn width.
  return { size: rows.length, squares: squares.join('') };
}
