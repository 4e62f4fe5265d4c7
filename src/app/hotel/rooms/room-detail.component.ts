/*
 * Shows the chosen room from the booking in the page state, without a request for it. Each entry
 * reads the booking again and shows a placeholder for a fixed time before the content. The room is
 * derived from the booking, so setting that one signal updates whatever depends on either. From
 * here the traveller continues to the preview or returns to the rooms or the list of hotels.
 */
import { Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import documentTextOutline from 'ionicons/svg/document-text-outline.svg' with { loader: 'text' };
import { FigurePipe } from '../../core/money/figure.pipe';
import { injectSheets } from '../../core/overlays/sheets';
import { PageStateService } from '../../core/page-state/page-state.service';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { trail } from '../../shared/header/trails';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { PictureComponent } from '../../shared/picture.component';
import { SlidesComponent } from '../../shared/slides.component';
import { ROOM_CHOSEN } from '../booking-state';
import { PageBonesComponent } from '../pieces/page-bones.component';
import { PictureSliderComponent } from '../pieces/picture-slider.component';
import { PriceFooterComponent } from '../pieces/price-footer.component';
import { injectHotelSteps } from '../steps';

/** How long the placeholder is shown, in milliseconds. */
const opening = 1000;

/** One room: what it has, and what the whole stay costs. */
@Component({
  selector: 'app-room-detail',
  imports: [
    FigurePipe,
    IconComponent,
    IonContent,
    IonFooter,
    PageBonesComponent,
    PageHeaderComponent,
    PictureComponent,
    PictureSliderComponent,
    PriceFooterComponent,
    SlidesComponent,
  ],
  templateUrl: './room-detail.component.html',
  styleUrl: './room-detail.component.css',
})
export class RoomDetailComponent {
  readonly #pageState = inject(PageStateService);
  readonly #sheets = injectSheets();
  /**
   * The pending end of the placeholder, kept so that a new entry or the destruction of the page
   * can cancel it.
   */
  #timer?: ReturnType<typeof setTimeout>;
  readonly #steps = injectHotelSteps();

  protected readonly trail = trail('hotel', 'Hotel');
  protected readonly tabs = ['Room Detail', 'Price Detail'];
  protected readonly isLoading = signal(true);
  protected readonly booking = signal(this.#pageState.read(ROOM_CHOSEN));
  protected readonly room = computed(() => this.booking()?.RoomChoosen);

  constructor() {
    addIcons({ documentTextOutline });
    // Without this, a page destroyed while the placeholder is shown would still have its timer
    // fire afterwards.
    inject(DestroyRef).onDestroy(() => clearTimeout(this.#timer));
  }

  ionViewWillEnter(): void {
    // If the page state has no chosen room any more, the booking shown before stays, so the page
    // does not lose its content.
    this.booking.set(this.#pageState.read(ROOM_CHOSEN) ?? this.booking());
    this.isLoading.set(true);
    // A timer from an earlier entry would cut the new placeholder short. After entries at 0 and
    // 600 milliseconds, the first timer would end the second placeholder at 1000, after only 400.
    clearTimeout(this.#timer);
    this.#timer = setTimeout(() => this.isLoading.set(false), opening);
  }

  protected handleBackButton(): void {
    void this.#steps.back('chooseroom');
  }

  /** Goes from a hotel that is sold out to the list of all. */
  protected handleBackButtonList(): void {
    void this.#steps.back('list');
  }

  protected selectRoom(): void {
    void this.#steps.forward('preview');
  }

  protected cancelPolicy(): void {
    // The popup's code is requested at the tap, and the promise is passed on without waiting for
    // it. Later taps get the same module without loading it again. The sheet receives the room as
    // it is at the time of the tap.
    const sheet = import('../popup/popup-hotel.component').then((m) => m.PopupHotelComponent);
    void this.#sheets.open(
      sheet,
      { Type: 'CPL', CancelPolicy: this.room() },
      { cssClass: 'half', backdropDismiss: true },
    );
  }
}
