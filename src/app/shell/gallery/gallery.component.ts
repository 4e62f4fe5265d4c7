/*
 * Shows one link to `/gallery/<name>` for each key of `entries`, so a new entry appears without a
 * change here.
 */
import { Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { entries } from './entries.generated';

/** The gallery's table of contents. */
@Component({
  selector: 'app-gallery',
  imports: [IonContent, RouterLink],
  template: `
    <ion-content>
      <div class="hero"><h1>Gallery</h1></div>
      <div class="page">
        <nav class="card">
          @for (name of names; track name) {
            <a [routerLink]="['/gallery', name]">{{ name }}</a>
          }
        </nav>
      </div>
    </ion-content>
  `,
  styles: `
    a {
      display: block;
      padding: var(--s3) var(--s4);
    }
  `,
})
export class GalleryComponent {
  /**
   * Reading the keys loads no entry's module. Keys of an object are unique, as `track name` needs
   * them to be.
   */
  protected readonly names = Object.keys(entries);
}
