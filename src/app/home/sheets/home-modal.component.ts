/*
 * Backs three different sheets with one component, told apart by `Data().type`. The answer travels
 * through `OpenSheet`: a chosen service closes the sheet with the role 'confirm' and its name,
 * while `close` passes no answer. Hotel and Restaurant open an alert instead and leave the sheet
 * open. For 'UNDERMT' the phone's back button is taken over while the sheet exists, and exits the
 * app.
 */
import { Component, DestroyRef, inject, input, type OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import { APP_CONFIG } from '../../core/config/config';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { Overlays } from '../../core/overlays/overlays.service';
import { InAppBrowser } from '../../platform/in-app-browser';
import { PhoneApp } from '../../platform/phone-app';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { PictureComponent } from '../../shared/picture.component';
import { type Tile, TileGridComponent } from '../tile-grid.component';

export interface HomeModalData {
  /** The menu of services, the maintenance notice, or the offer of the membership programme. */
  type: 'HOMEB2C' | 'UNDERMT' | 'ZV_ACTIVATE';
  /** The title of the menu. */
  title?: string;
}

/**
 * Each name yields two translation keys: 'ticket_disc' becomes
 * 'page.account.label.activate_virovudav_ticket_disc' for the title, and the same with '_desc' at
 * the end for the description. Renaming one here means renaming both keys in the translations.
 */
const benefits = [
  { icon: 'public/assets/imgs/virovudav/percentage.png', name: 'ticket_disc' },
  { icon: 'public/assets/imgs/virovudav/smartphone.png', name: 'ancil_disc' },
  { icon: 'public/assets/imgs/virovudav/store.png', name: 'purchase_channel' },
].map(({ icon, name }) => ({
  icon,
  title: `page.account.label.activate_virovudav_${name}`,
  description: `page.account.label.activate_virovudav_${name}_desc`,
}));

/** The sheets of the home pages. They don't navigate: the opener acts on their answer. */
@Component({
  selector: 'app-home-modal',
  imports: [
    IonButton,
    IonContent,
    IonFooter,
    PageHeaderComponent,
    PictureComponent,
    TileGridComponent,
    TranslatePipe,
  ],
  templateUrl: './home-modal.component.html',
  styleUrl: './home-modal.component.css',
})
export class HomeModalComponent implements OnInit {
  readonly #sheet = inject(OpenSheet);
  readonly #overlays = inject(Overlays);
  readonly #browser = inject(InAppBrowser);
  readonly #phone = inject(PhoneApp);
  readonly #life = inject(DestroyRef);
  readonly #hotelDemo = inject(APP_CONFIG).webPages.hotelDemo;

  readonly Data = input.required<HomeModalData>();

  protected readonly benefits = benefits;
  /**
   * The `map` at the end puts the folder in front of each file name, so 'flight.png' becomes
   * 'public/assets/imgs/home/menu-candy/flight.png'. Each tile has a function instead of a bare
   * answer, since two of them don't close the sheet. The names given to `choose` are meant for the
   * opener and can differ from the label: 'Shield' answers 'cargo', 'My Booking' answers 'manage'.
   */
  protected readonly menu: (Tile & { tap: () => unknown })[] = [
    { label: 'Flight', picture: 'flight.png', tap: () => this.choose('flight') },
    { label: 'Check-In', picture: 'check-in.png', tap: () => this.choose('checkin') },
    { label: 'Dine & Shop', picture: 'dine-and-shop.png', tap: () => this.choose('dineshop') },
    { label: 'Entertainment', picture: 'entertainment.png', tap: () => this.choose('entertainment') },
    { label: 'Hotel', picture: 'hotel.png', tap: () => this.alertHotel() },
    { label: 'Tokopedia', picture: 'tokopedia.png', tap: () => this.choose('tokopedia') },
    { label: 'Tracking', picture: 'tracking-flight.png', tap: () => this.choose('tracking') },
    { label: 'Shield', picture: 'shield.png', tap: () => this.choose('cargo') },
    { label: 'My Booking', picture: 'my-booking.png', tap: () => this.choose('manage') },
    { label: 'Valers', picture: 'valers.png', tap: () => this.choose('valers') },
    { label: 'Restaurant', picture: 'restaurant.png', isFaded: true, tap: () => this.alertCommingSoon() },
    { label: 'Voucher', picture: 'voucher (2).png', tap: () => this.choose('voucher') },
  ].map((tile) => ({ ...tile, picture: `public/assets/imgs/home/menu-candy/${tile.picture}` }));

  ngOnInit(): void {
    // Can't move to the constructor, where a required input has no value yet. `onBackButton`
    // returns the function that ends the listening, and `onDestroy` runs it when the sheet goes.
    if (this.Data().type === 'UNDERMT') this.#life.onDestroy(this.#phone.onBackButton(() => this.exitApp()));
  }

  protected getTitle(): string {
    // `||` and not `??`, so an empty title becomes 'Close' as well.
    return this.Data().title || 'Close';
  }

  protected close(): void {
    this.#sheet.close();
  }

  protected choose(choose: string): void {
    // The service is wrapped in an object: a tap on 'Flight' answers `{ choose: 'flight' }`.
    this.#sheet.close('confirm', { choose });
  }

  private alertCommingSoon(): Promise<unknown> {
    return this.#overlays.alert({
      header: 'page.homepage.menu.others.alert.header',
      message: 'page.homepage.menu.others.alert.message',
      buttons: ['page.homepage.menu.others.alert.later'],
    });
  }

  private alertHotel(): Promise<unknown> {
    // Browsers open a window only in direct answer to a tap.
    const showDemo = () => void this.#browser.open(this.#hotelDemo);
    // `showDemo` is a button's handler and not a step after the alert has resolved, by when the
    // tap would be over. The 'cancel' button has no handler and just dismisses the alert.
    return this.#overlays.alert({
      header: 'page.homepage.menu.hotel.alert.header',
      message: 'page.homepage.menu.hotel.alert.message',
      buttons: [
        { text: 'page.homepage.menu.hotel.alert.later', role: 'cancel' },
        { text: 'page.homepage.menu.hotel.alert.gotodemo', handler: showDemo },
      ],
    });
  }

  private exitApp(): void {
    void this.#phone.exit();
  }
}
