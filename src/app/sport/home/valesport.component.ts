/*
 * Connects the template of the community's home with its store, which is provided here and
 * therefore lives as long as the page. The constructor registers the icons, names this page as the
 * home of the community's navigation and starts the first load. On a return, the store decides
 * whether anything has to be loaded again. The getters only derive values from the session and the
 * store.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import mailOutline from 'ionicons/svg/mail-outline.svg' with { loader: 'text' };
import timeOutline from 'ionicons/svg/time-outline.svg' with { loader: 'text' };
import { SportPaths } from '../../core/constants/sport-paths';
import { dateTostring, toDate } from '../../core/dates/calendar';
import { CredentialsService } from '../../core/session/credentials.service';
import { I18nService } from '../../core/texts/i18n.service';
import { TimerCountdownHoursComponent } from '../../shared/countdown/timer-countdown-hours.component';
import { LoadFailedComponent } from '../../shared/empty/load-failed.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { LoaderComponent } from '../../shared/loader/loader.component';
import { PictureComponent } from '../../shared/picture.component';
import { PriceComponent } from '../../shared/price.component';
import { refreshOnReturn } from '../../travel/bookings/payer-is-back';
import { MemberRowComponent } from '../member-row.component';
import { NavigationService } from '../navigation.service';
import { ProgrammeCardComponent } from '../programme-card.component';
import { StoryCardComponent } from './story-card.component';
import { ValeSportStore } from './valesport.store';

/** The home of the sports community. Its words are the same in every language. */
@Component({
  selector: 'app-valesport',
  imports: [
    IconComponent,
    IonButton,
    IonContent,
    LoadFailedComponent,
    LoaderComponent,
    MemberRowComponent,
    PageHeaderComponent,
    PictureComponent,
    PriceComponent,
    ProgrammeCardComponent,
    StoryCardComponent,
    TimerCountdownHoursComponent,
  ],
  templateUrl: './valesport.component.html',
  styleUrl: './valesport.component.css',
  providers: [ValeSportStore],
})
export class ValeSportComponent {
  readonly #i18n = inject(I18nService);
  readonly #navigation = inject(NavController);
  readonly #credentials = inject(CredentialsService);

  protected readonly store = inject(ValeSportStore);

  /**
   * Ionic finds this hook by its name, so the field can't be renamed.
   */
  readonly ionViewWillEnter = refreshOnReturn(() => this.store.lookAgain());

  constructor() {
    addIcons({ chevronForwardOutline, mailOutline, timeOutline });
    const way = inject(NavigationService);
    way.initNavigationService();
    way.setHomeNavigation(SportPaths.VALESPORT_PATH);
    // Needs no await or catch here, because load() turns a failure into the store's hasFailed
    // signal.
    void this.store.load();
  }

  protected get isNaviraMember(): boolean {
    return this.#credentials.isAuthenticated();
  }

  /**
   * Empty without a membership or without an expiry date. In English, 2025-03-09 becomes "09 Mar
   * 2025".
   */
  protected get validThruDate(): string {
    const expires = this.store.membership()?.expiry_date;
    return expires ? dateTostring(expires, 'DD MMM YYYY', this.#i18n.language) : '';
  }

  /**
   * Gives milliseconds and not a Date, since equal numbers count as unchanged in a binding, while
   * a new Date object would look like a change each time.
   */
  protected instant(date: string): number {
    return toDate(date).getTime();
  }

  protected goHome(): void {
    // Clears the stack of pages and replaces the entry in the history, so that a step back doesn't
    // return to the community.
    void this.#navigation.navigateRoot('/', { replaceUrl: true });
  }
}
