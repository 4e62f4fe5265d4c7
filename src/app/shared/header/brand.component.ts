import { booleanAttribute, Component, input } from '@angular/core';
import { PictureComponent } from '../picture.component';

/** The pictures of the awards: the airline's, if it has one, and the app's own as a fallback. */
const pictures = {
  safety: ['public/assets/imgs/crestline/5starCovid.png', '/pictures/award-safety.svg'],
  airline: ['public/assets/imgs/home/header/skytrx.png', '/pictures/award-airline.svg'],
  passengers: ['public/assets/imgs/home/header/apex.png', '/pictures/award-passengers.svg'],
  travellers: ['/pictures/award-travellers.svg'],
} as const;
export type Award = keyof typeof pictures;

/** The awards beside the logo on most pages. */
export const usualAwards: readonly Award[] = ['safety', 'airline'];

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
    @if (awards().length) {
      <span class="awards" [class.plate]="light()">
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
      </span>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--s2);
    }
    .awards {
      display: flex;
      gap: var(--s2);
      margin-inline-start: auto;
    }
    /* A white background, since their colours would be hard to see on green. */
    .plate {
      padding: 3px var(--s2);
      border-radius: var(--r-chip);
      background: var(--surface);
    }
    .plate app-picture {
      max-width: 40px;
    }
    b {
      font-size: 1.1875rem;
      letter-spacing: -0.02em;
    }
  `,
})
export class BrandComponent {
  readonly awards = input(usualAwards);
  /** For a green background, which would hide the logo: shows only the name, and the awards on white. */
  readonly light = input(false, { transform: booleanAttribute });

  protected readonly pictures = pictures;
}
