/*
 * Creates the component that the table of views lists under the given name, and passes its back
 * event on. A new name destroys the old view first.
 */
import { Component, effect, input, output, untracked, ViewContainerRef, viewChild } from '@angular/core';
import { type ViewName, views } from './views';

/** Shows a step or a completion page in place of a hub's list. */
@Component({
  selector: 'app-payment-view',
  template: '<ng-container #place />',
  styles: ':host { display: contents }',
})
export class PaymentViewComponent {
  readonly name = input.required<ViewName>();
  readonly backButton = output<void>();
  private readonly place = viewChild.required('place', { read: ViewContainerRef });

  constructor() {
    effect((onCleanup) => {
      const [place, type] = [this.place(), views[this.name()]];
      // Untracked, since signals read during creation would otherwise make the effect rebuild the
      // view whenever they change.
      const view = untracked(() => place.createComponent(type));
      view.instance.backButton?.subscribe(() => this.backButton.emit());
      onCleanup(() => view.destroy());
    });
  }
}
