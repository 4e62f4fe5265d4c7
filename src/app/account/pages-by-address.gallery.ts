/*
 * Lists links to member pages that can otherwise be reached only by typing their address. A tap on
 * a row navigates forward to the page.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { type MenuRow, MenuRowsComponent } from './menu-rows.component';

export const visitor = 'member';

/** The member's pages that no control of the app opens. */
@Component({
  selector: 'app-pages-by-address-gallery',
  imports: [IonContent, MenuRowsComponent],
  template: `
    <ion-content>
      <div class="page"><app-menu-rows [rows]="rows" /></div>
    </ion-content>
  `,
})
export default class PagesByAddressGallery {
  readonly #navigation = inject(NavController);

  /**
   * Each text serves as the label and as the end of the address, so `about` opens
   * `/members/about`.
   */
  protected readonly rows: readonly MenuRow[] = [
    'account/settings',
    'account/settings/tnc',
    'account/settings/privacy',
    'settings',
    'about',
  ].map((page) => ({
    label: page,
    sign: 'public/assets/imgs/icon/account-notes.svg',
    open: () => this.#navigation.navigateForward(`/members/${page}`),
  }));
}
