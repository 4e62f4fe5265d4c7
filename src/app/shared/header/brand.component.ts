import { Component, input } from '@angular/core';
import { PictureComponent } from '../picture.component';

/** The airline's logo, and its awards at the other end. With the class `light` all is white, for a green ground. */
@Component({
  selector: 'app-brand',
  imports: [PictureComponent],
  template: `
    <app-picture path="public/assets/imgs/skyvale-logo.png" alt="Skyvale" [width]="97" [height]="24" eager />
    @if (withAwards()) {
      <app-picture
        path="public/assets/imgs/crestline/5starCovid.png"
        alt=""
        [width]="48"
        [height]="24"
        eager
      />
      <app-picture path="public/assets/imgs/home/header/skytrx.png" alt="" [width]="48" [height]="24" eager />
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--s2);
    }
    app-picture:first-child {
      margin-inline-end: auto;
    }
    :host(.light) {
      gap: var(--s1);
      filter: brightness(0) invert(1);
    }
    :host(.light) app-picture + app-picture {
      max-width: 36px;
      opacity: 0.7;
    }
  `,
})
export class BrandComponent {
  readonly withAwards = input(true);
}
