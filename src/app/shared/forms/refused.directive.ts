import {
  ApplicationRef,
  Directive,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';

/**
 * Wraps a button that works only once nothing is missing. Until then, it looks disabled and is announced as
 * such, but can be focused and pressed: that is the moment to tell what is missing.
 */
@Directive({
  selector: '[appRefused]',
  exportAs: 'refusal',
  host: { '[attr.aria-disabled]': 'appRefused() || null' },
})
export class RefusedDirective {
  /** Whether something is missing. */
  readonly appRefused = input(false);
  /** Emitted when the button is pressed all the same. */
  readonly refused = output();

  /** Whether the button was pressed since something is missing. */
  readonly wasTried = linkedSignal({ source: this.appRefused, computation: () => false });

  constructor() {
    const app = inject(ApplicationRef);
    const refuse = (press: Event) => {
      // `appRefused` may not reflect the last tick or letter yet.
      app.tick();
      if (!this.appRefused()) return;
      press.preventDefault();
      press.stopPropagation();
      this.wasTried.set(true);
      this.refused.emit();
    };
    const { nativeElement: host } = inject<ElementRef<HTMLElement>>(ElementRef);
    // In the capture phase, so that the button itself doesn't get the click.
    host.addEventListener('click', refuse, true);
    // Firefox only tells screen readers the state of the button that Ionic renders inside, with the next frame.
    effect(() => {
      const isRefused = `${this.appRefused()}`;
      requestAnimationFrame(() => {
        const button = host.querySelector('ion-button')?.shadowRoot?.querySelector('button');
        button?.setAttribute('aria-disabled', isRefused);
      });
    });
  }
}
