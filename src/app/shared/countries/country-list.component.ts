import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { TranslatePipe } from '@ngx-translate/core';
import { PageHeaderComponent } from '../header/page-header.component';
import { type Country, CountryList } from './country-list';
import { OpenSheet } from '../../core/overlays/open-sheet';

/** A sheet to choose a country from. It closes with the role "confirm" and the country. */
@Component({
  selector: 'app-country-list',
  imports: [IonContent, IonSearchbar, PageHeaderComponent, TranslatePipe],
  template: `
    <app-page-header pageTitle="country.title" leave="close" (back)="sheet.close()">
      <ion-searchbar
        type="text"
        [placeholder]="'country.search' | translate"
        [debounce]="0"
        (ionInput)="text.set($event.detail.value ?? '')"
      />
    </app-page-header>
    <ion-content>
      <div class="page">
        <ul class="card list">
          @for (country of found(); track country.code) {
            <li>
              <button type="button" class="tile" (click)="choose(country)">
                <b>{{ country.name }}</b>
                <span class="badge">{{ country.code }}</span>
              </button>
            </li>
          }
        </ul>
      </div>
    </ion-content>
  `,
  styles: `
    ion-searchbar {
      padding-bottom: var(--s3);
    }
    .tile {
      grid-template-columns: minmax(0, 1fr) auto;
    }
  `,
})
export class CountryListComponent {
  protected readonly sheet = inject(OpenSheet);
  protected readonly text = signal('');
  protected readonly found = computed(() => {
    const text = this.text().toLowerCase();
    return CountryList.filter(({ name, code }) =>
      [name, code].some((word) => word.toLowerCase().includes(text)),
    );
  });

  protected choose(country: Country): void {
    this.sheet.close('confirm', country);
  }
}
