import { booleanAttribute, Component, input } from '@angular/core';
import { PictureComponent } from '../picture.component';

/** The airline's picture, and what the app has itself where that can't be had. */
const pictures = {
  safety: ['public/assets/imgs/crestline/5starCovid.png', '/pictures/award-safety.svg'],
  airline: ['public/assets/imgs/home/header/skytrx.png', '/pictures/award-airline.svg'],
  passengers: ['public/assets/imgs/home/header/apex.png', '/pictures/award-passengers.svg'],
  travellers: ['/pictures/award-travellers.svg'],
} as const;
export type Award = keyof typeof pictures;

/** The airline's logo, and its awards at the other end. */
@Component({
  selector: 'app-brand',
  imports: [PictureComponent],
  template: `
    @if (light()) {
      <b>navira</b>
    } @else {
      <app-picture
        path="public/assets/imgs/skyvale-logo.png"
        fallback="/pictures/logo.svg"
        alt="Skyvale"
        [width]="97"
        [height]="24"
      />
    }
    @for (award of awards(); track award) {
      @let picture = pictures[award];
      <app-picture
        [path]="picture[0]"
        [fallback]="picture[1]"
        alt=""
        [width]="48"
        [height]="24"
        [eager]="light()"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--s2);
    }
    :first-child {
      margin-inline-end: auto;
    }
    b {
      font-size: 1.1875rem;
      letter-spacing: -0.02em;
    }
    b ~ app-picture {
      max-width: 40px;
      filter: brightness(0) invert(1);
      opacity: 0.7;
    }
  `,
})
export class BrandComponent {
  readonly awards = input<readonly Award[]>(['safety', 'airline']);
  /** For a green ground, on which the logo's own green is lost: the name alone, and the awards as white signs. */
  readonly light = input(false, { transform: booleanAttribute });

  protected readonly pictures = pictures;
}
