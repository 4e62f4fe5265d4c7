/*
 * Shows one programme in a sheet, from poster and yearly price down to benefits, terms and
 * reservation policy, with the price repeated in the foot. All programme data on screen comes from
 * a single input. The sheet does no joining itself: the button closes it with "confirm" and true,
 * and whoever opened it acts on that. With joining switched off the button is not drawn, and the
 * sheet is there to read.
 */
import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import checkmarkCircle from 'ionicons/svg/checkmark-circle.svg' with { loader: 'text' };
import type { SportProgramme } from 'contract/sport';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { FoldComponent } from '../../shared/fold.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { PictureComponent } from '../../shared/picture.component';
import { ProgrammePriceComponent } from '../programme-price.component';
import { PriceFootComponent } from '../price-foot.component';
import { SheetHeadComponent } from '../sheet-head.component';

/** A programme with its benefits and terms. Closes with the role "confirm" to join it. */
@Component({
  selector: 'app-valesport-detail',
  imports: [
    FoldComponent,
    IconComponent,
    IonButton,
    IonContent,
    IonFooter,
    PictureComponent,
    PriceFootComponent,
    ProgrammePriceComponent,
    SheetHeadComponent,
  ],
  template: `
    @let programme = valeSportInfo();
    <app-sheet-head [heading]="programme.name" />
    <ion-content>
      <div class="page">
        <app-picture
          class="poster"
          [path]="programme.image"
          alt=""
          [width]="600"
          [height]="300"
          cover
          eager
        />
        <div>
          <h2>{{ programme.name }}</h2>
          <p class="muted" lang="id">Gabung Sekarang dan Dapatkan Penawaran Spesial</p>
        </div>
        <app-programme-price size="large" [amount]="programme.price" isYearly />
        @if (programme.benefits.length) {
          <ul class="card stack">
            @for (benefit of programme.benefits; track $index) {
              <li class="row"><app-icon name="checkmark-circle" /> {{ benefit.title }}</li>
            }
          </ul>
        }
        <div class="card list">
          <app-fold>
            <h3 slot="row" lang="id">Syarat & Ketentuan</h3>
            <div class="prose s" [innerHTML]="programme.term_and_condition"></div>
          </app-fold>
          <app-fold>
            <h3 slot="row" lang="id">Kebijakan Reservasi</h3>
            <p class="s" lang="id">Pembayaran pendaftaran/perpanjangan tidak dapat dikembalikan</p>
          </app-fold>
        </div>
      </div>
    </ion-content>
    <ion-footer>
      <app-price-foot [price]="programme.price">
        @if (isNotJoin()) {
          <ion-button expand="block" (click)="sheet.close('confirm', true)">Join Now</ion-button>
        }
      </app-price-foot>
    </ion-footer>
  `,
  styles: `
    .poster {
      overflow: hidden;
      border-radius: var(--r-card);
    }
    li app-icon {
      color: var(--green-act);
    }
  `,
})
export class ValeSportDetailModalComponent {
  /**
   * Protected and not a # field, because the template calls `close` on it and Angular templates
   * can't reach # members.
   */
  protected readonly sheet = inject(OpenSheet);

  /**
   * Required, because the template reads the programme without null checks. `benefits` must be an
   * array even when there are none: an empty one leaves out the whole card. The terms are bound as
   * HTML and pass through Angular's sanitizer, so scripts in them are dropped.
   */
  readonly valeSportInfo = input.required<SportProgramme>();
  /** Whether the member can still join. */
  readonly isNotJoin = input(true);

  /**
   * The benefit rows ask for their icon by name, so it is registered here, before the template
   * first renders.
   */
  constructor() {
    addIcons({ checkmarkCircle });
  }
}
