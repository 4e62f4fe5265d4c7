/*
 * Lets the traveller search a list of countries and pick one. The typed text goes into a signal,
 * from which the matching rows are computed; both the list and the count read that one result. A
 * spinner takes the list's place until Ionic reports that the sheet has entered, and a tap on a
 * row then closes the sheet with that country.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import airplane from 'ionicons/svg/airplane.svg' with { loader: 'text' };
import { OpenSheet } from '../../core/overlays/open-sheet';
import { FoundCountComponent } from '../found-count.component';
import { SearchFieldComponent } from '../forms/search-field.component';
import { PageHeaderComponent } from '../header/page-header.component';
import { addIcons, IconComponent } from '../icon/icon.component';
import { searchCountry } from './country-lookups';

/** A sheet to choose a country from. It closes with the role "confirm" and the country. */
@Component({
  selector: 'app-country-list',
  imports: [
    FoundCountComponent,
    IconComponent,
    IonContent,
    PageHeaderComponent,
    SearchFieldComponent,
    TranslatePipe,
  ],
  template: `
    <app-page-header pageTitle="country.title" leave="close" (back)="sheet.close(undefined, 'cancel')">
      @if (!isLoading()) {
        <app-search-field hint="country.search" (typed)="text.set($event)" />
      }
    </app-page-header>
    <app-found-count [text]="text()" [count]="found().length" />
    <ion-content>
      <div class="page">
        @if (isLoading()) {
          <span class="spinner" role="status" [attr.aria-label]="'search.running' | translate"></span>
        } @else if (found().length) {
          <ul class="card list">
            @for (country of found(); track country.code) {
              <li>
                <button type="button" class="tile" (click)="sheet.close('confirm', country)">
                  <app-icon name="airplane" />
                  <b>{{ country.name }}</b>
                  <span class="badge" translate="no">{{ country.code }}</span>
                </button>
              </li>
            }
          </ul>
        } @else {
          <p class="center muted" role="alert">{{ 'country.none' | translate }}</p>
        }
      </div>
    </ion-content>
  `,
  styles: `
    .spinner {
      margin: var(--s8) auto;
    }
    .spinner,
    app-icon {
      color: var(--green-700);
    }
    .badge {
      background: var(--ground);
      color: var(--ink-2);
    }
  `,
})
export class CountryListComponent {
  protected readonly sheet = inject(OpenSheet);
  /**
   * While this is true, the template shows neither the list nor the search field, so no text can
   * be typed yet.
   */
  protected readonly isLoading = signal(true);
  protected readonly text = signal('');
  /**
   * The empty text is part of every name, so all rows match before anything is typed. The count
   * reads this during loading too, when no row is rendered.
   */
  protected readonly found = computed(() => searchCountry(this.text()));

  constructor() {
    // The key is the name by which `app-icon` asks for the picture in each row.
    addIcons({ airplane });
  }

  /** Renders the 241 rows only now: earlier, they would make the opening sheet stutter. */
  ionViewDidEnter(): void {
    this.isLoading.set(false);
  }
}
