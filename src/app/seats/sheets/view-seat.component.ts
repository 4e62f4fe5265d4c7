/*
 * Shows a fixed drawing of the cabin that matches the plane type, under a header that closes the
 * sheet.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { PictureComponent } from '../../shared/picture.component';

/**
 * The keys must equal the planeType input exactly, since the lookup neither trims nor changes
 * case. To support another plane, add its entry here; the template needs no change.
 */
const pictures = new Map([
  ['320', 'public/assets/imgs/logo/seat/img-seatmap.svg'],
  ['ATR', 'public/assets/imgs/logo/seat/img-seatmap-ATR.svg'],
]);

/** A drawing of the whole cabin at a glance. There is none of the A330. */
@Component({
  selector: 'app-view-seat',
  imports: [PageHeaderComponent, PictureComponent, TranslatePipe],
  template: `
    <app-page-header pageTitle="page.seat.titleSeatView" leave="close" (back)="close()" />
    @if (picture(); as path) {
      <app-picture
        eager
        [path]="path"
        [alt]="'page.seat.titleSeatView' | translate"
        [width]="640"
        [height]="640"
      />
    }
  `,
  styles: `
    :host {
      justify-content: start;
    }
    app-picture {
      flex: 1;
      width: 100%;
      min-height: 0;
      background: var(--green-50);
    }
  `,
})
export class ViewSeatComponent {
  readonly #sheet = inject(OpenSheet);

  readonly planeType = input<string>();

  /**
   * A missing plane type is looked up as an empty text. That finds nothing, as does an unknown
   * type, and the template then renders the header without a picture.
   */
  protected readonly picture = computed(() => pictures.get(this.planeType() ?? ''));

  close(): void {
    this.#sheet.close();
  }
}
