import { Component, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import chevronBackOutline from 'ionicons/svg/chevron-back-outline.svg' with { loader: 'text' };
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import type { HotelPicture } from 'contract/hotel';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { PictureComponent } from '../../shared/picture.component';

/** Pictures of a hotel or a room, one in sight. An arrow that leads no further is dim. */
@Component({
  selector: 'app-picture-slider',
  imports: [IconComponent, PictureComponent, TranslatePipe],
  template: `
    @if (pictures(); as pictures) {
      <div
        #track
        class="track"
        tabindex="0"
        role="group"
        [attr.aria-label]="alt()"
        (scroll)="disableArrow(track)"
      >
        @for (picture of pictures; track $index) {
          <app-picture
            cover
            [path]="picture.mobileUrl"
            alt=""
            [width]="720"
            [height]="440"
            [eager]="$first"
          />
        }
      </div>
      <button
        type="button"
        [style.opacity]="current() ? 1 : 0.2"
        data-quick
        [attr.aria-label]="'arrow.prev' | translate"
        (click)="slidePrev(track)"
      >
        <app-icon name="chevron-back-outline" />
      </button>
      <button
        type="button"
        [style.opacity]="current() < pictures.length - 1 ? 1 : 0.2"
        data-quick
        [attr.aria-label]="'arrow.next' | translate"
        (click)="slideNext(track)"
      >
        <app-icon name="chevron-forward-outline" />
      </button>
    } @else {
      <span class="waiting" role="status"><span class="spinner"></span></span>
    }
  `,
  styleUrl: './picture-slider.component.css',
})
export class PictureSliderComponent {
  /** Undefined while they are on their way. */
  readonly pictures = input.required<readonly HotelPicture[] | undefined>();
  /** What they all show, for screen readers. */
  readonly alt = input.required<string>();

  protected readonly current = signal(0);

  constructor() {
    addIcons({ chevronBackOutline, chevronForwardOutline });
  }

  protected slidePrev(track: HTMLElement): void {
    track.scrollBy({ left: -track.clientWidth });
  }

  protected slideNext(track: HTMLElement): void {
    track.scrollBy({ left: track.clientWidth });
  }

  protected disableArrow({ scrollLeft, clientWidth }: HTMLElement): void {
    if (clientWidth) this.current.set(Math.round(scrollLeft / clientWidth));
  }
}
