/*
 * Puts a request to sign in above a list of locked programme cards. Neither way out navigates from
 * here: the header closes the sheet with "close", the button with "confirm" and true, and the
 * opener must tell the two roles apart.
 */
import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import type { SportProgramme } from 'contract/sport';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { PictureComponent } from '../../shared/picture.component';
import { ProgrammeCardComponent } from '../programme-card.component';

/** Tells that the community is only for the airline's members. Closes with "confirm" to sign in. */
@Component({
  selector: 'app-valesport-landing-page',
  imports: [IonButton, IonContent, IonFooter, PageHeaderComponent, PictureComponent, ProgrammeCardComponent],
  template: `
    <app-page-header leave="close" (back)="sheet.close('close')" />
    <ion-content>
      <div class="page">
        <app-picture path="/pictures/sign-in.svg" alt="" [width]="200" [height]="125" eager />
        <h2 class="center" lang="id">
          Kamu harus Login atau Daftar Navira Skyvale sebelum lanjut ke Valesport
        </h2>
        @for (programme of valeSports(); track programme.id) {
          <app-programme-card isLocked canJoin [programme]="programme" />
        }
      </div>
    </ion-content>
    <ion-footer>
      <div class="foot">
        <ion-button expand="block" (click)="sheet.close('confirm', true)">Continue</ion-button>
      </div>
    </ion-footer>
  `,
  styles: `
    app-picture {
      justify-self: center;
    }
  `,
})
export class ValeSportLandingPageComponent {
  protected readonly sheet = inject(OpenSheet);

  /**
   * The cards are tracked by `id`, so ids should be unique. An empty list is fine and leaves the
   * request and the button. Required, since the template loops over it at the first render.
   */
  readonly valeSports = input.required<readonly SportProgramme[]>();
}
