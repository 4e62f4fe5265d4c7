/*
 * Shows a fixed letter in a sheet: a page header with a logo and a way to close, a heading with
 * three paragraphs, and a decorative picture below the content. The heading and paragraphs come
 * from translation keys, while the signature stands in the template itself. The component keeps no
 * state; the header's `back` event goes straight to the injected `OpenSheet`, which closes the
 * sheet.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { OpenSheet } from '../../../core/overlays/open-sheet';
import { PageHeaderComponent } from '../../../shared/header/page-header.component';
import { PictureComponent } from '../../../shared/picture.component';

/** The management's letter to travellers whose seat includes the lounge that they had also chosen. */
@Component({
  selector: 'app-announcement-modal',
  imports: [IonContent, PageHeaderComponent, PictureComponent, TranslatePipe],
  template: `
    <app-page-header leave="close" (back)="sheet.close()">
      <app-picture
        slot="end"
        eager
        alt="Skyvale"
        path="public/assets/imgs/skyvale-logo.png"
        [width]="128"
        [height]="32"
      />
    </app-page-header>
    <ion-content>
      <article class="page">
        <h1>{{ 'template.announce.salam' | translate }}</h1>
        <p>{{ 'template.announce.paragraf1' | translate }}</p>
        <p>{{ 'template.announce.paragraf2' | translate }}</p>
        <p>{{ 'template.announce.paragraf3' | translate }}</p>
        <p class="signature">SKYVALE MANAGEMENT</p>
      </article>
    </ion-content>
    <app-picture cover alt="" path="/pictures/landmarks.svg" [width]="600" [height]="200" />
  `,
  styles: `
    p {
      font-weight: 600;
    }
    .signature {
      color: var(--green-700);
      font-weight: 750;
    }
  `,
})
export class AnnouncementModalComponent {
  /**
   * Protected, not private, because the template calls `close()` on it.
   */
  protected readonly sheet = inject(OpenSheet);
}
