/*
 * Shows one item of the menu on board in a sheet, with its large picture, its description and its
 * price. The opener passes the item in as `meal`, and the header's close button closes the sheet
 * through `OpenSheet`. Nothing is fetched or returned.
 */
import { Component, inject, input } from '@angular/core';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { PictureComponent } from '../../shared/picture.component';
import { detailPicture, type MenuItem } from './menu';

@Component({
  selector: 'app-dine-shop-detail',
  imports: [PageHeaderComponent, PictureComponent],
  template: `
    <app-page-header pageTitle="page.meals.label.detail" leave="close" (back)="sheet.close()" />
    <app-picture [path]="pictureOf(meal())" alt="" [width]="480" [height]="400" cover eager />
    <div class="stack">
      <h2>{{ meal().name }}</h2>
      <p class="muted" lang="id">{{ meal().detail }}</p>
      <p class="row between price" lang="en">
        Price <b>IDR {{ meal().price }}</b>
      </p>
    </div>
  `,
  styles: `
    /* Keeps the price visible on a low screen. */
    app-picture {
      max-height: 50vh;
    }
    .stack {
      gap: var(--s2);
      padding: var(--s4) var(--s4) calc(var(--s6) + var(--ion-safe-area-bottom, 0px));
    }
    .price {
      margin-top: var(--s2);
      padding-top: var(--s4);
      border-top: 1px dashed var(--ink-3);
    }
  `,
})
export class DineShopDetailComponent {
  protected readonly sheet = inject(OpenSheet);
  /**
   * A template reaches only members of its class, so the imported function is made one.
   */
  protected readonly pictureOf = detailPicture;

  /**
   * Has to be given when the sheet is opened, because reading a required input without a value
   * throws.
   */
  readonly meal = input.required<MenuItem>();
}
