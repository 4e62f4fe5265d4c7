/*
 * Connects the page with the list of rooms to its store. Entering the page loads the rooms,
 * leaving it ends the visit, and both ways of picking a room record it in the booking before they
 * navigate. The store is provided by the component itself, so it lives as long as this instance of
 * the page and still holds the earlier rooms when Ionic enters a page that it kept in the stack.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import type { RoomOffer } from 'contract/hotel';
import { FigurePipe } from '../../core/money/figure.pipe';
import { injectLeave } from '../../core/routing/leave';
import { EmptyStateComponent } from '../../shared/empty/empty-state.component';
import { LoadFailedComponent } from '../../shared/empty/load-failed.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { trail } from '../../shared/header/trails';
import { PictureComponent } from '../../shared/picture.component';
import { PriceComponent } from '../../shared/price.component';
import { HotelBonesComponent } from '../pieces/hotel-bones.component';
import { StaySummaryComponent } from '../popup/stay-summary.component';
import { hotelSearch, injectHotelSteps } from '../steps';
import { ChooseRoomStore } from './choose-room.store';

/** Lists a hotel's rooms. One is chosen here, or on the page with its details. */
@Component({
  selector: 'app-choose-room',
  imports: [
    EmptyStateComponent,
    FigurePipe,
    HotelBonesComponent,
    IonButton,
    IonContent,
    LoadFailedComponent,
    PageHeaderComponent,
    PictureComponent,
    PriceComponent,
    StaySummaryComponent,
    TranslatePipe,
  ],
  providers: [ChooseRoomStore],
  templateUrl: './choose-room.component.html',
  styleUrl: './choose-room.component.css',
})
export class ChooseRoomComponent {
  readonly #steps = injectHotelSteps();
  protected readonly store = inject(ChooseRoomStore);

  protected readonly trail = trail('hotelRoom', 'Hotel');
  protected readonly handleBackButton = injectLeave(`${hotelSearch}/detail`);

  ionViewWillEnter(): void {
    // Runs at every entry, not just the first, so that a return from a later page reads the
    // booking anew.
    void this.store.load();
  }

  ionViewWillLeave(): void {
    this.store.leave();
  }

  /** Returns the features of a room, in their order on the page. */
  protected linesOf(room: RoomOffer): string[] {
    // Each entry is a line of text or something falsy, which the filter drops. A room with the bed
    // type "Twin" and breakfast but nothing else gives "Bed Type: Twin" and "Breakfast".
    return [
      room.roomSize && `Room Size: ${room.roomSize}`,
      room.bedType && `Bed Type: ${room.bedType}`,
      room.maxOccupancy && `Max ${room.maxOccupancy} Guest`,
      room.rateInfo.refundable && 'Refundable',
      room.freeCancellation && 'Free Cancellation',
      room.breakfast && 'Breakfast',
      room.wifi && 'Wifi',
    ].filter(Boolean) as string[];
  }

  protected gotoDetails(room: RoomOffer): void {
    // The choice must be in the page state before the step, since the next page reads the room
    // from there.
    this.store.choose(room);
    void this.#steps.forward('chooseroom/detail');
  }

  protected selectRoom(room: RoomOffer): void {
    this.store.choose(room);
    void this.#steps.forward('preview');
  }
}
