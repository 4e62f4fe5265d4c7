/*
 * Shows the member's card from the data that the page before left in the page state. The handover
 * is read once, while the fields are set up, and both the picture and the membership come from
 * that one reading. The name on the card comes from the session's credentials instead. Leaving
 * clears the picture in the page state first, and then hands over to the recorded navigation of
 * the community.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { dateTostring } from '../../core/dates/calendar';
import { PageStateService } from '../../core/page-state/page-state.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { I18nService } from '../../core/texts/i18n.service';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { PictureComponent } from '../../shared/picture.component';
import { SPORT_ACCOUNT_HANDOVER } from '../handovers';
import { MemberRowComponent } from '../member-row.component';
import { sportMembership } from '../memberships';
import { NavigationService } from '../navigation.service';

/** The member's card of the sports community. */
@Component({
  selector: 'app-valesport-account',
  imports: [IonContent, MemberRowComponent, PageHeaderComponent, PictureComponent],
  template: `
    <app-page-header pageTitle="Account" (back)="back()" />
    <ion-content>
      <div class="page">
        <h2>Account</h2>
        <app-member-row class="card" [picture]="picture" />
        <h2>My Card</h2>
        @if (membership; as card) {
          <section class="membership">
            <app-picture [path]="card.category.image" alt="" [width]="342" [height]="216" cover eager />
            <div>
              <b translate="no">{{ currentUsers?.full_name }}</b>
              <p class="s">{{ card.membership_num }}/Valid Thru {{ getExpDate(card.expiry_date) }}</p>
            </div>
          </section>
        }
      </div>
    </ion-content>
  `,
  styleUrl: './valesport-account.component.css',
})
export class ValeSportAccountComponent {
  readonly #i18n = inject(I18nService);
  readonly #credentials = inject(CredentialsService);
  readonly #pageState = inject(PageStateService);
  readonly #way = inject(NavigationService);
  /**
   * The `!` relies on the route, whose `needsHandover` guard names this same handover. It stands
   * before the two fields below, as initialisers run from top to bottom.
   */
  readonly #handover = this.#pageState.read(SPORT_ACCOUNT_HANDOVER)!;

  /**
   * Taken out at creation, so the row keeps its picture while `back` empties the one in the page
   * state.
   */
  protected readonly picture = this.#handover.imgProfilePicture;
  protected readonly membership = sportMembership(this.#handover.userDetailsValeSport);

  /**
   * A getter, so the template reads the credentials anew at each check. They may be missing, hence
   * the `?.` there.
   */
  protected get currentUsers() {
    return this.#credentials.guestFirstCredentials;
  }

  /**
   * A missing date gives an empty text, so the line on the card then ends after "Valid Thru". The
   * month is written out in the app's language, before a day of two digits: in English, 9 March
   * 2030 is "March 09, 2030".
   */
  protected getExpDate(date: string | undefined): string {
    return date ? dateTostring(date, 'MMMM DD, YYYY', this.#i18n.language) : '';
  }

  protected back(): void {
    // Drops the picture, which is large: the page state is kept until another page replaces it.
    this.#pageState.merge(SPORT_ACCOUNT_HANDOVER, { imgProfilePicture: '' });
    void this.#way.back();
  }
}
