/*
 * Shows the app's name as plain text and, unless the host sets `withAwards` to false, two small
 * award pictures whose empty `alt` keeps them out of what a screen reader says.
 */
import { Component, input } from '@angular/core';
import { PictureComponent } from '../../shared/picture.component';

/** The app's name, and the airline's awards beside it. */
@Component({
  selector: 'app-brand',
  imports: [PictureComponent],
  template: `
    <b>navira</b>
    @if (withAwards()) {
      <app-picture path="public/assets/imgs/crestline/5starCovid.png" alt="" [width]="40" [height]="20" />
      <app-picture path="public/assets/imgs/home/header/skytrx.png" alt="" [width]="40" [height]="20" />
    }
  `,
  styles: `
    b {
      font-size: 1.1875rem;
      letter-spacing: -0.02em;
    }
    app-picture {
      filter: var(--awards-filter);
    }
  `,
  host: { class: 'row' },
})
export class BrandComponent {
  /**
   * Shown by default, so a host without room for the pictures has to switch them off itself.
   */
  readonly withAwards = input(true);
}
