/*
 * Offers one way out of the app to the hotel partner's page, on a sheet with a handle, a close
 * button and a tile. The handle and the corner button just close the sheet. The tile closes it
 * too, then has the system browser visit the configured page, and the result of that visit decides
 * whether the app goes on to the search.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import closeOutline from 'ionicons/svg/close-outline.svg' with { loader: 'text' };
import openOutline from 'ionicons/svg/open-outline.svg' with { loader: 'text' };
import { APP_CONFIG } from '../../core/config/config';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { injectLeaveToSearch } from '../../core/session/own-search';
import { SystemBrowser } from '../../platform/system-browser';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { PictureComponent } from '../../shared/picture.component';
import { SheetHandleComponent } from '../../shared/sheets/sheet-handle.component';

/** Leads to the partner with whom the airline's customers book their rooms. */
@Component({
  selector: 'app-powered-by-hotel-modal',
  imports: [IconComponent, PictureComponent, SheetHandleComponent, TranslatePipe],
  template: `
    <h1 class="for-readers">Hotel</h1>
    <app-sheet-handle (swipeDown)="close()" />
    <button type="button" class="corner" [attr.aria-label]="'button.close' | translate" (click)="close()">
      <app-icon name="close-outline" />
    </button>
    <div class="page">
      <p class="muted center">or</p>
      <button type="button" class="card tile" (click)="gotoAgoda()">
        <app-picture path="/pictures/hotel.svg" alt="" [width]="40" [height]="40" />
        <b>Powered by Agoda</b>
        <app-icon class="muted" name="open-outline" />
      </button>
    </div>
  `,
  styles: `
    /* Together with the handle, 30% of the screen. */
    .page {
      align-content: center;
      width: 100%;
      min-height: calc(30vh - 28px);
    }
  `,
})
export class PoweredByHotelModalComponent {
  readonly #sheet = inject(OpenSheet);
  readonly #browser = inject(SystemBrowser);
  readonly #leave = injectLeaveToSearch();
  /**
   * Read in a field, since `inject` works while the component is being created, but not in a click
   * handler.
   */
  readonly #landingPage = inject(APP_CONFIG).webPages.hotel;

  constructor() {
    // The template asks for icons by name, `closeOutline` as `close-outline`, so both must be
    // registered here.
    addIcons({ closeOutline, openOutline });
  }

  protected close(): void {
    this.#sheet.close(undefined, 'cancel');
  }

  protected async gotoAgoda(): Promise<void> {
    this.close();
    // The sheet is already closed here. A false result leaves the traveller on the page beneath
    // it.
    if (await this.#browser.visit(this.#landingPage)) await this.#leave();
  }
}
