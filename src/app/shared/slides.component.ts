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

/** Its children side by side, one in sight. A finger brings the next one, or an arrow anywhere on the page. */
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
      scroll-snap-align: start;
    }
    @media (prefers-reduced-motion: no-preference) {
      app-slides {
        scroll-behavior: smooth;
      }
    }
  `,
  encapsulation: ViewEncapsulation.None,
  host: { '(scroll)': 'follow()' },
})
export class SlidesComponent {
  readonly #track = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** The first follows the last. */
  readonly endless = input(false, { transform: booleanAttribute });

  readonly current = signal(0);

  show(index: number): void {
    this.#track.scrollTo({ left: index * this.#track.clientWidth });
  }

  slidePrev(): void {
    this.#step(-1);
  }

  slideNext(): void {
    this.#step(1);
  }

  protected follow(): void {
    const { scrollLeft, clientWidth } = this.#track;
    if (clientWidth) this.current.set(Math.round(scrollLeft / clientWidth));
  }

  #step(by: 1 | -1): void {
    const count = this.#track.childElementCount;
    const next = this.current() + by;
    this.show(this.endless() ? (next + count) % count : next);
  }
}

/** `<button appSlideArrow="next" [slides]="slides">`: the page says where it stands and how it looks. */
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
