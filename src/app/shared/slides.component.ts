/*
 * Keeps the index of the current slide in step with a track that scrolls sideways. A call to
 * show() sets the index at once and starts the scroll. The scroll events then come back through
 * follow(), which holds the index until the track is near its target, and copies the nearest slide
 * from then on. The arrow button keeps no index of its own: it calls the stepping methods of the
 * slides it is given.
 */
import {
  booleanAttribute,
  Component,
  ElementRef,
  inject,
  input,
  signal,
  ViewEncapsulation,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import chevronBackOutline from 'ionicons/svg/chevron-back-outline.svg' with { loader: 'text' };
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import { addIcons, IconComponent } from './icon/icon.component';

/** Shows one of its children at a time. A swipe changes it, or an arrow anywhere on the page. */
@Component({
  selector: 'app-slides',
  template: '<ng-content />',
  styles: `
    app-slides {
      display: flex;
      overflow-x: auto;
      scroll-snap-type: x mandatory;
      scrollbar-width: none;
    }
    app-slides > * {
      flex: 0 0 100%;
      /* Otherwise, a slide with a fixed aspect ratio would become too wide in a high track. */
      min-width: 0;
      scroll-snap-align: start;
    }
    /* The track would cut off an outline around it. */
    :is(app-slides, app-slides > *)[tabindex]:focus-visible {
      outline-offset: -2px;
    }
    @media (prefers-reduced-motion: no-preference) {
      app-slides {
        scroll-behavior: smooth;
      }
    }
  `,
  encapsulation: ViewEncapsulation.None,
  // A finger, or another scroll, may interrupt the motion.
  host: { '(scroll)': 'follow()', '(scrollend)': 'settle()', '(pointerdown)': 'settle()' },
})
export class SlidesComponent {
  readonly #track = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** Whether the first slide follows the last. */
  readonly endless = input(false, { transform: booleanAttribute });

  /** The visible slide, or the one that is being scrolled to. */
  readonly current = signal(0);
  /**
   * True from show() until the target is the nearest slide, or until settle() gives up on it.
   * Meanwhile, slides that pass by don't change the index.
   */
  #isOnItsWay = false;

  show(index: number, behavior?: ScrollBehavior): void {
    const { clientWidth } = this.#track;
    // Without a width, as when the track is hidden, no position belongs to a slide. The call is
    // dropped, and the index stays.
    if (!clientWidth) return;
    // Not set if the target is already the nearest slide, since there may be no scroll event to
    // clear it.
    this.#isOnItsWay = this.#nearest() !== index;
    this.current.set(index);
    // Without a behavior, the style decides whether the scroll is smooth.
    this.#track.scrollTo({ left: index * clientWidth, behavior });
  }

  slidePrev(): void {
    this.#step(-1);
  }

  slideNext(): void {
    this.#step(1);
  }

  protected follow(): void {
    const nearest = this.#nearest();
    // On the way from 0 to 2 with a width of 100, a position of 110 is nearest to 1 and ignored.
    // From 150 on, the nearest is 2, and the track leads again.
    if (nearest === this.current()) this.#isOnItsWay = false;
    if (nearest !== undefined && !this.#isOnItsWay) this.current.set(nearest);
  }

  protected settle(): void {
    // Otherwise, a motion that is stopped short would leave the index on a slide that never came
    // into sight.
    this.#isOnItsWay = false;
    this.follow();
  }

  #nearest(): number | undefined {
    const { scrollLeft, clientWidth } = this.#track;
    return clientWidth ? Math.round(scrollLeft / clientWidth) : undefined;
  }

  #step(by: 1 | -1): void {
    const count = this.#track.childElementCount;
    // Counted from the target during a motion, so two quick taps go two slides on.
    const next = this.current() + by;
    // Adding the count avoids a negative remainder: from the first of 3 slides, back gives (-1 +
    // 3) % 3 = 2.
    if (this.endless()) this.show((next + count) % count);
    else if (next >= 0 && next < count) this.show(next);
  }
}

/** `<button appSlideArrow="next" [slides]="slides">`. The page places and styles it. */
@Component({
  selector: 'button[appSlideArrow]',
  imports: [IconComponent, TranslatePipe],
  template: `
    <app-icon [name]="to() === 'prev' ? 'chevron-back-outline' : 'chevron-forward-outline'" />
    <span class="for-readers">{{ 'arrow.' + to() | translate }}</span>
  `,
  host: {
    type: 'button',
    'data-quick': '',
    '(click)': "to() === 'prev' ? slides().slidePrev() : slides().slideNext()",
  },
})
export class SlideArrowComponent {
  readonly to = input.required<'prev' | 'next'>({ alias: 'appSlideArrow' });
  readonly slides = input.required<SlidesComponent>();

  constructor() {
    addIcons({ chevronBackOutline, chevronForwardOutline });
  }
}
