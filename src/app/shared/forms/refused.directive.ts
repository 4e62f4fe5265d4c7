import { ApplicationRef, Directive, ElementRef, inject, input, linkedSignal, output } from '@angular/core';

/**
 * Around a button that leads on only once nothing is missing. Until then it looks disabled and says so, but takes the
 * focus and the press of a key or a finger: that is the moment to say what is missing.
 */
@Directive({
  selector: '[appRefused]',
  exportAs: 'refusal',
  host: { '[attr.aria-disabled]': 'appRefused() || null' },
})
export class RefusedDirective {
  /** Whether something is missing. */
  readonly appRefused = input(false);
  /** The button was pressed all the same. */
  readonly refused = output();

  /** Somebody has tried since something is missing. */
  readonly wasTried = linkedSignal({ source: this.appRefused, computation: () => false });

  constructor() {
    const app = inject(ApplicationRef);
    const refuse = (press: Event) => {
      // The last tick or letter may just have come, and isn't drawn yet.
      app.tick();
      if (!this.appRefused()) return;
      press.preventDefault();
      press.stopPropagation();
      this.wasTried.set(true);
      this.refused.emit();
    };
    // On the press's way down: the button itself never hears of it.
    inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.addEventListener('click', refuse, true);
  }
}
