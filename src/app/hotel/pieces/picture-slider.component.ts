import { Component, input } from '@angular/core';
import type { HotelPicture } from 'contract/hotel';
import { PictureComponent } from '../../shared/picture.component';
import { SlideArrowComponent, SlidesComponent } from '../../shared/slides.component';

/** Shows the pictures of a hotel or a room, one at a time. An arrow that leads no further is faded. */
@Component({
  selector: 'app-picture-slider',
  imports: [PictureComponent, SlideArrowComponent, SlidesComponent],
  template: `
    <app-slides #track tabindex="0" role="group" [attr.aria-label]="alt()">
      @for (picture of pictures(); track $index) {
        <app-picture cover [path]="picture.mobileUrl" alt="" [width]="720" [height]="440" [eager]="$first" />
      }
    </app-slides>
    @if (pictures().length > 1) {
      <button appSlideArrow="prev" [slides]="track" [style.opacity]="track.current() ? 1 : 0.2"></button>
      <button
        appSlideArrow="next"
        [slides]="track"
        [style.opacity]="track.current() < pictures().length - 1 ? 1 : 0.2"
      ></button>
    }
  `,
  styleUrl: './picture-slider.component.css',
})
export class PictureSliderComponent {
  readonly pictures = input.required<readonly HotelPicture[]>();
  /** What they all show, for screen readers. */
  readonly alt = input.required<string>();
}
