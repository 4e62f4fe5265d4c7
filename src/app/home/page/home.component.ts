/*
 * Runs the home page for members and for guests, whose differences come from the `kind` that
 * `HomeStore` injects. Both stores are provided by the component, so they are created and
 * destroyed with it. On construction it registers its icons, then starts the general store and,
 * for members, the member store.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import airplane from 'ionicons/svg/airplane.svg' with { loader: 'text' };
import checkmarkCircleOutline from 'ionicons/svg/checkmark-circle-outline.svg' with { loader: 'text' };
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import scanOutline from 'ionicons/svg/scan-outline.svg' with { loader: 'text' };
import { BrandComponent } from '../../shared/header/brand.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { PictureComponent } from '../../shared/picture.component';
import { BannerStripComponent } from '../banners/banner-strip.component';
import { TileGridComponent } from '../tile-grid.component';
import { HomeStore } from './home.store';
import { MemberHomeStore } from './member-home.store';
import { serviceTiles } from './tiles';

/** Where a traveller finds all of the airline's services. */
@Component({
  selector: 'app-home',
  imports: [
    BannerStripComponent,
    BrandComponent,
    IconComponent,
    IonContent,
    PictureComponent,
    TileGridComponent,
    TranslatePipe,
  ],
  providers: [HomeStore, MemberHomeStore],
  templateUrl: './home.component.html',
  styleUrl: './home.component.css',
})
export class HomeComponent {
  protected readonly store = inject(HomeStore);
  /**
   * Initialised after `store`, whose `kind` it reads. With `customerHome`, `greetsMember` is
   * false, so no `MemberHomeStore` is created and no upcoming flights are requested.
   */
  protected readonly member = this.store.kind.greetsMember ? inject(MemberHomeStore) : undefined;
  protected readonly tiles = serviceTiles;

  constructor() {
    addIcons({ airplane, checkmarkCircleOutline, chevronForwardOutline, scanOutline });
    this.store.start();
    this.member?.start();
  }

  ionViewWillLeave(): void {
    // Ionic can keep a left page alive in its stack, so closing the scanner can't wait for the
    // component's destruction.
    this.store.closeScanner();
  }
}
