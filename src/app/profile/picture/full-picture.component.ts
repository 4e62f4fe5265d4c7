import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { PictureComponent } from '../../shared/picture.component';

/** The picture as large as the screen. A sheet of its own, so that "back" closes only this. */
@Component({
  selector: 'app-full-picture',
  imports: [PictureComponent, TranslatePipe],
  template: `
    <h1 class="for-readers">Profile Picture</h1>
    <button type="button" [attr.aria-label]="'button.close' | translate" (click)="sheet.close()">
      <app-picture alt="" eager [path]="picture()" [width]="320" [height]="320" />
    </button>
  `,
  styles: `
    button,
    button app-picture {
      width: 100%;
      height: 100%;
      background: #000;
    }
  `,
})
export class FullPictureComponent {
  protected readonly sheet = inject(OpenSheet);

  readonly picture = input.required<string>();
}
