import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import closeOutline from 'ionicons/svg/close-outline.svg' with { loader: 'text' };
import { OpenSheet } from '../../../../core/overlays/open-sheet';
import { PageHeaderComponent } from '../../../../shared/header/page-header.component';
import { addIcons, IconComponent } from '../../../../shared/icon/icon.component';
import { PictureComponent } from '../../../../shared/picture.component';
import { type MealOption, mealPictures } from './meal-options';

/** The sheet with an item's large picture. */
@Component({
  selector: 'app-meal-detail',
  imports: [IconComponent, PageHeaderComponent, PictureComponent, TranslatePipe],
  template: `
    <app-page-header pageTitle="page.meals.label.detail" leave="none">
      <button
        slot="end"
        type="button"
        class="icon-button"
        [attr.aria-label]="'button.close' | translate"
        (click)="sheet.close()"
      >
        <app-icon name="close-outline" />
      </button>
    </app-page-header>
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
    button {
      justify-items: end;
    }
  `,
})
export class MealDetailComponent {
  protected readonly sheet = inject(OpenSheet);

  readonly meal = input.required<Pick<MealOption, 'srcImgLg' | 'name'>>();

  protected readonly notFound = `${mealPictures}/notfound.svg`;

  constructor() {
    addIcons({ closeOutline });
  }
}
