import {
  booleanAttribute,
  Component,
  effect,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ContentBanner } from 'contract/content';
import { PictureComponent } from '../../shared/picture.component';
import { SlideArrowComponent, SlidesComponent } from '../../shared/slides.component';

/** How long a slide is shown, in milliseconds: enough to read its two lines. */
const readingTime = 5000;

/** Banners side by side, one of them visible, with a dot for each. Hidden without any. */
@Component({
  selector: 'app-banner-strip',
  imports: [PictureComponent, SlideArrowComponent, SlidesComponent, TranslatePipe],
  templateUrl: './banner-strip.component.html',
  styleUrl: './banner-strip.component.css',
  host: {
    '[hidden]': 'banners()?.length === 0',
    '(pointerdown)': 'isTouched.set(true)',
    '(focusin)': 'isTouched.set(true)',
  },
})
export class BannerStripComponent {
  readonly #host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly track = viewChild(SlidesComponent);

  /** Undefined while they are loading. */
  readonly banners = input.required<readonly ContentBanner[] | undefined>();
  /** A slide show: it has arrows, plays by itself, and its banners are plain links to a new window. */
  readonly slides = input(false, { transform: booleanAttribute });
  /** Emits the address of a tapped banner, unless they are `slides`. */
  readonly bannerClick = output<string>();

  /** Once the traveller has touched the slides, they no longer play by themselves. */
  protected readonly isTouched = signal(false);

  constructor() {
    effect((onCleanup) => {
      if (!this.slides() || this.isTouched()) return;
      const timer = setInterval(() => this.#play(), readingTime);
      onCleanup(() => clearInterval(timer));
    });
  }

  #play(): void {
    if (!this.#host.matches(':hover') && !matchMedia('(prefers-reduced-motion: reduce)').matches)
      this.track()?.slideNext();
  }
}
