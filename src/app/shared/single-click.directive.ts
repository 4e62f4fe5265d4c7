import { Directive, output } from '@angular/core';

/**
 * A click, but not the second half of a double click: `<ion-button (appSingleClick)="next()">`. For a button that
 * stands where the one before it stood, and would be pressed unseen.
 */
@Directive({
  selector: '[appSingleClick]',
  host: { '(click)': 'hear($event)' },
})
export class SingleClickDirective {
  readonly appSingleClick = output();

  protected hear({ detail: clicks }: MouseEvent): void {
    if (clicks < 2) this.appSingleClick.emit();
  }
}
