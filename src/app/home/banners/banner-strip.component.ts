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
import chevronBackOutline from 'ionicons/svg/chevron-back-outline.svg' with { loader: 'text' };
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import type { ContentBanner } from 'contract/content';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { PictureComponent } from '../../shared/picture.component';

/** Milliseconds for which a slide stands: enough to read its two lines. */
const readingTime = 5000;

/** Banners side by side, one in sight, over a dot for each. Without any it takes no room. */
@Component({
  selector: 'app-banner-strip',
  imports: [IconComponent, PictureComponent, TranslatePipe],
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
  private readonly track = viewChild<ElementRef<HTMLElement>>('track');

  /** Undefined while they are on their way. */
  readonly banners = input.required<readonly ContentBanner[] | undefined>();
  /** A slide show: it has arrows, plays by itself, and its banners are plain links to a new window. */
  readonly slides = input(false, { transform: booleanAttribute });
  /** The address of the banner that was tapped, where they are no slides. */
  readonly bannerClick = output<string>();

  protected readonly current = signal(0);
  /** Whoever has taken the slides in hand keeps them. */
  protected readonly isTouched = signal(false);

  constructor() {
    addIcons({ chevronBackOutline, chevronForwardOutline });
    effect((onCleanup) => {
      if (!this.slides() || this.isTouched()) return;
      const timer = setInterval(() => this.#play(), readingTime);
      onCleanup(() => clearInterval(timer));
    });
  }

  protected showBanner(index: number): void {
    const track = this.track()?.nativeElement;
    track?.scrollTo({ left: index * track.clientWidth });
  }

  /** The first follows the last. */
  protected step(by: 1 | -1): void {
    const count = this.banners()?.length;
    if (count) this.showBanner((this.current() + by + count) % count);
  }

  protected follow({ scrollLeft, clientWidth }: HTMLElement): void {
    if (clientWidth) this.current.set(Math.round(scrollLeft / clientWidth));
  }

  #play(): void {
    if (!this.#host.matches(':hover') && !matchMedia('(prefers-reduced-motion: reduce)').matches)
      this.step(1);
  }
}
