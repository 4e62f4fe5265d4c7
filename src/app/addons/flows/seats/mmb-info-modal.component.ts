/*
 * Shows a picture, a short text and two ways to answer, then leaves the outcome to whoever opened
 * the sheet. The corner button closes it without a role, while the main button passes "confirm"
 * with an empty object. The opener must therefore check the role and not the data.
 */
import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import closeOutline from 'ionicons/svg/close-outline.svg' with { loader: 'text' };
import { OpenSheet } from '../../../core/overlays/open-sheet';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { PictureComponent } from '../../../shared/picture.component';

/** Invites the traveller to choose seats; open it with the class "fitted". The role "confirm" accepts. */
@Component({
  selector: 'mmb-info-modal',
  imports: [IconComponent, IonButton, PictureComponent, TranslatePipe],
  template: `
    @if (TypeModal() === 'SEAT') {
      <button
        type="button"
        class="corner"
        [attr.aria-label]="'button.close' | translate"
        (click)="sheet.close()"
      >
        <app-icon name="close-outline" />
      </button>
      <app-picture eager alt="" path="/pictures/seat.svg" [width]="120" [height]="120" />
      <h2 class="center">{{ 'mmb_info_modal.seat.desc' | translate }}</h2>
      <div class="foot">
        <ion-button expand="block" (click)="sheet.close('confirm', {})">
          {{ 'mmb_info_modal.seat.button_ok' | translate }}
        </ion-button>
      </div>
    }
  `,
  styles: `
    :host {
      background: var(--surface);
    }
    app-picture {
      margin: var(--s8) auto 0;
    }
    h2 {
      padding: var(--s4) var(--s6);
      text-wrap: balance;
    }
  `,
})
export class MmbInfoModalComponent {
  protected readonly sheet = inject(OpenSheet);

  /** The sheet is empty for anything but "SEAT". */
  readonly TypeModal = input<string>();

  /**
   * The template refers to this icon as "close-outline", so the key closeOutline has to match that
   * name.
   */
  constructor() {
    addIcons({ closeOutline });
  }
}
