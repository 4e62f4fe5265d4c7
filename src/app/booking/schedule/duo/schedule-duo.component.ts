/*
 * Connects the page to its store: a tapped destination becomes the store's selection, and leaving
 * the page ends the store's request. The store and the station names are provided here, so they
 * are created anew with each page and the store shares the page's names. What is requested, and
 * where it leads, is decided in the store.
 */
import { Component, inject, type OnDestroy } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import type { DuoDestinationEntry } from 'contract/availability';
import { RoutePaths } from '../../../core/constants/route-paths';
import { EmptyStateComponent } from '../../../shared/empty/empty-state.component';
import { PageHeaderComponent } from '../../../shared/header/page-header.component';
import { trail } from '../../../shared/header/trails';
import { LoaderComponent } from '../../../shared/loader/loader.component';
import { PriceComponent } from '../../../shared/price.component';
import { RouteLineComponent } from '../../../shared/route-line.component';
import { StationNames } from '../find/station-names';
import { getFlightDuration } from '../rules/budget-flights';
import { ScheduleDuoStore } from './schedule-duo.store';

/** The choice of a destination within a budget. The next page shows its flights. */
@Component({
  selector: 'app-schedule-duo',
  imports: [
    EmptyStateComponent,
    IonButton,
    IonContent,
    IonFooter,
    LoaderComponent,
    PageHeaderComponent,
    PriceComponent,
    RouteLineComponent,
    TranslatePipe,
  ],
  templateUrl: './schedule-duo.component.html',
  styleUrls: ['../../../shared/forms/choice-card.css', './schedule-duo.component.css'],
  providers: [ScheduleDuoStore, StationNames],
})
export class ScheduleDuoComponent implements OnDestroy {
  protected readonly store = inject(ScheduleDuoStore);
  protected readonly names = inject(StationNames).all;
  protected readonly trail = trail('booking', 'Flight');
  protected readonly home = RoutePaths.HOME_MEMBER_PATH;
  protected readonly getFlightDuration = getFlightDuration;

  /**
   * Ionic can keep a page alive after it has been left, so destruction alone would come too late.
   * Leaving twice does no harm.
   */
  ionViewWillLeave(): void {
    this.store.leave();
  }

  ngOnDestroy(): void {
    this.store.leave();
  }

  /** A second tap doesn't take the tick away: only another destination does. */
  protected choose(place: DuoDestinationEntry, box: HTMLInputElement): void {
    // The browser has already switched the box when this runs. It is set by hand because choosing
    // the same place again doesn't change the signal, and so wouldn't make the page redraw the
    // tick.
    box.checked = true;
    this.store.selected.set(place);
  }
}
