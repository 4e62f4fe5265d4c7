/*
 * Lets the traveller tick passengers journey by journey. The component keeps no choice itself: its
 * own CheckPaxStore holds the journeys and the ticks, and is told to read the handover again
 * whenever the page is about to appear.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import personOutline from 'ionicons/svg/person-outline.svg' with { loader: 'text' };
import { dateTostring } from '../../core/dates/calendar';
import { I18nService } from '../../core/texts/i18n.service';
import { AirlineStripComponent } from '../../itinerary/airline-strip.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { trail } from '../../shared/header/trails';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { fullName } from '../../shared/passenger-name';
import { RouteLineComponent } from '../../shared/route-line.component';
import { flightOf } from '../../travel/bookings/booked-flights';
import { CheckPaxStore } from './check-pax.store';

/** A booking's journeys with their passengers, to be ticked for check-in. */
@Component({
  selector: 'app-flight-check-in-check-pax',
  imports: [
    AirlineStripComponent,
    IconComponent,
    IonButton,
    IonCheckbox,
    IonContent,
    IonFooter,
    NgTemplateOutlet,
    PageHeaderComponent,
    RouteLineComponent,
    TranslatePipe,
  ],
  templateUrl: './check-pax.component.html',
  styleUrl: './check-pax.component.css',
  providers: [CheckPaxStore],
})
export class CheckPaxComponent {
  readonly #i18n = inject(I18nService);
  protected readonly store = inject(CheckPaxStore);
  protected readonly trail = trail('checkIn', 'Check Pax');
  protected readonly fullName = fullName;
  protected readonly flightOf = flightOf;
  /**
   * Reads the language at each call instead of once, so a date written after a change of language
   * follows it. The template has to give only the date and the format.
   */
  protected readonly written = (date: string, format: string) =>
    dateTostring(date, format, this.#i18n.language);

  constructor() {
    addIcons({ personOutline });
  }

  /**
   * Ionic keeps a page alive while another lies on top, so ngOnInit wouldn't run on the way back.
   * This hook runs at every entry, which also means that earlier ticks are gone after a return.
   */
  ionViewWillEnter(): void {
    this.store.populateData();
  }
}
