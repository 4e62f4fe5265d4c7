/*
 * Shows an item's large picture above its name, in a sheet that the header's button closes without
 * an answer.
 */
import { Component, inject, input } from '@angular/core';
import { OpenSheet } from '../../../../core/overlays/open-sheet';
import { PageHeaderComponent } from '../../../../shared/header/page-header.component';
import { PictureComponent } from '../../../../shared/picture.component';
import type { MealOption } from './meal-options';

/** The sheet with an item's large picture. */
@Component({
  selector: 'app-meal-detail',
  imports: [PageHeaderComponent, PictureComponent],
  template: `
    <app-page-header pageTitle="page.meals.label.detail" leave="close" (back)="sheet.close()" />
    <app-picture
      eager
      cover
      alt=""
      [path]="meal().srcImgLg"
      [fallback]="notFound"
      [width]="400"
      [height]="300"
    />
    <h2 class="foot center">{{ meal().name }}</h2>
  `,
  styles: `
    h2 {
      display: block;
      padding-top: var(--s4);
    }
  `,
})
export class MealDetailComponent {
  protected readonly sheet = inject(OpenSheet);

  /**
   * Asks for two fields only, so the options grid can pass a whole MealOption.
   */
  readonly meal = input.required<Pick<MealOption, 'srcImgLg' | 'name'>>();

  /**
   * Needed because optionsOf derives a path from the item's code without checking that such a
   * picture exists.
   */
  protected readonly notFound = 'public/assets/imgs/meals/notfound.svg';
}
