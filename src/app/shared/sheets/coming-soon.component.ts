/*
 * Tells that a service is still to come, with a picture that fits the menu entry in `data`. It
 * closes itself through the injected `OpenSheet`, so it has to be opened as a sheet.
 */
import { Component, computed, inject, input, type OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import closeOutline from 'ionicons/svg/close-outline.svg' with { loader: 'text' };
import { Logger } from '../../core/log/logger';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { addIcons, IconComponent } from '../icon/icon.component';
import { PictureComponent } from '../picture.component';

const log = new Logger('ComingSoon');

/**
 * The keys must equal the values of `data`. The paths begin with "public", so `PictureComponent`
 * takes them from the asset store, where letter case matters.
 */
const pictures: Record<string, string | undefined> = {
  restaurant: 'public/assets/comingsoon/Restauran-cs.svg',
  entertainment: 'public/assets/comingsoon/Entertain-cs.svg',
  multipay: 'public/assets/comingsoon/MultiPay-cs.svg',
  explorer: 'public/assets/imgs/home/menu-candy/explore-coming-soon.svg',
};
/**
 * Stands outside the record because it also serves an unknown or missing entry.
 */
const transport = 'public/assets/comingsoon/Transport-cs.svg';

/** Opened by a menu entry whose service doesn't exist yet. */
@Component({
  selector: 'app-comingsoon',
  imports: [IonButton, IconComponent, PictureComponent, TranslatePipe],
  templateUrl: './coming-soon.component.html',
  styleUrl: './coming-soon.component.css',
})
export class ComingSoon implements OnInit {
  readonly #sheet = inject(OpenSheet);

  /** The menu entry: "restaurant", "entertainment", "multipay", "explorer" or "transport". */
  readonly data = input<string>();

  protected readonly picture = computed(() => pictures[this.data() ?? ''] ?? transport);

  constructor() {
    addIcons({ closeOutline });
  }

  /**
   * Inputs aren't set yet in the constructor, so the entry is logged here.
   */
  ngOnInit(): void {
    log.debug(this.data());
  }

  /**
   * Closes the sheet without an answer, and doesn't navigate itself.
   */
  protected gotoHome(): void {
    this.#sheet.close();
  }
}
