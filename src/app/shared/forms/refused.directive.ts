import { Directive, output } from '@angular/core';

/**
 * Around a button that is disabled while something is missing: a tap on it is the moment to say what. The kit's
 * disabled button lets it through to the element behind.
 */
@Directive({
  selector: '[appRefused]',
  host: { '(click)': '$event.target === $event.currentTarget && appRefused.emit()' },
})
export class RefusedDirective {
  readonly appRefused = output();
}
